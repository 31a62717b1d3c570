// Dust and ice around a planet, with its shadow on them.
#include "planet_light"

uniform mat4 toWorld;
uniform vec4 color0;   // from the inner edge to the outer one
uniform vec4 color1;
uniform vec4 color2;
uniform vec4 color3;
uniform float seed;

float wave(float x) { return 0.5 + 0.5 * sin(x); }

vec4 shade()
{
    float r = uv.x;
    vec4 tint = r < 0.333 ? mix(color0, color1, r * 3) : r < 0.667 ? mix(color1, color2, r * 3 - 1) : mix(color2, color3, r * 3 - 2);
    float bands = wave(r * 23 + seed) * 0.5 + wave(r * 61 + seed * 2 + 3 * wave(r * 9)) * 0.3 + wave(r * 171 + seed) * 0.2;
    float gap = smoothstep(0.012, 0.03, abs(r - 0.62)) * (0.4 + 0.6 * smoothstep(0.2, 0.3, r));
    float amount = smoothstep(0.0, 0.06, r) * smoothstep(1.0, 0.85, r) * gap * (0.25 + 0.75 * bands) * tint.a;

    vec3 outward = at - toWorld[3].xyz;
    float radius = length(toWorld[0].xyz);
    float along = dot(outward, toSun());
    float aside = length(outward - toSun() * along) / radius;
    float sun = along > 0 ? 1 : smoothstep(0.97, 1.03, aside);
    return vec4(film(linear(tint.rgb) * (sunlight() * sun * 0.8 + linear(gSunPlanetAmbient.rgb) * 0.4)), 1) * amount;
}
