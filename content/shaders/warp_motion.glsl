// The skin of a ship that comes through a gate of light: what lies behind it has not come yet.
#define shade shadeHull
#include "hull"
#undef shade
uniform float begins;    // along the ship, where the gate is
uniform float shine;     // 1 is all light

vec4 shade()
{
    float through = inside.z - begins;
    if (through < 0) discard;
    float edge = 1 - abs(dot(normalize(normal), normalize(at)));
    float gate = exp(-through * 2.5) * step(0.01, shine);
    vec3 light = vec3(0.35, 0.75, 1) * (0.5 + edge) + vec3(gate);
    return vec4(mix(shadeHull().rgb, light, clamp(shine + gate, 0, 1)), 1);
}
