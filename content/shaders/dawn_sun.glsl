#include "dawn_horizon"
// The light of a great find: the sun comes up behind the planet, in the colour of the rarity. Its alpha is how far it has risen.

float dice(float x) { return fract(sin(x * 127.1) * 43758.5453); }
float wave(float x) { float i = floor(x), t = x - i; t = t * t * (3 - 2 * t); return mix(dice(i), dice(i + 1), t); }

void main()
{
    vec2 d = at - vec2(0, horizon(0) + 30 - (1 - tint.a) * 130);
    float far = length(d), angle = atan(d.x, d.y);
    float height = max(at.y - horizon(at.x), 0);

    float heart = exp(-far / 120), halo = exp(-far / 330) * 0.62;
    float air = exp(-height / 26) * exp(-abs(d.x) / 430);

    // Two fans of soft rays turn against each other.
    float a = wave(angle * 6 + seconds * 0.05 + 40), b = wave(angle * 15 - seconds * 0.07 + 91);
    float rays = a * a * (0.35 + 0.65 * b) * exp(-far / 620) * smoothstep(40, 260, far) * (1 - 0.45 * smoothstep(260, 620, d.x));

    // A thin ring, as light makes in a lens.
    float ring = exp(-pow((far - 500) / 2.6, 2)) * 0.4 + exp(-pow((far - 500) / 24, 2)) * 0.09;
    ring *= smoothstep(0.75, -0.1, angle) * smoothstep(-1.02, -0.42, angle);

    float amount = halo * 0.9 + rays * 0.8 + ring + air * 0.5;
    // From the night through rose to the colour of the rarity, and white in the heart.
    vec3 night = vec3(0.20, 0.20, 0.62), rose = mix(tint.rgb, vec3(0.86, 0.30, 0.42), 0.62), hot = mix(tint.rgb, vec3(1, 0.97, 0.9), 0.75);
    vec3 hue = mix(mix(night, rose, smoothstep(0.04, 0.30, amount)), tint.rgb, smoothstep(0.22, 0.62, amount));
    vec3 light = hue * amount + hot * (heart * 0.9 + air * 0.35);
    result = vec4(light, clamp(amount * 0.8 + heart, 0, 1)) * tint.a;
}
