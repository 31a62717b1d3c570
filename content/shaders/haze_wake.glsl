// The hot gas behind an engine: waves that run away from it, and fade towards the end and the edge.
uniform float strength;

vec4 shade()
{
    float middle = abs(dot(normalize(normal), normalize(at)));
    float soft = smoothstep(0.05, 0.8, middle) * smoothstep(0.0, 0.3, uv.x) * (1 - uv.x) * strength;
    vec3 p = inside * 24;
    vec2 push = vec2(sin(p.z + time * 17 + sin(p.x * 1.3 + p.y + time * 5) * 1.5), sin(p.z * 0.8 + time * 14 + sin(p.y * 1.4 - time * 4) * 1.5));
    return vec4((0.5 + 0.5 * push) * soft, soft, soft);
}
