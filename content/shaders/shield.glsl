// A shield that nothing strikes: its rim, and all of it while it comes up or goes down.
uniform vec4 tint;
uniform float fill;

vec4 shade()
{
    float edge = 1 - abs(dot(normalize(normal), normalize(at)));
    return vec4(tint.rgb * (edge * edge * edge * 0.16 + max(fill, 0) * (0.1 + edge * 0.5)), 0);
}
