// A disc or a creature of the toy. The vertices' alpha says how much of the paint shows.
uniform vec4 tint;
uniform float gloss;
uniform float freckles;

#include "toy"

float chance(vec2 p) { p = fract(p * vec2(0.1031, 0.1170)); p += dot(p, p.yx + 33.33); return fract((p.x + p.y) * p.x * 7.13); }

vec4 shade()
{
    vec3 k = mix(color.rgb, tint.rgb, color.a);
    if (freckles > 0 && color.a > 0.99)
    {
        vec2 spot = vec2(atan(inside.x, inside.z) * 2.2, inside.y * 5.5), cell = floor(spot);
        k = mix(k, tint.rgb * 0.55, smoothstep(0.24, 0.16, length(fract(spot) - 0.3 - 0.4 * vec2(chance(cell), chance(cell + 7)))) * step(0.45, chance(cell + 3)) * 0.6);
    }
    return vec4(film(toyLight(linear(k), normalize(normal), at + eye, normalize(at), gloss, 0.35 + 0.15 * freckles, 1, 0.85)), 1);
}
