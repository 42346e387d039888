// Shapes in the light of the scene. Sides that lie in the dark take on ink, so nothing ever gets black.
uniform vec4 _Color = vec4(1);
uniform sampler2D _Texture;
uniform vec4 _Texture_Area = vec4(1, 1, 0, 0);

#ifdef VERTEX
void main()
{
    vec4 world = ToWorld * vec4(InPlace, 1);
    Place = world.xyz;
    // A scale that differs by axis tilts normals the other way.
    mat3 turn = mat3(ToWorld);
    Normal = cross(turn[1], turn[2]) * InNormal.x + cross(turn[2], turn[0]) * InNormal.y + cross(turn[0], turn[1]) * InNormal.z;
    Point = InPoint * _Texture_Area.xy + _Texture_Area.zw;
    Tint = InColor;
    gl_Position = ToPicture * world;
}
#else
uniform vec3 ToLight;
uniform vec3 LightColor;
uniform vec3 Ambient;
uniform vec4 Shade;        // what shadows are tinted with, and how strongly
uniform sampler2D Shadows; // depth as seen from the light
uniform mat4 ToShadows;
uniform float ShadowReach; // samples to each side; 0 for hard edges, below 0 for no shadows

float lit()
{
    if (ShadowReach < 0.0) return 1.0;
    // Lifted by about a pixel of the shadows, or slopes would throw stripes on themselves.
    vec3 across = vec3(ToShadows[0].x, ToShadows[1].x, ToShadows[2].x);
    float lift = max(0.03, 2.0 / (length(across) * float(textureSize(Shadows, 0).x)));
    vec4 seen = ToShadows * vec4(Place + normalize(Normal) * lift, 1);
    vec3 at = seen.xyz * 0.5 + 0.5;
    if (any(lessThan(at, vec3(0))) || any(greaterThan(at, vec3(1)))) return 1.0;
    vec2 pixel = 1.0 / vec2(textureSize(Shadows, 0));
    float sum = 0.0, count = 0.0;
    for (float y = -ShadowReach; y <= ShadowReach; y++)
        for (float x = -ShadowReach; x <= ShadowReach; x++)
        {
            sum += at.z - 0.0015 <= texture(Shadows, at.xy + vec2(x, y) * pixel * 1.5).r ? 1.0 : 0.0;
            count++;
        }
    return sum / count;
}

void main()
{
    vec4 own = texture(_Texture, Point) * multiplied(vec4(Tint.rgb, 1) * _Color);
    float facing = dot(normalize(Normal), ToLight);
    float light = smoothstep(-0.05, 0.85, facing);
    if (light > 0.0) light *= lit();
    vec3 dark = mix(own.rgb, Shade.rgb * own.a, Shade.a) * Ambient;
    vec3 bright = own.rgb * LightColor;
    // The alpha of a corner's colour tells how far it glows by itself.
    Result = vec4(mix(mix(dark, bright, light), own.rgb, Tint.a), own.a);
}
#endif
