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

const float Step = 0.07;  // metres that one surface lies before another

struct Seen { vec2 way; float near; bool wide; bool isThere; };

Seen at(vec2 offset)
{
    ivec2 place = clamp(ivec2(gl_FragCoord.xy) + ivec2(round(offset)), ivec2(0), textureSize(Edges, 0) - 1);
    vec4 found = round(texelFetch(Edges, place, 0) * 255.0);
    float steps = found.z * 256.0 + found.w;
    return Seen(found.xy, floor(steps / 2.0) / 32766.0, mod(steps, 2.0) > 0.5, found.x > 0.5);
}

bool isBefore(Seen one, Seen own, Seen beyond)
{
    if (!one.isThere) return false;
    if (!own.isThere) return true;
    float least = FromFar > 0.0 ? Step * FromFar : 2.0 * Step * one.near * one.near;
    // On a slanting plane the far side goes on as steeply.
    float slope = beyond.isThere ? max(own.near - beyond.near, 0.0) : 0.0;
    return one.near - own.near - slope > least;
}

bool isOther(Seen one, Seen two) { return one.isThere && two.isThere && distance(one.way, two.way) > 50.0; }

// Where two surfaces meet that are both clearly wider than a line, whichever way they run. The side of a thin board, of which only a
// pixel is seen here and there, has no edges.
bool isEdge(Seen own, Seen close, Seen beyond, Seen alsoBeyond, Seen behind, Seen alsoBehind)
{
    return isOther(close, own) && isOther(beyond, own) && isOther(alsoBeyond, own) && !isOther(behind, own) && !isOther(alsoBehind, own);
}

void main()
{
    Seen own = at(vec2(0));
    float ink = 0.0, near = own.near;
    for (int i = 0; i < 4; i++)
    {
        float turn = Pi * float(i) / 4.0;
        vec2 way = vec2(cos(turn), sin(turn)) * Unit;
        Seen a = at(way * 3.0), b = at(way * -3.0);
        if (isBefore(a, own, b)) { ink = max(ink, a.wide ? 1.0 : 0.6); near = max(near, a.near); }
        if (isBefore(b, own, a)) { ink = max(ink, b.wide ? 1.0 : 0.6); near = max(near, b.near); }
        if (i % 2 != 0) continue;
        // Closer by, for what is thinner than the line, and for edges.
        way = vec2(cos(turn), sin(turn)) * max(Unit * 1.2, 1.0);
        Seen closeA = at(way), closeB = at(-way);
        if (isBefore(closeA, own, closeB)) { ink = 1.0; near = max(near, closeA.near); }
        if (isBefore(closeB, own, closeA)) { ink = 1.0; near = max(near, closeB.near); }
        if (!isOther(closeA, own) && !isOther(closeB, own)) continue;
        way = vec2(cos(turn), sin(turn)) * Unit * 5.0;
        vec2 aside = vec2(-way.y, way.x) * 0.5;
        a = at(way + aside);
        b = at(-way - aside);
        Seen alsoA = at(way - aside), alsoB = at(aside - way);
        if (isEdge(own, closeA, a, alsoA, b, alsoB) || isEdge(own, closeB, b, alsoB, a, alsoA)) ink = max(ink, 0.85);
    }
    float away = FromFar > 0.0 ? 0.0 : 0.5 / max(near, 0.0001);
    ink *= 1.0 - smoothstep(GoneAt * 0.7, GoneAt, away);
    if (ink <= 0.0) discard;
    // A little nearer, for the line also lies on what the thing stands on or hangs on, and on that side of it that faces the eye.
    gl_FragDepth = clamp(ToDepth.x + ToDepth.y * near * 1.015, 0.0, 1.0);
    Result = multiplied(vec4(Ink.rgb, ink));
}
#endif
