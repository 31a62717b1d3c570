// The clouds of all regions, seen from above: colour, and in alpha how high they stand.
void main()
{
    vec2 p = (uv * 2 - 1) * reach;
    vec3 q = vec3(p * 0.021, 3.7);
    vec2 drift = vec2(clouds(q, 5), clouds(q + 17, 5));
    vec3 ruled = ruler(p + drift * 26);
    float smoke = 0.5 + 0.5 * clouds(q * 2.6 + vec3(drift * 2.4, 0), 8);
    float threads = ridges(q * 1.7 + vec3(drift * 1.9, 1), 7);
    float inside = smoothstep(-0.16, 0.3, ruled.x);
    float height = inside * (0.15 + 0.85 * smoke) * (0.45 + 0.95 * threads);

    // Each star lights the gas around it.
    float lit = 0;
    for (int i = 0; i < count; i++)
    {
        vec2 d = (p - homes[i].xy) / 15;
        lit += 1 / (1 + dot(d, d));
    }
    height += inside * min(lit, 1) * (0.1 + 0.5 * smoke * threads);
    vec3 hue = hues[int(ruled.z)];
    vec3 light = hue * (0.35 + 0.75 * threads + 0.9 * lit * smoke);
    light = mix(light, vec3(1), clamp(lit * threads * 0.35, 0, 0.5));
    result = vec4(light * 0.75, clamp(height, 0, 1));
}
