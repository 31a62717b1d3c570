// The light of a lamp in the haze: narrow at the lamp, wide and weak at its end.
uniform vec4 tint;

vec4 shade()
{
    float across = max(1 - abs(uv.x * 2 - 1) / (0.12 + 0.88 * uv.y), 0);
    float light = across * across * (3 - 2 * across) * pow(1 - uv.y, 1.5) * smoothstep(0.0, 0.03, uv.y);
    return vec4(color.rgb * tint.rgb * light * color.a * tint.a, 0);
}
