// A path between two nodes. "flow" lets pulses run along it; "dash" parts it.
uniform vec4 tint;
uniform float flow;
uniform float dash;
uniform float span;

vec4 shade()
{
    float across = abs(uv.y * 2 - 1);
    float heart = smoothstep(0.26, 0.12, across);
    float halo = pow(1 - across, 3.0) * 0.45;
    float at = uv.x * span;
    float part = dash > 0 ? smoothstep(0.30, 0.24, abs(fract(at * 1.6) - 0.5)) : 1.0;
    float pulse = flow > 0 ? pow(fract(at * 0.42 - time * flow), 5.0) : 0.0;
    vec3 light = tint.rgb * (heart * part * (0.55 + pulse * 1.6) + halo * (0.35 + pulse * 1.5)) + vec3(1) * heart * pulse * 0.35;
    return vec4(light * tint.a, 0);
}
