// Clouds between the stars, for a sky that is drawn once.
#include "noise"

uniform float seed;
uniform vec4 deep;
uniform vec4 first;
uniform vec4 second;
uniform vec4 third;

vec4 colorAt(vec3 p)
{
    vec3 q = p * 1.15 + seed * 3.7;
    vec3 drift = vec3(clouds(q, 3), clouds(q + 7, 3), clouds(q + 19, 3));
    float thin = clouds(q * 1.6 + drift * 1.5, 6);
    float dust = ridges(q * 1.5 + drift * 0.9 + 3, 5);
    vec3 light = deep.rgb;
    light += first.rgb * pow(smoothstep(-0.25, 0.75, thin + drift.x * 0.6), 1.6) * first.a;
    light += second.rgb * pow(smoothstep(-0.1, 0.8, drift.y * 1.1 + thin * 0.5), 1.8) * second.a;
    light += third.rgb * pow(smoothstep(0.0, 0.9, drift.z * 1.2 + thin * 0.4), 1.8) * third.a;
    // Dust hides what lies behind it.
    light *= 1 - 0.75 * smoothstep(0.3, 0.85, dust) * smoothstep(-0.3, 0.4, drift.z + thin * 0.5);
    return vec4(light, 1);
}
