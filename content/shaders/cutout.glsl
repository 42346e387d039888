// A stencil: the colour covers the parts of a picture whose alpha reaches _Cutoff. All of it at 0, nothing at 1.
uniform vec4 _Color = vec4(1);
uniform float _Cutoff = 0.5;

#ifdef VERTEX
void main() { asSprite(); }
#else
// What two steps of alpha differ by: where it hardly changes, an edge would follow these steps.
const float Least = 1.0 / 255.0 / 2.0;

void main()
{
    if (_Cutoff >= 1.0) discard;
    // The edge is as soft as a pixel is wide, so that a round one has no steps.
    float alpha = texture(Picture, Point).a;
    float share = _Cutoff <= 0.0 ? 1.0 : clamp((alpha - _Cutoff) / max(fwidth(alpha), Least) + 0.5, 0.0, 1.0);
    if (share <= 0.0) discard;
    Result = multiplied(Tint * _Color) * share;
}
#endif
