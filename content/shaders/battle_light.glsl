// The light of a battle. U says in whole pairs what a piece is, V how a cloud is torn; what is left of both is the place in it.
uniform sampler2D torn;

vec4 shade()
{
    vec2 told = floor(uv / 2 + 0.25);
    vec2 p = (uv - told * 2) * 2 - 1;
    // A ray has no beginning and no end.
    if (told.x < 0.5) p.x = 0;
    float away = length(p);
    if (told.x < 2.5)
    {
        // A wave of light is sharp ahead and soft behind.
        if (told.x > 1.5) away = away > 0.85 ? (away - 0.85) * 9 : (0.85 - away) * 3;
        float glow = max(1 - away * away, 0);
        glow *= glow;
        float heart = glow * glow * glow;
        heart *= heart;
        return vec4((color.rgb * (0.32 * glow * glow + 0.6 * heart) + vec3(heart * heart) * 0.9) * color.a, 0);
    }
    float cloud = texture(torn, p * 0.21 + told.y * vec2(0.37, 0.23)).r;
    float body = clamp((1.05 - away) * 1.9 - cloud * 1.1 - (1 - color.a) * 0.5, 0, 1);
    if (told.x > 3.5) return vec4(color.rgb * (0.6 + cloud), 1) * body * color.a;
    // Hot inside, dark where it tears.
    vec3 fire = mix(color.rgb * vec3(0.75, 0.35, 0.2), color.rgb, body) + vec3(1, 0.8, 0.5) * body * body * 0.7;
    return vec4(fire, 0.55) * body * color.a;
}
