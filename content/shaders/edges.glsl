// What lines are found by: where a surface faces, how near it is, and whether its line is a wide one.
#ifdef VERTEX
uniform float Wide;

out float Line;

void main()
{
    asShape();
    Line = length(InOutward) * Wide;
    // In front of the same surface, which has been drawn already.
    gl_Position.z -= 0.00001 * gl_Position.w;
}
#else
in float Line;

uniform float FromFar;  // 1 for a camera without perspective

void main()
{
    vec3 way = normalize(Normal);
    // The upper half of an octahedron laid flat: two numbers for a direction, never both 0. What faces down counts as level, so that a
    // round body that narrows toward its foot has no line down its side.
    way /= abs(way.x) + abs(way.y) + abs(way.z);
    vec2 laid = way.y >= 0.0 ? way.xz : way.xz / max(abs(way.x) + abs(way.z), 0.01);
    // Even steps in the picture are even steps of this on any plane.
    float near = FromFar > 0.0 ? 1.0 - gl_FragCoord.z : min(gl_FragCoord.w, 1.0);
    float steps = floor(near * 32766.0) * 2.0 + (Line > 2.75 ? 1.0 : 0.0);
    Result = vec4((laid * 126.0 + 128.0) / 255.0, floor(steps / 256.0) / 255.0, mod(steps, 256.0) / 255.0);
}
#endif
