#include "figure_edges"
// A figure before a low sun, whose light catches its edges.
uniform vec4 rim;

vec4 shade(vec4 color)
{
    vec2 sky = edges(8, 18, 36);
    float near = smoothstep(0.0, 0.62, sky.x), wide = smoothstep(0.0, 0.75, sky.y);
    float low = smoothstep(420, -60, at.y);
    vec3 body = color.rgb * mix(vec3(1.10, 1.08, 1.12), vec3(1.12, 1.04, 0.94), wide);
    return vec4(body + rim.rgb * color.a * (near * (0.10 + 0.25 * low) + wide * wide * 0.30), color.a);
}
