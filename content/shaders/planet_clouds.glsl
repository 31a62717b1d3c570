#include "noise"

uniform float seed;
uniform float density;

vec4 colorAt(vec3 p)
{
    vec3 q = p * vec3(1.7, 2.6, 1.7) + seed;
    vec3 drift = vec3(clouds(q, 4), clouds(q + 13, 4), clouds(q + 29, 4));
    float cover = clouds(q * 1.1 + drift * 1.3, 7) + 0.16 * cos(p.y * 9);
    return vec4(vec3(1), smoothstep(0.47 - density, 1.0 - density, cover));
}
