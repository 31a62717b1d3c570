// A lane between two systems, with light that runs along it. Alpha is its length / 100.

vec4 shade()
{
    float span = color.a * 100, s = uv.x * span, v = abs(uv.y * 2 - 1);
    float ends = smoothstep(5, 13, s) * smoothstep(5, 13, span - s);
    float core = exp(-v * v * 60), halo = exp(-v * v * 7) * 0.22;
    float run = pow(0.5 + 0.5 * cos((s - time * 3) * 0.38), 18);
    vec3 hue = mix(color.rgb, vec3(0.6, 0.85, 1), 0.5);
    vec3 light = hue * (core * 0.42 + halo) + vec3(0.85, 0.95, 1) * run * (core * 0.9 + halo);
    return vec4(light * ends * smoothstep(330, 140, length(at)), 0);
}
