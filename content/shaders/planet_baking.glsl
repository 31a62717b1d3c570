// What is drawn once and kept as a picture of a whole planet: see content-builder/planets. KIND is one of the functions below.
#include "noise"

vec3 hue(float x)
{
    const vec3 stone[7] = vec3[](vec3(0.16, 0.09, 0.13), vec3(0.45, 0.17, 0.14), vec3(0.80, 0.42, 0.24), vec3(0.95, 0.78, 0.58), vec3(0.93, 0.92, 0.88), vec3(0.42, 0.62, 0.68), vec3(0.13, 0.28, 0.38));
    float at = fract(x) * 7;
    int i = int(at);
    return mix(stone[i], stone[(i + 1) % 7], smoothstep(0.25, 0.75, fract(at)));
}

// Rings that have grown around a few hearts, as in a stone that was cut open.
vec3 agate(vec3 p)
{
    const vec4 hearts[6] = vec4[](vec4(0.62, 0.20, -0.76, 1.0), vec4(-0.75, -0.30, 0.59, 1.25), vec4(0.10, 0.93, 0.35, 1.5), vec4(-0.35, -0.86, -0.37, 1.4), vec4(0.85, -0.45, 0.28, 1.8), vec4(-0.66, 0.45, -0.60, 1.7));
    vec3 bend = vec3(clouds(p * 1.7 + 3, 5), clouds(p * 1.7 + 17, 5), clouds(p * 1.7 + 29, 5));
    vec3 q = normalize(p + bend * 0.5);
    float nearest = 9, second = 9, which = 0;
    for (int i = 0; i < min(6, int(most)); i++)
    {
        float away = acos(clamp(dot(q, normalize(hearts[i].xyz)), -1, 1)) * hearts[i].w;
        if (away < nearest) { second = nearest; nearest = away; which = float(i); }
        else second = min(second, away);
    }
    float grown = nearest + clouds(p * 5 + 41, 5) * 0.05;
    // Broad bands, and fine lines within each.
    vec3 color = hue(grown * 0.95 + which * 0.23);
    color *= 0.82 + 0.18 * smoothstep(-0.6, 0.6, sin(grown * 95 + clouds(p * 9, 3) * 3)) + 0.08 * sin(grown * 260);
    // The hearts are crystal, and dark veins run where rings of two hearts meet.
    float crystal = smoothstep(0.24, 0.1, grown);
    color = mix(color, mix(vec3(0.55, 0.40, 0.75), vec3(0.96, 0.92, 1), ridges(p * 22, 4)), crystal);
    color *= mix(0.35, 1, smoothstep(0.0, 0.05, second - nearest + clouds(p * 12, 3) * 0.02));
    return color * (0.92 + 0.22 * clouds(p * 26, 5));
}

// Clouds in long sheets, and small ones to break them up.
vec3 sheets(vec3 p)
{
    vec3 q = p * vec3(1.4, 3.2, 1.4);
    vec3 drift = vec3(clouds(q, 4), clouds(q + 13, 4), clouds(q + 29, 4));
    return vec3(0.5 + 0.75 * clouds(q * 1.2 + drift * 1.6 + 5, 7));
}
vec3 flakes(vec3 p)
{
    vec3 drift = vec3(clouds(p * 5, 4), clouds(p * 5 + 7, 4), clouds(p * 5 + 19, 4));
    return vec3(0.5 + 0.8 * clouds(p * 7 + drift * 1.8, 6));
}

vec4 shade() { return vec4(KIND(normalize(normal)), 1); }
