// Dust and ice around a planet, with its shadow on them.
uniform mat4 toWorld;
uniform vec4 tint;
uniform float seed;

float wave(float x) { return 0.5 + 0.5 * sin(x); }

vec4 shade()
{
    float r = uv.x;
    float bands = wave(r * 23 + seed) * 0.5 + wave(r * 61 + seed * 2 + 3 * wave(r * 9)) * 0.3 + wave(r * 171 + seed) * 0.2;
    float gap = smoothstep(0.012, 0.03, abs(r - 0.62)) * (0.4 + 0.6 * smoothstep(0.2, 0.3, r));
    float amount = smoothstep(0.0, 0.06, r) * smoothstep(1.0, 0.85, r) * gap * (0.25 + 0.75 * bands) * tint.a;

    vec3 outward = at - toWorld[3].xyz;
    float radius = length(toWorld[0].xyz);
    float along = dot(outward, sunDirection);
    float aside = length(outward - sunDirection * along) / radius;
    float sun = along > 0 ? 1 : smoothstep(0.97, 1.03, aside);
    return vec4(film(linear(tint.rgb) * (sunColor * sun * 0.8 + ambientColor * 0.4)), 1) * amount;
}
