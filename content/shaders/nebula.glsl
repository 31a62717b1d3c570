// Clouds between the stars, for a sky that is drawn once.
#include "noise"

uniform float seed;
uniform vec4 deep;
uniform vec4 first;
uniform vec4 second;
uniform vec4 third;

vec4 colorAt(vec3 p)
{
    vec3 q = p * 1.4 + floor(seed) * 3;
    vec3 drift = vec3(clouds(q, 4), clouds(q + 7, 4), clouds(q + 19, 4));
    float thin = 0.5 + 0.5 * clouds(q * 1.8 + drift * 2.2, 7);
    float dust = ridges(q * 1.7 + drift * 1.3 + 3, 6);
    vec3 light = deep.rgb;
    light += first.rgb * first.a * thin * thin * smoothstep(-0.35, 0.45, drift.x);
    light += second.rgb * second.a * thin * thin * smoothstep(-0.05, 0.55, drift.y);
    light += third.rgb * third.a * thin * thin * smoothstep(-0.05, 0.55, drift.z);
    // Dust hides what lies behind it, and glows a little where the clouds are brightest.
    float veil = smoothstep(0.35, 0.8, dust) * smoothstep(-0.4, 0.3, drift.x + drift.z);
    light *= 1 - 0.7 * veil;
    return vec4(light, 1);
}
