// A keystone or a crate of them, solid and lit by the lamps of a hall. The picture that is drawn becomes the sign on it.
uniform float time;
uniform float isCrate;
uniform vec4 tint;

float octagon(vec2 p, float r) { p = abs(p); return max(max(p.x, p.y) - r, (p.x + p.y) * 0.7071 - r * 1.12); }
float slab(float side, float height, float edge)
{
    vec2 d = vec2(side, height) + edge;
    return min(max(d.x, d.y), 0) + length(max(d, 0)) - edge;
}
float block(vec3 p, vec3 size, float edge)
{
    vec3 d = abs(p) - size + edge;
    return length(max(d, 0)) + min(max(d.x, max(d.y, d.z)), 0) - edge;
}

// The distance to what is nearest, and what that is made of: brass 0, the coloured part 1, the ground of the sign 2, wood 3.
vec2 nearer(vec2 a, vec2 b) { return a.x < b.x ? a : b; }
vec2 thing(vec3 p)
{
    if (isCrate < 0.5)
    {
        float outer = octagon(p.xy, 1.0), inner = octagon(p.xy, 0.83), deep = octagon(p.xy, 0.56);
        vec2 found = vec2(slab(max(outer, -inner), abs(p.z) - 0.22, 0.05), 0);
        float gem = max(slab(inner, abs(p.z) - 0.19 + max(0, inner + 0.14) * 0.6, 0.04), -slab(deep, abs(p.z - 0.3) - 0.16, 0.01));
        return nearer(found, vec2(gem, inner < -0.26 && p.z > 0.1 && p.z < 0.16 ? 2 : 1));
    }
    vec3 lid = p - vec3(0, 0.36, 0);
    // A lid like half a barrel.
    float round = max(max(length(lid.yz * vec2(1.25, 1)) - 0.62, abs(p.x) - 0.93), -lid.y);
    vec2 found = vec2(min(block(p + vec3(0, 0.2, 0), vec3(0.93, 0.54, 0.62), 0.03), round - 0.01), 3);
    float bands = abs(abs(p.x) - 0.66) - 0.09;
    float shell = min(block(p + vec3(0, 0.2, 0), vec3(2, 0.57, 0.66), 0.03), max(length(lid.yz * vec2(1.25, 1)) - 0.66, -lid.y));
    found = nearer(found, vec2(max(shell, bands), 0));
    found = nearer(found, vec2(max(block(p - vec3(0, 0.34, 0), vec3(0.97, 0.05, 0.67), 0.02), 0.0 - 1.0), 0));
    float disc = length(p.xy + vec2(0, 0.14)) - 0.4;
    found = nearer(found, vec2(slab(max(disc, -disc - 0.06), abs(p.z - 0.66) - 0.07, 0.02), 0));
    return nearer(found, vec2(slab(disc, abs(p.z - 0.64) - 0.06, 0.01), 2));
}

vec4 shade(vec4 color)
{
    // How far the picture goes for each step across the whole, wherever it lies on its page.
    vec2 across = vec2(dFdx(uv.x) / dFdx(place.x), dFdy(uv.y) / dFdy(place.y));
    // It turns to and fro, once in eight seconds.
    float turn = 0.42 * sin(time * 0.7854), c = cos(turn), s = sin(turn), lean = isCrate * 0.2 + 0.06;
    mat3 way = mat3(c, 0, s, 0, 1, 0, -s, 0, c) * mat3(1, 0, 0, 0, cos(lean), -sin(lean), 0, sin(lean), cos(lean));
    vec2 at = (place - 0.5) * 2.5;
    // Most of the picture lies beside it.
    if (isCrate < 0.5 ? octagon(at, 1.14) > 0 : abs(at.x) > 1.2 || abs(at.y) > 1.12) return vec4(0);
    vec3 from = way * vec3(0, 0, 6), to = way * normalize(vec3(at, -6));
    float gone = 4.8, near = 1;
    vec2 found = vec2(1, 0);
    for (int i = 0; i < 28 && gone < 7.4; i++)
    {
        found = thing(from + to * gone);
        near = min(near, found.x);
        if (found.x < 0.002) break;
        gone += found.x * 0.9;
    }
    float there = found.x < 0.01 ? 1 : clamp(1 - near / (2.5 * max(fwidth(place.x), 1e-4)), 0, 1);
    if (there <= 0) return vec4(0);

    vec3 p = from + to * gone;
    vec2 e = vec2(0.004, -0.004);
    vec3 normal = normalize(e.xyy * thing(p + e.xyy).x + e.yyx * thing(p + e.yyx).x + e.yxy * thing(p + e.yxy).x + e.xxx * thing(p + e.xxx).x);
    vec3 own = tint.rgb, base = own * 0.62;
    float metal = 0, gloss = 60;
    if (found.y < 0.5) { base = vec3(0.78, 0.5, 0.2); metal = 1; gloss = 24; }
    else if (found.y > 2.5)
    {
        float board = fract(p.y * 3.2 + 0.1);
        base = vec3(0.42, 0.24, 0.12) * (0.82 + 0.18 * sin(p.x * 9 + sin(p.y * 31) * 1.3)) * smoothstep(0.0, 0.07, board);
        gloss = 12;
    }
    else if (found.y > 1.5) base = own * 0.2;

    vec3 lamp = way * normalize(vec3(-0.55, 0.7, 0.75)), window = way * normalize(vec3(0.9, 0.15, 0.3)), floor_ = way * vec3(0, -1, 0.2);
    vec3 warm = vec3(1.0, 0.84, 0.62), cool = vec3(0.45, 0.65, 1.0);
    vec3 lit = base * (0.3 + 1.25 * max(dot(normal, lamp), 0) * warm + 0.5 * max(dot(normal, window), 0) * cool + 0.3 * max(dot(normal, floor_), 0) * own);
    if (metal > 0)
    {
        // Brass shows the hall: lamps above, the dark floor below.
        vec3 seen = reflect(to, normal) * way;
        float lamps = smoothstep(-0.35, 0.95, seen.y + 0.35 * seen.x * seen.x);
        lit = base * (0.22 + 1.5 * lamps * lamps + 0.25 * max(dot(normal, lamp), 0)) + vec3(0.06, 0.09, 0.16) * smoothstep(0.2, 0.9, seen.x);
    }
    else if (found.y < 1.5) lit += vec3(1.0, 0.9, 0.82) * pow(max((reflect(to, normal) * way).y * 0.6 + 0.45, 0), 5) * 0.4;
    vec3 shine = mix(vec3(0.5), base * 2.2, metal);
    lit += shine * (pow(max(dot(reflect(to, normal), lamp), 0), gloss) * warm + 0.6 * pow(max(dot(reflect(to, normal), window), 0), gloss) * cool);
    lit += own * 0.35 * pow(1 - max(dot(-to, normal), 0), 3);

    if (found.y > 1.5 && found.y < 2.5 && normal.z > 0.7)
    {
        vec2 sign_ = isCrate > 0.5 ? (p.xy + vec2(0, 0.14)) / 0.66 + 0.5 : p.xy / 0.82 + 0.5;
        vec4 mark = textureLod(pages, vec3(uv + (sign_ - place) * across, page), 0);
        mark *= step(0, min(min(sign_.x, sign_.y), min(1 - sign_.x, 1 - sign_.y)));
        // On a keystone it is let in, and gives light.
        lit = isCrate > 0.5 ? lit * (1 - mark.a) + mark.rgb : mix(lit, mix(vec3(1), own, 0.12) * 1.1, mark.a);
    }
    return vec4(min(lit, vec3(1)) * there, there) * color.a;
}
