// The borders of the regions and a fine raster of points, flat on the chart.
vec4 shade()
{
    vec2 p = inside.xy;
    vec3 ruled = ruler(p);
    vec3 hue = hues[int(ruled.z)];
    float far = smoothstep(330, 150, length(at));
    float step = max(fwidth(ruled.x), 1e-5);
    float edge = smoothstep(0, step, ruled.x) * (1 - smoothstep(step * 1.5, step * 2.5, ruled.x));
    float glow = ruled.x > 0 ? exp(-ruled.x * 14) * 0.26 : 0;

    vec2 cell = (fract(p / 9) - 0.5) * 9;
    float size = fwidth(p.x) * 0.8;
    float dot = smoothstep(0.16 + size, 0.16, length(cell)) * 0.3 * smoothstep(260, 110, length(at));

    // Hatching over what is in dispute.
    float quarrel = 0;
    for (int i = 0; i < contestedCount; i++) quarrel = max(quarrel, smoothstep(27, 12, length(p - contested[i])));
    float stripe = (p.x + p.y) / 3.2, soft = fwidth(stripe);
    float hatch = smoothstep(0.16 + soft, 0.16, abs(fract(stripe - time * 0.06) - 0.5)) * quarrel * 0.2;

    vec3 light = vec3(1, 0.45, 0.36) * hatch + (hue * 0.85 + 0.15) * edge * 0.42 + hue * glow + vec3(0.55, 0.8, 1) * dot;
    return vec4(light * far, 0);
}
