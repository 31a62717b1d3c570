// Bare stone, from pebbles to mountains.
#include "planet_light"

uniform float grain;   // how fine it is, for each unit

vec3 bumps(vec3 p) { return sin(p * 5 + 2 * sin(p.yzx * 3.7)) * 0.5 + sin(p.zxy * 13 + 3 * sin(p * 7)) * 0.35 + sin(p.yzx * 31 + 2 * sin(p.zxy * 17)) * 0.2; }

vec4 shade()
{
    vec3 up = normalize(normal);
    vec3 rough = bumps(inside * grain);
    vec3 facing = normalize(up + rough * 0.35);
    vec3 surface = linear(color.rgb) * (0.85 + 0.3 * rough.x);
    vec3 sun = toSun();
    float lit = max(dot(facing, sun), 0) * smoothstep(-0.1, 0.3, dot(up, sun)) * smoothstep(0.1, 0.75, color.a);
    float edge = 1 - max(dot(up, -normalize(at)), 0);
    return vec4(film(surface * (sunlight() * lit + ambientColor * color.a) + surface * sunlight() * edge * edge * edge * 0.3), 1);
}
