// The light that fills a gate, and the rays that reach out of it.
uniform vec2 size;
uniform vec4 tint;
uniform float seconds;

void main()
{
    // The gate has half the size of the picture.
    vec2 p = uv * 2 - 1;
    float far = length(p) / 0.5, turn = atan(p.y, p.x);
    float inside = smoothstep(1.0, 0.97, far);
    float mist = 0.5 + 0.25 * sin(turn * 3 + seconds * 0.2 + far * 5) + 0.25 * sin(turn * 7 - seconds * 0.13 - far * 9);
    float heart = exp(-far * far * 2.6), ring = exp(-abs(far - 0.99) * 30) + 0.35 * exp(-abs(far - 1.0) * 9);
    float ray = pow(0.5 + 0.5 * sin(turn * 9 + 1.7 * sin(turn * 4 + seconds * 0.05) + seconds * 0.04), 3.0) * 0.6 + pow(0.5 + 0.5 * sin(turn * 23 - seconds * 0.06), 5.0) * 0.4;
    float light = inside * (0.16 + 0.10 * mist) + heart * 0.75 + ring * 0.55 + exp(-far * 1.25) * ray * 0.65 * smoothstep(0.25, 1.0, far);
    light *= smoothstep(1.0, 0.72, max(abs(p.x), abs(p.y)));
    result = vec4(mix(tint.rgb, vec3(1), clamp(light * 0.55 - 0.15, 0, 0.85)) * light, 0);
}
