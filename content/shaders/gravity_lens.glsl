// Draws the sky towards a ring and winds it up, the more the nearer it is.
uniform float strength;

vec4 shade()
{
    float far = length(inside.xy);
    // Which way is outward in the picture.
    vec2 outward = vec2(dFdx(far), dFdy(far));
    outward /= max(length(outward), 1e-6);
    float pull = exp((1 - far) * 1.7) * smoothstep(2.7, 1.9, far) * smoothstep(1.0, 1.12, far);
    float turn = 0.9 + 0.25 * sin(atan(inside.y, inside.x) * 5 + time * 0.6 - far * 4);
    vec2 push = (outward * turn + vec2(-outward.y, outward.x) * 0.6) * pull;
    return vec4((0.5 + 0.5 * clamp(push, -1, 1)) * strength, strength, strength);
}
