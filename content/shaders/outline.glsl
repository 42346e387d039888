// The back of a shape, blown up by some pixels of the picture: what shows of it is an outline.
#ifdef VERTEX
uniform vec2 PictureSize;
uniform float Pixels;
uniform float GoneAt;  // the distance at which it has thinned out to nothing
uniform float Behind;  // how far it is pushed away from the eye, or drawn toward it below 0

void main()
{
    gl_Position = ToPicture * inWorld(InPlace);
    vec4 outward = ToPicture * inWorld(InPlace + InOutward * 0.01);
    vec2 way = (outward.xy / outward.w - gl_Position.xy / gl_Position.w) * PictureSize;
    float pixels = Pixels * (1.0 - smoothstep(GoneAt * 0.7, GoneAt, gl_Position.w));
    // The pen presses toward the lower right, as in all drawings of the game.
    if (length(way) > 0.0001) gl_Position.xy += (normalize(way) + vec2(0.12, -0.16)) * pixels * 2.0 / PictureSize * gl_Position.w;
    gl_Position.z += Behind * gl_Position.w;
}
#else
uniform vec4 Ink;

void main() { Result = lookedThrough(multiplied(Ink)); }
#endif
