// Clouds between the stars, for a sky that is drawn once.
#include "noise"

uniform float seed;
uniform vec4 deep;
uniform vec4 first;
uniform vec4 second;
uniform vec4 third;

vec4 colorAt(vec3 p)
{
    vec3 q = p * 2.1 + floor(seed) * 3;
    vec3 drift = vec3(clouds(q, 4), clouds(q + 7, 4), clouds(q + 19, 4));
    float smoke = 0.5 + 0.5 * clouds(q * 2.1 + drift * 2.6, 8);
    float threads = ridges(q * 1.9 + drift * 1.8 + 3, 6);
    float bright = smoke * smoke * (0.6 + 1.3 * threads);

    vec3 light = deep.rgb;
    light += first.rgb * first.a * bright * smoothstep(-0.4, 0.5, drift.x);
    light += second.rgb * second.a * bright * smoothstep(-0.12, 0.5, drift.y);
    light += third.rgb * third.a * bright * smoothstep(-0.05, 0.5, drift.z);

    // Dust hides what lies behind it.
    float dust = smoothstep(0.05, 0.4, clouds(q * 2.6 + drift * 2 + 31, 7)) * smoothstep(-0.2, 0.3, drift.x + drift.y);
    return vec4(light * (1 - 0.65 * dust), 1);
}
