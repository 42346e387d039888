// Put before every shader. Colours come and go multiplied by their alpha, except Tint and material colours.
const float Pi = 3.14159265;

vec4 multiplied(vec4 color) { return vec4(color.rgb * color.a, color.a); }

#ifdef VERTEX
layout(location = 0) in vec3 InPlace;
layout(location = 1) in vec2 InPoint;
layout(location = 2) in vec4 InColor;
layout(location = 3) in vec3 InNormal;
layout(location = 4) in vec3 InOutward;
layout(location = 5) in vec2 InSway;

uniform mat4 ToWorld;    // from the object
uniform mat4 ToPicture;  // from the world
uniform vec3 Wind;       // along x and z, and how far its gusts have come

out vec2 Point;
out vec4 Tint;
out vec3 Place;
out vec3 Normal;

// A corner of a shape in the world, bent over by the wind. What stands further on feels a gust later.
vec4 inWorld(vec3 place)
{
    vec4 world = ToWorld * vec4(place, 1);
    float strength = length(Wind.xy);
    if (strength == 0.0 || InSway.y == 0.0) return world;
    float gust = 0.85 + 0.15 * sin(Wind.z - world.x * 1.1 - world.z * 0.7), turn = InSway.y * strength * gust;
    float height = InSway.x * length(ToWorld[1].xyz);
    world.xz += Wind.xy / strength * abs(height) * sin(turn);
    world.y -= height * (1.0 - cos(turn));
    return world;
}

// Whole vertex stages: of a picture that covers its target, of a shape, and of a sprite whose tint is passed on as it is.
void overTarget()
{
    Point = InPlace.xy * 0.5 + 0.5;
    gl_Position = vec4(InPlace.xy, 0, 1);
}

void asShape()
{
    vec4 world = inWorld(InPlace);
    Place = world.xyz;
    // A scale that differs by axis tilts normals the other way.
    mat3 turn = mat3(ToWorld);
    Normal = cross(turn[1], turn[2]) * InNormal.x + cross(turn[2], turn[0]) * InNormal.y + cross(turn[0], turn[1]) * InNormal.z;
    Tint = InColor;
    gl_Position = ToPicture * world;
}

void asSprite()
{
    Point = InPoint;
    Tint = InColor;
    gl_Position = ToPicture * vec4(InPlace, 1);
}

// For a sprite that faces a camera above it: the depth is that of an upright sheet through its foot. The corner comes nearer by its
// height on the sprite times the tangent of the camera's pitch.
void asUprightSprite(float foot)
{
    asSprite();
    vec3 forward = vec3(ToPicture[0].w, ToPicture[1].w, ToPicture[2].w);
    float sine = -forward.y, cosineSquared = max(1.0 - sine * sine, 0.1);
    // What is drawn below the foot would sink into the floor, so it comes nearer too.
    float nearer = abs(InPlace.y - foot) * sine / cosineSquared + 0.1;
    // What hangs high would come past the eye, and be cut off there.
    nearer = min(nearer, gl_Position.w * 0.75);
    vec4 upright = ToPicture * vec4(InPlace - forward * nearer, 1);
    gl_Position.z = upright.z / upright.w * gl_Position.w;
}
#else
in vec2 Point;
in vec4 Tint;
in vec3 Place;
in vec3 Normal;

uniform sampler2D Picture;  // of a sprite or label; white for shapes

out vec4 Result;

uniform vec3 ToLight;
uniform vec3 LightColor;
uniform vec3 Ambient;
uniform vec4 Shade;        // what shadows are tinted with, and how strongly
uniform sampler2D Shadows; // depth as seen from the light
uniform mat4 ToShadows;
uniform float ShadowReach; // samples to each side, below 0 for no shadows

float lit()
{
    if (ShadowReach < 0.0) return 1.0;
    // Lifted by about a pixel of the shadows, or slopes would throw stripes on themselves.
    vec3 across = vec3(ToShadows[0].x, ToShadows[1].x, ToShadows[2].x);
    float lift = max(0.03, 2.0 / (length(across) * float(textureSize(Shadows, 0).x)));
    vec4 seen = ToShadows * vec4(Place + normalize(Normal) * lift, 1);
    vec3 at = seen.xyz * 0.5 + 0.5;
    if (any(lessThan(at, vec3(0))) || any(greaterThan(at, vec3(1)))) return 1.0;
    // Each sample counts as far as it lies within a square round the place: so the edge of a shadow has no steps.
    vec2 place = at.xy * vec2(textureSize(Shadows, 0)) - 0.5, part = fract(place);
    int reach = int(ShadowReach);
    float sum = 0.0, count = 0.0;
    for (int y = -reach; y <= reach + 1; y++)
        for (int x = -reach; x <= reach + 1; x++)
        {
            vec2 share = vec2(x == -reach ? 1.0 - part.x : x == reach + 1 ? part.x : 1.0,
                y == -reach ? 1.0 - part.y : y == reach + 1 ? part.y : 1.0);
            ivec2 sampled = clamp(ivec2(floor(place)) + ivec2(x, y), ivec2(0), textureSize(Shadows, 0) - 1);
            sum += at.z - 0.0015 <= texelFetch(Shadows, sampled, 0).r ? share.x * share.y : 0.0;
            count += share.x * share.y;
        }
    return smoothstep(0.4, 0.6, sum / count);
}

