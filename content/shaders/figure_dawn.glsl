// A figure before a low sun, whose light catches its edges.
uniform vec4 rim;

float open(vec2 to, float level) { return 1 - textureLod(pages, vec3(uv + to / vec2(textureSize(pages, 0).xy), page), level).a; }

vec4 shade(vec4 color)
{
    // How much of the neighbourhood is sky.
    float near = 0, wide = 0;
    for (int i = 0; i < 8; i++)
    {
        float turn = i * 0.7854;
        vec2 way = vec2(cos(turn), sin(turn));
        near += open(way * 8, 0);
        wide += open(way * 18, 1) + open(way * 36, 2);
    }
    near = smoothstep(0.0, 0.62, near / 8);
    wide = smoothstep(0.0, 0.75, wide / 16);
    float low = smoothstep(420, -60, at.y);
    vec3 body = color.rgb * mix(vec3(1.10, 1.08, 1.12), vec3(1.12, 1.04, 0.94), wide);
    return vec4(body + rim.rgb * color.a * (near * (0.10 + 0.25 * low) + wide * wide * 0.30), color.a);
}
