// Shapes in the light of the scene, with drawings laid on flat: from the front, over that one, and from behind. A drawing's area is given
// in the shape's own measure. Where none is, the shape has its own colours.
uniform vec4 _Color = vec4(1);
uniform sampler2D _Front;
uniform vec4 _Front_Area;
uniform sampler2D _Over;
uniform vec4 _Over_Area;
uniform sampler2D _Behind;
uniform vec4 _Behind_Area;
uniform float _Glow = 0.0;  // how far it keeps its colours in the dark, at least

#ifdef VERTEX
out float Forward;

void main()
{
    asShape();
    // Who stands before a shape has its left on his right.
    Point = vec2(-InPlace.x, InPlace.y);
    Forward = InNormal.z;
    Tint.a = max(Tint.a, _Glow);
}
#else
in float Forward;

// A single white pixel stands for a picture that is not set, or not painted yet.
vec3 under(sampler2D drawing, vec2 at, vec3 ground)
{
    vec4 ink = texture(drawing, at);
    bool isThere = textureSize(drawing, 0).x > 1 && at == clamp(at, 0.0, 1.0);
    return isThere ? ground * (1.0 - ink.a) + ink.rgb : ground;
}

void main()
{
    vec3 own = Tint.rgb * _Color.rgb;
    // Sides that face up or down, as the inside of a skirt, have no drawing.
    if (Forward > 0.001)
    {
        own = under(_Front, Point * _Front_Area.xy + _Front_Area.zw, own);
        own = under(_Over, Point * _Over_Area.xy + _Over_Area.zw, own);
    }
    else if (Forward < -0.001) own = under(_Behind, vec2(-Point.x, Point.y) * _Behind_Area.xy + _Behind_Area.zw, own);
    Result = inLight(vec4(own, 1));
}
#endif
