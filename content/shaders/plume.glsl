// The glow behind an engine: bright in its middle, gone at its end.
uniform vec4 tint;

vec4 shade()
{
    float middle = abs(dot(normalize(normal), normalize(at)));
    float left = 1 - uv.x;
    float flicker = 0.93 + 0.07 * sin(time * 31 + uv.x * 9);
    vec3 light = mix(tint.rgb, vec3(1), left * left * left * 0.8) * middle * left * sqrt(left) * tint.a * flicker * 1.4;
    return vec4(light, 0);
}
