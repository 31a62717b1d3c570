#include "planet_light"

vec4 shade()
{
    vec3 up = normalize(normal);
    vec3 surface = linear(color.rgb);
    float edge = 1 - max(dot(up, -normalize(at)), 0);
    return vec4(film(surface * (sunlight() * max(dot(up, toSun()), 0) + ambientColor + sunlight() * edge * edge * edge * 0.15)), 1);
}
