// A star that cannot be reached yet.

vec4 shade()
{
    float r = length(uv * 2 - 1);
    float glow = exp(-r * r * 60) * 1.3 + exp(-r * 6) * 0.3 * smoothstep(1, 0.5, r);
    return vec4(color.rgb * glow, 0);
}
