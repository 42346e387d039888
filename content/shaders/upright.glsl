// A sprite that is turned to a camera above it. It leans back, but is hidden by shapes as if it stood upright.
uniform vec4 _Color = vec4(1);
uniform float _Foot = 0.0;  // the height at which it stands

#ifdef VERTEX
void main()
{
    asUprightSprite(_Foot);
    Tint = multiplied(InColor * _Color);
}
#else
void main() { Result = texture(Picture, Point) * Tint; }
#endif
