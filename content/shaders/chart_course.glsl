// The way that the ship is about to take: arrows that run along a bright line.
uniform float drawn;   // how far it has been drawn, from 0 to 1

vec4 shade()
{
    float s = (color.a + uv.x / 64) , v = abs(uv.y * 2 - 1);
    float core = exp(-v * v * 90), halo = exp(-v * v * 6);
    float arrow = fract(s * 13 + v * 0.42 - time * 0.7);
    float head = smoothstep(0.0, 0.06, arrow) * smoothstep(0.3, 0.2, arrow) * smoothstep(0.62, 0.5, v);
    float ends = smoothstep(0, 0.06, s) * smoothstep(1, 0.97, s) * smoothstep(drawn, drawn - 0.03, s - 0.03);
    vec3 gold = vec3(1, 0.8, 0.36);
    vec3 light = gold * (core * 0.55 + halo * 0.2) + vec3(1, 0.84, 0.46) * head * 0.95;
    return vec4(light * ends, head * ends * 0.5);
}
