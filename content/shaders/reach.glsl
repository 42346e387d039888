// A quarter of a disc of light on the floor, in two tones and with a bright edge. Each of 16 rays, from left to right, ends by itself.
uniform vec4 _Color = vec4(1);
uniform vec4 _Ends0 = vec4(1);  // as shares of the radius
uniform vec4 _Ends1 = vec4(1);
uniform vec4 _Ends2 = vec4(1);
uniform vec4 _Ends3 = vec4(1);

#ifdef VERTEX
void main()
{
    Point = InPoint * 2.0 - 1.0;
    gl_Position = ToPicture * ToWorld * vec4(InPlace, 1);
}
#else
float end(int ray)
{
    vec4 four = ray < 4 ? _Ends0 : ray < 8 ? _Ends1 : ray < 12 ? _Ends2 : _Ends3;
    return four[ray % 4];
}

void main()
{
    float far = length(Point), side = atan(Point.x, Point.y) / (Pi / 4.0);
    float at = clamp(side * 0.5 + 0.5, 0.0, 1.0) * 15.0;
    float stop = mix(end(int(at)), end(min(int(at) + 1, 15)), fract(at));
    float edge = fwidth(far) * 1.5;
    float inside = (1.0 - smoothstep(stop - edge, stop, far)) * (1.0 - smoothstep(1.0 - edge / max(far, 0.1), 1.0, abs(side)));
    float line = smoothstep(0.955 - edge, 0.955, far);
    float outer = smoothstep(0.6 - edge, 0.6, far);
    Result = multiplied(_Color * vec4(1, 1, 1, inside * mix(mix(0.22, 0.38, outer), 1.0, line)));
}
#endif
