// A stencil: the colour covers the parts of a picture whose alpha reaches _Cutoff. All of it at 0, nothing at 1.
uniform vec4 _Color = vec4(1);
uniform float _Cutoff = 0.5;

#ifdef VERTEX
void main() { asSprite(); }
#else
void main()
{
    if (_Cutoff >= 1.0 || texture(Picture, Point).a < _Cutoff) discard;
    Result = multiplied(Tint * _Color);
}
#endif
