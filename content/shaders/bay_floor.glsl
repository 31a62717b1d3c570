// The polished floor of the shuttle bay: half transparent, so that the mirrored bay below shows as its reflection.
uniform sampler2D plating;
uniform vec4 ring;
uniform float taken;         // whether something stands on the pad

#include "bay_light"

float band(float x, float from, float to, float soft) { return smoothstep(from - soft, from + soft, x) * (1 - smoothstep(to - soft, to + soft, x)); }

vec4 shade()
{
    vec3 place = at + eye;
    vec3 up = vec3(0, 1, 0);
    vec4 plate = texture(plating, place.xz * 0.16);
    float r = length(place.xz) * 1.14, soft = max(fwidth(r), 0.004);
    float turn = atan(place.x, -place.z);
    vec3 paint = vec3(0.11, 0.135, 0.17) * (0.55 + plate.r * 0.9);

    // The pad: a darker disc, a painted rim with hatching, short marks that point inwards.
    paint = mix(paint, vec3(0.075, 0.095, 0.125) * (0.7 + plate.r * 0.6), band(r, -1.0, 3.2, soft));
    float hatch = step(0.5, fract(turn * 22 / 6.28318));
    paint = mix(paint, mix(vec3(0.035, 0.04, 0.05), vec3(0.3, 0.36, 0.42), hatch), band(r, 2.98, 3.16, soft) * 0.85);
    float spokes = step(0.94, fract(turn * 12 / 6.28318 + 0.47));
    paint = mix(paint, vec3(0.34, 0.42, 0.5), band(r, 2.1, 2.5, soft) * spokes * 0.7);
    // Lanes that lead out through the gate.
    float lane = band(abs(place.x), 1.5, 1.58, fwidth(place.x)) * step(3.3, place.z) * step(0.35, fract(place.z * 0.7));
    paint = mix(paint, vec3(0.5, 0.62, 0.72), lane * 0.8);

    // What stands on the pad keeps the light off it.
    vec2 below = place.xz;
    float open = 1 - taken * 0.78 * exp(-dot(below, below) * 0.42);
    vec3 light = linear(paint) * 9 * lamps(place, up, ring) * open;

    // The ring itself, with its halo on the floor.
    float core = band(r, 2.7, 2.79, soft);
    vec3 tone = linear(ring.rgb);
    light += (mix(tone, vec3(1), 0.35) * core * 2.6 + tone * 0.16 / (abs(r - 2.745) * 9 + 0.35)) * ring.a;

    float grazing = 1 - abs(normalize(at).y);
    float mirror = mix(0.04, 0.5, pow(grazing, 3.0)) * (0.6 + 0.8 * plate.a);
    return vec4(film(haze(light, length(at))), 1) * (1 - mirror);
}
