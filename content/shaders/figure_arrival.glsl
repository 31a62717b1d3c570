#include "figure_edges"
// Somebody who steps out of a light: first all white, then in colour with that light on the edges.
uniform float white;
uniform vec4 rim;

vec4 shade(vec4 color)
{
    vec2 sky = edges(5, 14, 30);
    float near = smoothstep(0.05, 0.62, sky.x), wide = smoothstep(0.0, 0.75, sky.y);
    vec3 body = color.rgb * mix(vec3(0.80, 0.80, 0.92), vec3(1.12, 1.06, 0.96), wide);
    body += rim.rgb * color.a * (near * 0.55 + wide * wide * 0.38);
    // What is nothing but light has no hard edge.
    float soft = 1 - white * clamp(near * 0.45 + wide * 0.75, 0, 0.9);
    return vec4(mix(body, vec3(1.0, 0.985, 0.95) * color.a, white), color.a) * soft;
}
