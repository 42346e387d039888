// The outline of a sprite, without its inside.
uniform vec4 _Color = vec4(1);
uniform vec4 _Color3 = vec4(1);
uniform float _Width = 3.0;  // pixels of the sprite's texture; further away its neighbours begin

#ifdef VERTEX
void main() { asSprite(); }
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
    Result = multiplied(_Color3 * _Color * Tint) * around * (1.0 - texture(Picture, Point).a);
}
#endif
