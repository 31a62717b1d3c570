// The field that keeps the air in: all but unseen in the middle, alive along the edge.
uniform vec4 tint;

vec4 shade()
{
    vec2 p = abs(uv * 2 - 1);
    float edge = max(pow(p.x, 14.0), pow(p.y, 10.0));
    float wave = 0.75 + 0.25 * sin(uv.y * 160 + time * 2) * sin(uv.x * 13 - time);
    return vec4(tint.rgb * tint.a * (0.035 * wave + edge * 0.5), 0);
}
