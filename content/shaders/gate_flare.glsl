// A flare across a gate, while somebody steps through.
uniform vec2 size;
uniform vec4 tint;
uniform float seconds;

void main()
{
    vec2 p = uv * 2 - 1;
    float light = exp(-abs(p.y) * 90) * exp(-abs(p.x) * 2.2) + 0.35 * exp(-abs(p.y) * 22) * exp(-abs(p.x) * 3.2) + exp(-dot(p, p) * 9) * 0.9;
    light *= smoothstep(1.0, 0.72, max(abs(p.x), abs(p.y)));
    result = vec4(mix(tint.rgb, vec3(1), clamp(light * 0.55, 0, 0.85)) * light, 0);
}
