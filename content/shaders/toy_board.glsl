// A tray of worn enamel with a brass edge, a dent for each place and a seam between its halves.
uniform vec4 toyBody0; uniform vec4 toyBody1; uniform vec4 toyBody2; uniform vec4 toyBody3; uniform vec4 toyBody4;
uniform vec4 toyBody5; uniform vec4 toyBody6; uniform vec4 toyBody7; uniform vec4 toyBody8; uniform vec4 toyBody9;

#include "toy"

float chance(vec2 p) { p = fract(p * vec2(0.1031, 0.1170)); p += dot(p, p.yx + 33.33); return fract((p.x + p.y) * p.x * 7.13); }
float spots(vec2 p)
{
    vec2 i = floor(p), f = p - i;
    f = f * f * (3 - 2 * f);
    return mix(mix(chance(i), chance(i + vec2(1, 0)), f.x), mix(chance(i + vec2(0, 1)), chance(i + vec2(1, 1)), f.x), f.y);
}

const vec3 brass = vec3(0.72, 0.47, 0.20);

// How much light a round thing leaves: of the lamp, and of the room around.
void dim(vec4 body, vec3 p, vec3 way, inout vec2 light)
{
    vec3 to = body.xyz - p;
    float along = dot(to, way), size = body.w + 0.0001;
    vec3 beside = to - way * along;
    float edge = size * size, off = dot(beside, beside), blur = 0.5 + along / (size * 9);
    light.x *= along > 0 ? clamp((off - edge * (1 - blur * 0.7)) / (edge * blur * 1.7), 0, 1) : 1;
    light.y *= 1 - 0.75 * edge / (edge + dot(to, to)) * step(0.001, body.w);
}

vec4 shade()
{
    vec3 place = at + eye, n = normalize(normal), away = normalize(at), p = inside;
    vec3 b = abs(p - vec3(0, 0, 0.5)) - vec3(2.95, 0, 2.45);
    float plan = length(max(b.xz, 0)) + min(max(b.x, b.z), 0) - 0.85;
    vec2 dent = vec2(clamp(round(p.x), -3, 3), p.z > 0 ? clamp(round(p.z), 1, 3) : clamp(round(p.z), -2, -1));
    vec2 off = p.xz - dent;
    float r = length(off), open = 1;
    bool isPlate = plan < -0.34;
    if (isPlate && r < 0.385)
    {
        float deep = smoothstep(0.385, 0.33, r);
        n = normalize(mix(vec3(0, 1, 0), vec3(-off.x, 0.45, -off.y) * 1.6, deep));
        open = mix(1, 0.7, deep);
    }
    float seam = abs(p.z - 0.02);
    if (isPlate && seam < 0.075) n = normalize(vec3(0, 1, (p.z - 0.02) * 12));

    vec3 k = p.z > 0 ? vec3(0.20, 0.17, 0.36) : vec3(0.10, 0.31, 0.40);
    k *= mix(1, 0.72, smoothstep(0.36, 0.30, r));
    k = mix(k, brass * 0.9, smoothstep(0.018, 0.005, abs(r - 0.385)) * 0.75);
    // Worn by many hands.
    float worn = spots(p.xz * 5 + 40) * 0.6 + spots(p.xz * 17 + 90) * 0.4;
    k *= 0.82 + 0.36 * worn;
    k = mix(k, vec3(0.55, 0.50, 0.42), smoothstep(0.72, 0.86, worn) * 0.13);
    float metal = isPlate ? smoothstep(0.075, 0.06, seam) : 1;
    k = mix(k, brass * (0.85 + 0.3 * worn), metal);

    vec3 way = normalize(toyLamp.xyz - place);
    vec2 light = vec2(1, open);
    dim(toyBody0, place, way, light); dim(toyBody1, place, way, light); dim(toyBody2, place, way, light); dim(toyBody3, place, way, light); dim(toyBody4, place, way, light);
    dim(toyBody5, place, way, light); dim(toyBody6, place, way, light); dim(toyBody7, place, way, light); dim(toyBody8, place, way, light); dim(toyBody9, place, way, light);
    return vec4(film(toyLight(linear(k), n, place, away, mix(0.6, 1.2, metal), 0, light.x, light.y)), 1);
}
