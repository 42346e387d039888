// A picture made lighter or darker in its middle tones. _Gamma is the power that its colours are raised to.
uniform float _Gamma = 1.0;

#ifdef VERTEX
void main() { overTarget(); }
#else
uniform sampler2D Source;

void main()
{
    vec4 source = texture(Source, Point);
    Result = vec4(pow(source.rgb, vec3(_Gamma)), source.a);
}
#endif
