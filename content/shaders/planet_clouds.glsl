// Clouds over a planet: KIND is one of the functions below.
#include "noise"
#include "wrapped"

uniform float seed;
uniform float density;

vec4 by_chance(vec3 p)
{
    vec3 q = p * vec3(1.7, 2.6, 1.7) + seed;
    vec3 drift = vec3(clouds(q, 4), clouds(q + 13, 4), clouds(q + 29, 4));
    float cover = clouds(q * 1.1 + drift * 1.3, 7) + 0.16 * cos(p.y * 9);
    return vec4(vec3(1), smoothstep(0.47 - density, 1.0 - density, cover));
}

uniform sampler2D cloudTexture1;
uniform sampler2D cloudTexture2;
uniform float tiling;

vec4 pictured(vec3 p)
{
    float cover = wrapped(cloudTexture1, p, 1).r * 0.7 + wrapped(cloudTexture2, p, tiling).r * 0.3;
    return vec4(vec3(1), smoothstep(0.9 - density, 1.25 - density, cover));
}

vec4 colorAt(vec3 direction) { return KIND(direction); }
