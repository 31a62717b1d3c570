// Hot gas before the camera: waves that rise and cross, and fade towards the edge.
uniform float strength;

vec4 shade()
{
    vec2 p = uv * 2 - 1;
    float soft = smoothstep(1.0, 0.2, length(p)) * strength;
    float far = length(p);
    vec2 push = vec2(sin(far * 21 - time * 7 + sin(p.y * 9 + time * 2.3) * 1.6), sin(far * 17 - time * 6 + sin(p.x * 11 - time * 1.9) * 1.6));
    return vec4((0.5 + 0.5 * push) * soft, soft, soft);
}
