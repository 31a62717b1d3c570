// The skin of a ship that vanishes, or of a wreck that burns away.
#define shade shadeHull
#include "hull"
#undef shade
uniform float cloak;     // 1 leaves only a shimmer at the edges
uniform float burned;

vec4 shade()
{
    vec4 skin = shadeHull();
    if (cloak > 0)
    {
        float edge = 1 - abs(dot(normalize(normal), normalize(at)));
        skin *= 1 - cloak;
        skin.rgb += vec3(0.3, 0.75, 1) * edge * edge * (0.12 + 1.6 * cloak * (1 - cloak));
    }
    vec3 p = inside * 4;
    float torn = 0.5 + 0.25 * sin(p.x * 1.7 + 2 * sin(p.z)) + 0.17 * sin(p.z * 2.3 + 3 * sin(p.y * 1.9)) + 0.08 * sin(dot(p, vec3(5, 7, 6)));
    float gone = burned * burned;   // slowly at first
    float front = torn - gone * 1.1 + 0.05;
    if (burned > 0)
    {
        if (front < 0) discard;
        skin.rgb = mix(skin.rgb, vec3(1, 0.5, 0.15), smoothstep(0.09, 0.0, front)) * (1 - gone * 0.5);
    }
    return skin;
}
