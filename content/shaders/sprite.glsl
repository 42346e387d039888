// Sprites, labels and everything of the interface.
uniform vec4 _Color = vec4(1);

#ifdef VERTEX
void main()
{
    Point = InPoint;
    Tint = multiplied(InColor * _Color);
    gl_Position = ToPicture * vec4(InPlace, 1);
}
#else
void main() { Result = texture(Picture, Point) * Tint; }
#endif
