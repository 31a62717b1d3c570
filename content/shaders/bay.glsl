// Walls and roof of the shuttle bay, lit by two rows of lamps, the ring round the pad, and what comes in through the gate.
uniform sampler2D plating;
uniform vec4 ring;           // colour of the pad's ring; alpha is how bright it is

#include "bay_light"

vec4 shade()
{
    vec3 place = at + eye;
    vec3 up = normalize(normal);
    // Below the floor lies its reflection.
    if (place.y < 0) { place.y = -place.y; up.y = -up.y; }
    vec4 plate = texture(plating, uv);
    vec3 surface = linear(color.rgb) * (0.7 + plate.r * 0.6);
    vec3 light = surface * lamps(place, up, ring);
    return vec4(film(haze(light, length(at))), 1);
}
