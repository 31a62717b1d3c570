// The light on and around a node: a pool of glow, a sharp ring and, when "turn" is set, marks that run round it.
uniform vec4 tint;
uniform float ring;
uniform float turn;

vec4 shade()
{
    vec2 p = uv * 2 - 1;
    float r = length(p), soft = fwidth(r) * 1.2;
    float pool = pow(max(1 - r, 0), 2.4) * 0.75;
    float line = smoothstep(soft + 0.012, 0.012, abs(r - 0.52));
    float angle = atan(p.y, p.x) / 6.2831853;
    float marks = smoothstep(soft + 0.028, 0.028, abs(r - 0.66)) * smoothstep(0.42, 0.5, abs(fract(angle * 12 + time * turn) - 0.5) * 1.0 + 0.22);
    vec3 light = tint.rgb * (pool + line * ring + marks * min(turn * 10, 1.0)) * tint.a;
    return vec4(light, 0);
}
