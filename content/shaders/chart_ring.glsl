// A mark on the chart. Alpha tells which: a star's quiet ring, the ship's shadow, the chosen place.

float band(float r, float at, float width)
{
    float soft = fwidth(r) * 0.9;
    return smoothstep(width + soft, width, abs(r - at));
}

vec4 shade()
{
    vec2 p = uv * 2 - 1;
    float r = length(p), turn = atan(p.y, p.x) / 6.2832, kind = color.a * 4;
    vec3 hue = color.rgb;
    if (kind < 0.5)
    {
        float gaps = smoothstep(0.02, 0.03, abs(fract(turn * 3 + time * 0.02) - 0.5) - 0.06);
        return vec4(hue * (band(r, 0.94, 0.012) * gaps * 0.9 + band(r, 0.82, 0.006) * 0.35), 0);
    }
    if (kind < 1.5)
    {
        float wave = fract(time * 0.35);
        float light = band(r, 0.5, 0.02) * 0.9 + exp(-r * r * 9) * 0.35 + band(r, 0.5 + wave * 0.45, 0.012) * (1 - wave) * 0.8;
        return vec4(hue * light, 0);
    }
    float gaps = smoothstep(0.0, 0.02, abs(fract(turn * 4 + time * 0.06) - 0.5) - 0.14);
    float wave = fract(time * 0.4);
    float light = band(r, 0.8, 0.022) * gaps + band(r, 0.62, 0.012) * 0.6 + exp(-r * r * 5) * 0.3 + band(r, 0.95 - wave * 0.33, 0.01) * wave * 0.5;
    return vec4(hue * light, 0);
}
