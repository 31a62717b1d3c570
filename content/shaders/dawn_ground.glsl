#include "dawn_horizon"
// The night side of the planet with the lights of its cities, and the thin blue air over its edge.

float dice(vec2 p) { return fract(sin(dot(p, vec2(12.9898, 78.233))) * 43758.5453); }
float patches(vec2 p)
{
    vec2 i = floor(p), t = p - i;
    t = t * t * (3 - 2 * t);
    return mix(mix(dice(i), dice(i + vec2(1, 0)), t.x), mix(dice(i + vec2(0, 1)), dice(i + 1), t.x), t.y);
}

// A place on the ground, seen through the screen.
vec2 groundAt()
{
    vec3 way = vec3(at / size.y * 2 * lens, 1);
    float a = dot(way, way), b = dot(way, planet), c = dot(planet, planet) - radius * radius;
    return ((way * (b - sqrt(max(b * b - a * c, 0))) / a - planet) / radius).xz;
}

float cities(vec2 ground)
{
    float settled = smoothstep(0.50, 0.85, patches(ground * 11 + 3) * 0.6 + patches(ground * 27) * 0.4);
    float sum = 0;
    for (int i = 0; i < 2; i++)
    {
        vec2 p = ground * (i == 0 ? 150 : 330), cell = floor(p), right = dFdx(p), up = dFdy(p);
        // The distance in pixels, so that lamps stay round however flat the ground lies.
        vec2 off = inverse(mat2(right, up)) * (p - cell - 0.25 - 0.5 * vec2(dice(cell + 7), dice(cell + 31)));
        float bright = pow(dice(cell), 5) * 1.7, wide = max(length(right), length(up));
        sum += exp(-dot(off, off) / (i == 0 ? 2.0 : 1.0)) * bright * smoothstep(0.8, 0.25, wide);
    }
    return sum * settled * smoothstep(-0.98, -0.5, at.y / size.y * 2);
}

void main()
{
    float height = at.y - horizon(at.x), side = abs(at.x);
    vec2 ground = groundAt();
    float lamps = cities(ground);
    float thin = (height > 0 ? exp(-height / 16) * 0.5 + exp(-height / 4) * 0.5 : exp(height / 60) * 0.30 + exp(height / 5) * 0.7) * (0.35 + 0.65 * exp(-side / 800));
    vec3 light = vec3(0.30, 0.58, 1.0) * thin * (0.2 + 0.42 * smoothstep(120, 620, side));
    float solid = smoothstep(0.7, -0.7, height);
    vec3 night = vec3(0.012, 0.024, 0.062) + vec3(0.02, 0.045, 0.11) * patches(ground * 7) * patches(ground * 23 + 9)
        + vec3(0.035, 0.085, 0.22) * exp(min(height, 0) / 200);
    if (height < -4) night += vec3(1, 0.74, 0.42) * lamps * 1.3;
    result = vec4(light + night * solid, max(solid, thin * 0.5));
}
