// A picture of which only the parts are drawn whose alpha reaches _Cutoff, fully opaque: all of it at 0, nothing at 1.
uniform vec4 _Color = vec4(1);
uniform float _Cutoff = 0.5;

#ifdef VERTEX
void main()
{
    Point = InPoint;
    Tint = InColor;
    gl_Position = ToPicture * vec4(InPlace, 1);
}
#else
void main()
{
    vec4 picture = texture(Picture, Point);
    if (_Cutoff >= 1.0 || picture.a < _Cutoff) discard;
    vec3 color = picture.a > 0.0 ? picture.rgb / picture.a : vec3(1);
    Result = multiplied(vec4(color, 1) * Tint * _Color);
}
#endif
