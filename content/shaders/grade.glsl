// Colour grading, in the order exposure, white balance, contrast, gain, saturation.
#ifdef VERTEX
void main() { overTarget(); }
#else
uniform sampler2D Source;
uniform float Exposure;  // factor
uniform vec3 Balance;
uniform float Contrast;
uniform vec3 Gain;
uniform float Saturation;

void main()
{
    vec4 source = texture(Source, Point);
    vec3 color = source.rgb * Exposure * Balance;
    color = (color - 0.45) * Contrast + 0.45;
    color *= Gain;
    color = mix(vec3(dot(color, vec3(0.299, 0.587, 0.114))), color, Saturation);
    Result = vec4(clamp(color, 0.0, 1.0), source.a);
}
#endif
