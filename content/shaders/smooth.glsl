// A picture of solid shapes without the steps at their edges.
#ifdef VERTEX
void main() { overTarget(); }
#else
uniform sampler2D Source;

const vec3 Light = vec3(0.299, 0.587, 0.114);

float light(vec2 offset) { return dot(texture(Source, Point + offset).rgb, Light); }

// Blurs along an edge or a line and never across it: steps become a slope, and nothing gets dull.
void main()
{
    vec4 own = texture(Source, Point);
    vec2 pixel = vec2(dFdx(Point.x), dFdy(Point.y));
    float m = dot(own.rgb, Light);
    float w = light(vec2(-pixel.x, 0)), e = light(vec2(pixel.x, 0)), s = light(vec2(0, -pixel.y)), n = light(vec2(0, pixel.y));
    float sw = light(-pixel), ne = light(pixel), se = light(vec2(pixel.x, -pixel.y)), nw = light(vec2(-pixel.x, pixel.y));
    // Squares, since the two sides of a thin line slope against each other.
    vec2 slopes[8] = vec2[](vec2(m - w, m - s), vec2(e - m, m - s), vec2(m - w, n - m), vec2(e - m, n - m),
        vec2(s - sw, w - sw), vec2(se - s, e - se), vec2(n - nw, nw - w), vec2(ne - n, ne - e));
    float xx = 0.0, yy = 0.0, xy = 0.0;
    for (int i = 0; i < 8; i++)
    {
        xx += slopes[i].x * slopes[i].x;
        yy += slopes[i].y * slopes[i].y;
        xy += slopes[i].x * slopes[i].y;
    }
    Result = own;
    if (xx + yy < 0.01) return;
    float turn = 0.5 * atan(2.0 * xy, xx - yy);
    // A corner has no direction, so it stays.
    float sure = sqrt((xx - yy) * (xx - yy) + 4.0 * xy * xy) / (xx + yy);
    vec2 along = vec2(-sin(turn), cos(turn)) * pixel * 2.0 * sure;
    Result = own * 0.28 + (texture(Source, Point - along * 0.4) + texture(Source, Point + along * 0.4)) * 0.22
        + (texture(Source, Point - along) + texture(Source, Point + along)) * 0.14;
}
#endif
