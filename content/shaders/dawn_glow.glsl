#include "dawn_horizon"
// The air along the edge of the planet, where the sun is coming up.

void main()
{
    float height = at.y - horizon(at.x), side = abs(at.x);
    float air = exp(-max(height, 0) / 80) * 0.42 + exp(-max(height, 0) / 24) * 0.3 + exp(-max(height, 0) / 6) * 0.4;
    float ground = exp(min(height, 0) / 60) * 0.36 + exp(min(height, 0) / 18) * 0.2 + exp(min(height, 0) / 5) * 0.5;
    float amount = (height > 0 ? air : ground) * (exp(-side / 340) + 0.2 * exp(-side / 800));
    vec3 light = mix(tint.rgb * vec3(1, 0.62, 0.42), vec3(1, 0.95, 0.84), clamp(amount * 1.1, 0, 1)) * amount;
    if (height < 0) light += tint.rgb * vec3(0.42, 0.17, 0.26) * exp(height / 70 - side / 420) * 0.55;
    result = vec4(light, amount * 0.55);
}
