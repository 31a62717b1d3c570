// The place where a shield was struck lies at +Z: there, cells light up and rings run out.
uniform vec4 tint;
uniform float strength;    // what is left, of 1
uniform float power;       // how bright it was

// How near the border of a six-sided cell is, from 0 in its middle to 1.
float cell(vec2 p)
{
    const vec2 s = vec2(1, 1.7320508);
    vec2 a = mod(p, s) - s * 0.5, b = mod(p - s * 0.5, s) - s * 0.5;
    vec2 g = abs(dot(a, a) < dot(b, b) ? a : b);
    return max(dot(g, s * 0.5), g.x) * 2;
}

vec4 shade()
{
    float away = length(inside - vec3(0, 0, 1));
    float border = clamp((cell(inside.xy * 13) - 0.8) * 6, 0, 1);
    float run = (away - 0.15 - (1 - strength)) * 9;
    float ring = max(1 - run * run * 0.3, 0);
    float near = max(1 - away * 0.95, 0);
    near *= near;
    float light = (near * (0.35 + border * 1.3) + ring * near * (0.3 + border) + near * near * near * near * 1.2) * strength * power;
    return vec4(mix(tint.rgb, vec3(1), clamp(light * 0.45 - 0.2, 0, 0.85)) * light, 0);
}
