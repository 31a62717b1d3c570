// Somebody who steps out of a light: first all white, then in colour with that light on the edges.
uniform float white;
uniform vec4 rim;

float open(vec2 to, float level) { return 1 - textureLod(pages, vec3(uv + to / vec2(textureSize(pages, 0).xy), page), level).a; }

vec4 shade(vec4 color)
{
    float near = 0, wide = 0;
    for (int i = 0; i < 8; i++)
    {
        float turn = i * 0.7854;
        vec2 way = vec2(cos(turn), sin(turn));
        near += open(way * 5, 0);
        wide += open(way * 14, 1) + open(way * 30, 2);
    }
    near = smoothstep(0.05, 0.62, near / 8);
    wide = smoothstep(0.0, 0.75, wide / 16);
    vec3 body = color.rgb * mix(vec3(0.80, 0.80, 0.92), vec3(1.12, 1.06, 0.96), wide);
    body += rim.rgb * color.a * (near * 0.55 + wide * wide * 0.38);
    // What is nothing but light has no hard edge.
    float soft = 1 - white * clamp(near * 0.45 + wide * 0.75, 0, 0.9);
    return vec4(mix(body, vec3(1.0, 0.985, 0.95) * color.a, white), color.a) * soft;
}
