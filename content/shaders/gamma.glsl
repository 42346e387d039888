// A picture made lighter or darker in its middle tones. _Gamma is the power that its colours are raised to.
uniform float _Gamma = 1.0;

#ifdef VERTEX
void main()
{
    Point = InPlace.xy * 0.5 + 0.5;
    gl_Position = vec4(InPlace.xy, 0, 1);
}
#else
uniform sampler2D Source;

void main()
{
    vec4 source = texture(Source, Point);
    Result = vec4(pow(source.rgb, vec3(_Gamma)), source.a);
}
#endif
