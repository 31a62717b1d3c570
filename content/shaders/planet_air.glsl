// The air beyond the edge of a planet, drawn on a ring around it.
#include "planet_light"

uniform mat4 toWorld;
uniform vec4 air;
uniform float reach;   // how far it goes, in shares of the radius

vec4 shade()
{
    vec3 center = toWorld[3].xyz, along = normalize(at);
    float radius = length(toWorld[0].xyz);
    vec3 nearest = along * dot(along, center) - center;
    float height = max(length(nearest) / radius - 1, 0) / reach;
    float sun = smoothstep(-0.35, 0.75, dot(normalize(nearest), toSun()));
    float amount = (exp(-height * 5.5) - exp(-5.5)) * sun * air.a;
    return vec4(film(linear(air.rgb) * sunlight() * 0.55) * amount, amount * 0.5);
}
