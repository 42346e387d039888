// A picture over the whole target.
#ifdef VERTEX
void main()
{
    Point = InPlace.xy * 0.5 + 0.5;
    gl_Position = vec4(InPlace.xy, 0, 1);
}
#else
uniform sampler2D Source;

void main() { Result = texture(Source, Point); }
#endif
