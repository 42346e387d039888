// An outline round what is seen of a thing in the finished picture.
#ifdef VERTEX
void main() { overTarget(); }
#else
uniform vec4 Ink;
uniform float Depth;  // that the card keeps for it

void main()
{
    float share = texelFetch(Visible, ivec2(gl_FragCoord.xy), 0).g > 0.0 ? 0.0 : besideVisible();
    if (share <= 0.0) discard;
    gl_FragDepth = Depth;
    Result = multiplied(vec4(Ink.rgb, Ink.a * share));
}
#endif
