// The outline of a sprite, without its inside.
uniform vec4 _Color = vec4(1);
uniform vec4 _Color3 = vec4(1);
uniform float _Width = 3.0;  // pixels of the sprite's texture; further away its neighbours begin
uniform float _Upright = 0.0;  // 1 round a sprite of the shader "upright"
uniform float _Foot = 0.0;

#ifdef VERTEX
void main()
{
    if (_Upright > 0.0) asUprightSprite(_Foot);
    else asSprite();
}
#else
void main()
{
    vec2 pixel = _Width / vec2(textureSize(Picture, 0));
    float around = 0.0;
    for (int i = 0; i < 12; i++)
    {
        float angle = Pi * float(i) / 6.0;
        around = max(around, texture(Picture, Point + pixel * vec2(cos(angle), sin(angle))).a);
    }
    // Glass belongs to the inside.
    float inside = min(1.0, texture(Picture, Point).a * 4.0);
    Result = multiplied(_Color3 * _Color * Tint) * around * (1.0 - inside);
}
#endif
