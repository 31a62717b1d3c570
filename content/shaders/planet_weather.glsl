#include "planet_light"

uniform sampler2D skin;
uniform vec4 tint;

vec4 shade()
{
    float cover = texture(skin, uv).a * 0.92 * tint.a;
    vec3 up = normalize(normal);
    float day = dot(up, toSun());
    vec3 dusk = mix(vec3(1), vec3(1.15, 0.7, 0.5), smoothstep(0.4, 0.0, day));
    return vec4(film(linear(tint.rgb) * (sunlight() * dusk * smoothstep(-0.1, 0.9, day) + linear(gSunPlanetAmbient.rgb))), 1) * cover;
}
