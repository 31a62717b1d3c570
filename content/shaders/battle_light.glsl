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
        if (told.x > 1.5) away = abs(away - 0.85) * 9;
        float glow = max(1 - away * away, 0);
        glow *= glow;
        float heart = glow * glow * glow;
        return vec4((color.rgb * (0.35 * glow + 0.5 * heart) + vec3(heart * heart)) * color.a, 0);
    }
    float cloud = texture(torn, p * 0.17 + told.y * vec2(0.37, 0.23)).r;
    float body = clamp((1 - away) * 1.5 - cloud * 0.9 * away - (1 - color.a) * cloud, 0, 1) * step(away, 1);
    if (told.x > 3.5) return vec4(color.rgb, 1) * body * color.a;
    return vec4(mix(color.rgb, vec3(1, 0.92, 0.75), body * body * 0.8) * body * cloud * 2 * color.a, 0);
}
