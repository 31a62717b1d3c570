// Clouds between the stars, for a sky that is drawn once.
#include "noise"

uniform float seed;
uniform float scale;         // of the clouds: larger ones are smaller
uniform float threads;       // how much they look like threads rather than smoke
uniform vec4 background;
uniform vec4 dust;           // what hides the rest; alpha is how much
uniform vec4 color0;         // each cloud: alpha is how bright it is
uniform vec4 color1;
uniform vec4 color2;
uniform vec4 color3;
uniform vec4 place0;         // where it lies, and how far it spreads: 1 is everywhere
uniform vec4 place1;
uniform vec4 place2;
uniform vec4 place3;

vec3 cloud(vec3 p, vec3 q, vec4 color, vec4 place, float number)
{
    if (color.a <= 0) return vec3(0);
    float near = mix(smoothstep(place.w * -1.6 + 0.9, 1.0, dot(p, place.xyz)), 1.0, place.w * place.w);
    return color.rgb * color.a * near * smoothstep(-0.3, 0.5, clouds(q + number * 7.3, 4) + (1 - place.w) * 0.3);
}

vec4 colorAt(vec3 p)
{
    vec3 q = p * 2.1 * scale + floor(seed) * 3;
    vec3 drift = vec3(clouds(q, 4), clouds(q + 7, 4), clouds(q + 19, 4));
    float smoke = 0.5 + 0.5 * clouds(q * 2.1 + drift * 2.6, 8);
    float crests = ridges(q * 1.9 + drift * 1.8 + 3, 6);
    float bright = smoke * smoke * mix(1.0, 0.3 + 1.9 * crests, threads);

    vec3 light = cloud(p, q, color0, place0, 0) + cloud(p, q, color1, place1, 1) + cloud(p, q, color2, place2, 2) + cloud(p, q, color3, place3, 3);
    // The thickest parts are nearly white.
    vec3 glow = light * bright;
    glow += light * light * bright * bright * 0.8;
    float cover = smoothstep(0.05, 0.4, clouds(q * 2.6 + drift * 2 + 31, 7)) * smoothstep(-0.2, 0.3, drift.x + drift.y) * dust.a;
    return vec4(mix(background.rgb + glow, dust.rgb, cover), 1);
}
