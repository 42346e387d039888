// Shapes in the light of the scene.
uniform vec4 _Color = vec4(1);
uniform sampler2D _Texture;
uniform vec4 _Texture_Area = vec4(1, 1, 0, 0);

#ifdef VERTEX
void main()
{
    asShape();
    Point = InPoint * _Texture_Area.xy + _Texture_Area.zw;
}
#else
void main() { Result = inLight(texture(_Texture, Point) * multiplied(vec4(Tint.rgb, 1) * _Color)); }
#endif