// Tones are laid on flat, side by side: 0 below a limit and 1 above it, without steps in the picture.
float above(float limit, float value, float soft)
{
    float edge = max(fwidth(value), soft);
    return smoothstep(limit - edge, limit + edge, value);
}

uniform float RoomCount;
uniform float RoomStrength;
uniform float RoomShare;       // how much of it this shape takes on: all, unless it is one of the people and things
uniform vec4 RoomAreas[16];    // middle and half of the size, along x and z
uniform vec4 RoomSources[16];  // and how far the pool round it reaches

bool isFigure() { return RoomShare < 1.0; }

// What a room's own light leaves of each colour: more than all in the pool, less in the corners. Outside it is 1.
vec3 inRoom()
{
    // A wall belongs to the room that it faces; on the floor of a doorway both flow together.
    vec3 facing = normalize(Normal), at = Place + facing * 0.25;
    float soft = mix(0.02, 0.4, abs(facing.y));
    float inside = 0.0, pool = 0.0;
    for (int i = 0; i < int(RoomCount); i++)
    {
        vec2 beyond = abs(at.xz - RoomAreas[i].xy) - RoomAreas[i].zw;
        float here = 1.0 - smoothstep(-soft, soft, max(beyond.x, beyond.y));
        float away = length(at - RoomSources[i].xyz) / RoomSources[i].w;
        inside += here;
        pool += here * (1.0 - smoothstep(0.3, 1.5, away));
    }
    if (inside <= 0.0) return vec3(1);
    vec3 own = mix(vec3(0.62, 0.64, 0.61), vec3(1.18, 1.06, 0.82), pool / inside);
    return mix(vec3(1), own, min(inside, 1.0) * RoomStrength * RoomShare);
}

uniform sampler2D Visible; // where a thing is seen: red as far as others can be looked through there, green as its outline is there
uniform float Around;      // pixels that this outline is wide

// How much of that outline lies here.
float besideVisible()
{
    // The pen presses toward the lower right, as in all drawings of the game.
    vec2 size = vec2(textureSize(Visible, 0)), from = gl_FragCoord.xy - vec2(0.12, -0.16) * Around;
    float found = 0.0;
    for (int ring = 1; ring <= 3; ring++)
        for (int i = 0; i < 8 * ring; i++)
        {
            float turn = Pi * float(i) / float(4 * ring);
            found = max(found, texture(Visible, (from + vec2(cos(turn), sin(turn)) * Around * float(ring) / 3.0) / size).g);
        }
    return found;
}

uniform float Opened;      // how much goes of what can be looked through, 0 for all else
uniform vec4 Glass;        // what the rest of it turns into, as far as its alpha says

vec4 lookedThrough(vec4 own)
{
    if (Opened <= 0.0) return own;
    float inside = texelFetch(Visible, ivec2(gl_FragCoord.xy), 0).r;
    if (inside <= 0.0) return own * (1.0 - besideVisible());
    return mix(own, vec4(Glass.rgb, 1) * own.a, inside * Glass.a) * (1.0 - Opened * inside);
}

uniform float Grain;       // pixels that a speck of the paper is wide

// The paper lies still while the view moves. People and things are pasted on it.
float onPaper()
{
    vec2 speck = floor(gl_FragCoord.xy / Grain);
    float dark = fract(sin(dot(mod(speck, 512.0), vec2(12.9898, 78.233))) * 43758.5453);
    return isFigure() ? 1.0 : 1.01 - 0.05 * min(Grain, 1.0) * dark * dark * dark;
}

uniform float Spares;      // how far people and things keep their brightness in the dark
uniform vec4 Bleach;       // what all but ink fades to, and how far

// Drawn lines outlive the colours that they hold together.
vec4 bleached(vec4 lit, vec4 own)
{
    float pale = smoothstep(0.16, 0.34, max(own.r, max(own.g, own.b)));
    return vec4(mix(lit.rgb, Bleach.rgb * lit.a, Bleach.a * pale), lit.a);
}

// The colour in the light of the scene. Sides that lie in the dark take on ink, so nothing ever gets black.
vec4 inLight(vec4 own)
{
    vec3 way = normalize(Normal);
    float facing = dot(way, ToLight);
    // The ground is never aslant, however low the sun stands.
    float light = above(0.05, facing, 0.03) * mix(0.5, 1.0, max(above(0.5, facing, 0.03), above(0.8, way.y, 0.03)));
    // Shadows lie on what faces up, as in a drawing: across walls, faces and labels they would be blots.
    if (light > 0.0 && way.y > 0.8 && !isFigure()) light *= lit();
    vec3 dark = mix(own.rgb, Shade.rgb * own.a, Shade.a) * mix(Ambient, vec3(1), isFigure() ? Spares : 0.0);
    vec3 bright = own.rgb * mix(LightColor, vec3(1), isFigure() ? Spares * 0.6 : 0.0);
    vec3 seen = mix(dark, bright, light) * inRoom() * onPaper();
    // Ink and shade take colour away; the paint of the game is rich.
    seen = max(mix(vec3(dot(seen, vec3(0.299, 0.587, 0.114))), seen, 1.15), 0.0);
    // The alpha of a corner's colour tells how far it glows by itself.
    return lookedThrough(bleached(vec4(mix(seen, own.rgb, Tint.a), own.a), own));
}
#endif
