// Ink where a surface ends before another one and where two meet at an edge. What is asked is the same for every pixel, so a line
// never breaks off where two parts touch.
#ifdef VERTEX
void main() { overTarget(); }
#else
uniform sampler2D Edges;
uniform vec4 Ink;
uniform float Unit;      // pixels of this picture for one of 1080 lines
uniform float GoneAt;    // the distance at which lines have faded
uniform float FromFar;   // for a camera without perspective: the nearness that one metre makes
uniform vec2 ToDepth;    // from the nearness to what the card keeps

const float Step = 0.045;                // metres that one surface lies before another; half as much again for full ink
const float Wide = 4.6, Narrow = 2.6;    // of a line round furniture, and round walls and what is far away
const float Far = 1.0 / 15.0;            // the nearness from which on all lines are narrow
const float Pale = 0.6;                  // ink of the lines round walls
const float Thin = 5.0, Even = 9.0;      // of a face beside an edge that leaves the edge without ink, and with all of it

struct Seen { vec2 way; float near; bool wide; bool isThere; };

Seen at(vec2 offset)
{
    ivec2 place = clamp(ivec2(gl_FragCoord.xy) + ivec2(round(offset)), ivec2(0), textureSize(Edges, 0) - 1);
    vec4 found = round(texelFetch(Edges, place, 0) * 255.0);
    float steps = found.z * 256.0 + found.w;
    return Seen(found.xy, floor(steps / 2.0) / 32766.0, mod(steps, 2.0) > 0.5, found.x > 0.5);
}

// How surely one lies before another, so that a line about there is pale and not dashed.
// The far side is seen that many times as far away from here as the near one.
float before(Seen one, Seen own, Seen beyond, float further)
{
    if (!one.isThere) return 0.0;
    if (!own.isThere) return 1.0;
    // Far away that is less than what the picture of the edges can tell.
    float least = FromFar > 0.0 ? Step * FromFar : max(max(Step * one.near, 0.0045) * one.near, 3.5 / 32766.0);
    // On a slanting plane the far side goes on as steeply; whole pixels are a little uneven.
    float slope = beyond.isThere ? max(own.near - beyond.near, 0.0) * 1.3 / further : 0.0;
    return smoothstep(least, least * 1.5, one.near - own.near - slope);
}

bool areOther(Seen one, Seen two) { return one.isThere && two.isThere && distance(one.way, two.way) > 50.0; }

// Faces more as the first of the two.
bool isRather(Seen one, Seen first, Seen second) { return distance(one.way, first.way) < distance(one.way, second.way); }

// Goes on as that side of an edge, no more than 20 cm before or behind it.
bool isOneFace(Seen one, Seen side, Seen own)
{
    float most = FromFar > 0.0 ? 0.2 * FromFar : 0.2 * own.near * own.near;
    return one.isThere && distance(one.way, side.way) < 30.0 && abs(one.near - own.near) < most;
}

// Round walls the pen leaves a paler line, so that people, things and furniture stand out.
float pressed(Seen one) { return one.wide ? 1.0 : Pale; }

void add(float share, Seen one, inout float ink, inout float near)
{
    ink = max(ink, share * pressed(one));
    if (share > 0.0) near = max(near, one.near);
}

void main()
{
    Seen own = at(vec2(0));
    float near = own.near;
    float ink = 0.0;
    for (int i = 0; i < 4; i++)
    {
        float turn = Pi * float(i) / 4.0;
        vec2 way = vec2(cos(turn), sin(turn));
        // The pen presses toward the lower right, as in all drawings of the game.
        float press = 1.0 + 0.3 * dot(way, vec2(-0.6, 0.8)), lift = 2.0 - press;
        for (int ring = 0; ring < 2; ring++)
        {
            float width = (ring == 0 ? Wide : Narrow) * Unit;
            Seen a = at(way * width * press), b = at(-way * width * lift);
            if (ring > 0 || a.wide && a.near > Far) add(before(a, own, b, lift / press), a, ink, near);
            if (ring > 0 || b.wide && b.near > Far) add(before(b, own, a, press / lift), b, ink, near);
        }
        // Closer by, for what is thinner than the line, and for edges.
        vec2 step = way * max(Unit * 1.5, 1.0);
        Seen a = at(step), b = at(-step);
        add(before(a, own, b, 1.0), a, ink, near);
        add(before(b, own, a, 1.0), b, ink, near);
        // An edge parts two even faces. What is thinner, such as the rim of a board or a knob, has its outline alone.
        float most = max(pressed(a), pressed(b));
        if (ink >= most || !areOther(a, b)) continue;
        // It goes on to one side at least: so it reaches the outline, and a few pixels alone are none.
        vec2 along = vec2(-step.y, step.x) * 3.0;
        if (!(isOneFace(at(step + along), a, own) && isOneFace(at(along - step), b, own))
            && !(isOneFace(at(step - along), a, own) && isOneFace(at(-along - step), b, own))) continue;
        // Measured from the edge itself, so that all pixels of its line agree.
        bool isOnA = isRather(own, a, b);
        vec2 edge = isOnA ? -step : step;
        edge *= isRather(at(edge * 0.5), a, b) == isOnA ? 0.75 : 0.25;
        // In steps so small that the line fades where a face gets thin, and does not break up.
        float even = 3.0;
        for (vec2 pixel = way * max(Unit, 1.0); even < Even; even++)
            if (!isOneFace(at(edge + pixel * even), a, own) || !isOneFace(at(edge - pixel * even), b, own)) break;
        ink = max(ink, smoothstep(Thin, Even, even) * most);
    }
    float away = FromFar > 0.0 ? 0.0 : 1.0 / max(near, 0.0001);
    float share = ink * (1.0 - smoothstep(GoneAt * 0.7, GoneAt, away));
    if (share <= 0.0) discard;
    // A little nearer, for the line also lies on what the thing stands on or hangs on, and on that side of it that faces the eye.
    gl_FragDepth = clamp(ToDepth.x + ToDepth.y * near * 1.015, 0.0, 1.0);
    Result = multiplied(vec4(Ink.rgb, share));
}
#endif
