// Shapes in their own colours, whatever the light.
uniform vec4 _Color = vec4(1);
uniform sampler2D _Texture;
uniform vec4 _Texture_Area = vec4(1, 1, 0, 0);

#ifdef VERTEX
void main()
{
    Point = InPoint * _Texture_Area.xy + _Texture_Area.zw;
    Tint = vec4(InColor.rgb, 1);
    gl_Position = ToPicture * ToWorld * vec4(InPlace, 1);
}
#else
void main() { Result = texture(_Texture, Point) * multiplied(Tint * _Color); }
#endif
