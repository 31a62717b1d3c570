#include "planet_light"

uniform sampler2D skin;
uniform vec4 air;      // alpha is how thick it is
uniform float relief;  // how much the height shows, at the planet's own scale
uniform float water;   // how much the lowest places shine
uniform float heat;    // how much they glow
uniform vec4 nightLight;   // cities; alpha is how many

// Towns crowd together, with dark land between them.
float cities(vec3 p)
{
    vec3 q = p * 7;
    float crowd = sin(q.x * 1.3 + sin(q.y * 1.7)) * sin(q.y * 1.9 + sin(q.z * 1.1)) * sin(q.z * 1.6 + sin(q.x * 1.4));
    vec3 cell = floor(p * 150), off = fract(p * 150) - 0.5;
    float dice = fract(sin(dot(cell, vec3(12.9898, 78.233, 37.719))) * 43758.5453);
    return smoothstep(1 - nightLight.a * 0.8, 1.0, dice * (0.55 + crowd)) * smoothstep(0.5, 0.1, length(off)) * 2.5;
}

vec4 shade()
{
    vec4 ground = texture(skin, uv);
    vec3 up = normalize(normal), away = normalize(at);

    // Slopes from how the height changes from pixel to pixel. Water has none.
    float height = max(ground.a, 0.2 * water);
    vec3 right = dFdx(at), above = dFdy(at);
    vec3 r1 = cross(above, up), r2 = cross(up, right);
    float area = dot(right, r1);
    vec3 facing = normalize(abs(area) * up - relief * sign(area) * (dFdx(height) * r1 + dFdy(height) * r2));

    vec3 sun = toSun(), bright = sunlight();
    float day = dot(up, sun);
    float thick = air.a;
    // Air carries the light a little way into the night.
    float lit = max(dot(facing, sun) + thick * 0.12, 0) / (1 + thick * 0.12) * smoothstep(-0.12 * thick - 0.02, 0.18, day);
    vec3 dusk = mix(vec3(1), vec3(1.15, 0.72, 0.5), thick * smoothstep(0.45, 0.0, day));
    vec3 surface = linear(ground.rgb);
    vec3 light = surface * (bright * lit * dusk + linear(gSunPlanetAmbient.rgb));

    float low = smoothstep(0.2, 0.02, ground.a);
    vec3 middle = normalize(sun - away);
    light += bright * low * water * pow(max(dot(up, middle), 0), 90) * 0.7;
    light += surface * low * heat;
    if (nightLight.a > 0 && day < 0.15) light += linear(nightLight.rgb) * cities(inside) * step(0.201, height) * smoothstep(0.15, -0.1, day);

    // Towards the rim the ground grows dimmer, and one looks through more air.
    float edge = 1 - max(dot(up, -away), 0);
    light *= 0.78 - 0.4 * edge * edge;
    float haze = edge * edge * edge * thick;
    light = mix(light, linear(air.rgb) * bright * smoothstep(-0.25, 0.7, day) * 0.55, clamp(haze, 0, 0.8));
    return vec4(film(light), 1);
}
