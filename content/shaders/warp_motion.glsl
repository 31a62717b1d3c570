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
    // Brightest where it comes through, and gone when all of it has.
    float gate = exp(-through * 4) * smoothstep(0.0, 0.3, shine);
    vec3 light = vec3(0.3, 0.66, 1) * (0.35 + 0.5 * edge + gate) + vec3(gate * gate * gate * 0.8);
    return vec4(mix(shadeHull().rgb, light, clamp(shine * 0.8 + gate, 0, 1)), 1);
}
