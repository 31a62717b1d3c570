#include "planet_light"

uniform sampler2D skin;
uniform vec4 air;      // alpha is how thick it is
uniform float relief;  // how much the height shows, at the planet's own scale
uniform float water;   // how much the lowest places shine
uniform float heat;    // how much they glow
uniform vec4 nightLight;   // cities; alpha is how many

#ifdef TIDES
// A sea that moves over the ground, and what it leaves behind.
uniform float lowWater;
uniform vec4 waterColor;
uniform vec4 shoreColor;
uniform float _water_height;
uniform float _overlay_max_height;
uniform vec4 _overlay_tint;

vec3 flood(vec4 ground, float level)
{
    float trace = smoothstep(0.0, 0.05, lowWater + _overlay_max_height - ground.a) * smoothstep(lowWater - 0.08, lowWater + 0.02, ground.a) * _overlay_tint.a;
    // Each wave has left a line.
    vec3 life = _overlay_tint.rgb * (0.25 + dot(ground.rgb, vec3(0.5))) * (0.85 + 0.15 * sin(ground.a * 170));
    vec3 land = mix(ground.rgb, life, trace);
    float deep = level - ground.a;
    vec3 sea = mix(shoreColor.rgb, waterColor.rgb, smoothstep(0.0, 0.14, deep));
    // Foam runs along the coast.
    float foam = smoothstep(0.018, 0.0, abs(deep - 0.006)) * 0.5;
    return mix(mix(land, sea, smoothstep(-0.004, 0.008, deep)), vec3(0.9, 0.97, 1), foam);
}
#endif

// Towns crowd together, with dark land between them.
float cities(vec3 p)
{
    vec3 q = p * 7;
    float crowd = sin(q.x * 1.3 + sin(q.y * 1.7)) * sin(q.y * 1.9 + sin(q.z * 1.1)) * sin(q.z * 1.6 + sin(q.x * 1.4));
    vec3 cell = floor(p * 190), off = fract(p * 190) - 0.5;
    vec3 dice = fract(sin(vec3(dot(cell, vec3(12.9898, 78.233, 37.719)), dot(cell, vec3(39.346, 11.135, 83.155)), dot(cell, vec3(73.156, 52.235, 9.151)))) * 43758.5453);
    float lit = smoothstep(1 - nightLight.a * 0.7, 1.0, dice.x * (0.35 + 1.6 * max(crowd, 0)));
    return lit * smoothstep(0.42, 0.05, length(off - (dice - 0.5) * 0.7)) * (0.6 + 3 * dice.y * dice.y);
}

vec4 shade()
{
    vec4 ground = texture(skin, uv);
    vec3 up = normalize(normal), away = normalize(at), facing = up;

    // Slopes from the places around in the texture, whose directions on the ground show in how both change from pixel to pixel.
    // Water has none.
#ifdef TIDES
    float level = lowWater + _water_height, wet = smoothstep(-0.004, 0.01, level - ground.a);
    ground.rgb = flood(ground, level);
#else
    float level = 0.2 * water, wet = smoothstep(0.2, 0.02, ground.a);
#endif
    float height = max(ground.a, level);
#if DETAIL > 0
    if (relief > 0)
    {
        vec3 right = dFdx(at), above = dFdy(at);
        vec2 uvRight = dFdx(uv), uvAbove = dFdy(uv);
        vec2 texel = 1.2 / vec2(textureSize(skin, 0)), apart = max(texel, abs(uvRight) + abs(uvAbove));
        vec2 slope = max(vec2(texture(skin, uv + vec2(apart.x, 0)).a, texture(skin, uv + vec2(0, apart.y)).a), level) - height;
        // How far one goes over the ground for each step in the texture.
        float area = uvRight.x * uvAbove.y - uvRight.y * uvAbove.x;
        vec3 along = (right * uvAbove.y - above * uvRight.y) / area, round = (above * uvRight.x - right * uvAbove.x) / area;
        facing = normalize(up - relief * (along * (slope.x / apart.x / dot(along, along)) + round * (slope.y / apart.y / dot(round, round))));
    }
#endif

    vec3 sun = toSun(), bright = sunlight();
    float day = dot(up, sun);
    float thick = air.a;
    vec3 surface = ground.rgb * ground.rgb, light = surface * gSunPlanetAmbient.rgb * gSunPlanetAmbient.rgb;
    if (day > -0.3)
    {
        // Air carries the light a little way into the night.
        float lit = max(dot(facing, sun) + thick * 0.12, 0) / (1 + thick * 0.12) * smoothstep(-0.12 * thick - 0.02, 0.18, day);
        vec3 dusk = mix(vec3(1), vec3(1.15, 0.72, 0.5), thick * smoothstep(0.45, 0.0, day));
        light += surface * bright * lit * dusk;
#if DETAIL > 0
        if (water > 0) light += bright * wet * water * pow(max(dot(up, normalize(sun - away)), 0), 320) * 0.5;
#endif
    }
    // Towards the rim the ground grows dimmer, and one looks through more air.
    float edge = 1 - max(dot(up, -away), 0), dark = 0.78 - 0.4 * edge * edge;
    light = mix(light * dark, air.rgb * air.rgb * bright * smoothstep(-0.25, 0.7, day) * 0.55, min(edge * edge * edge * thick, 0.8));
    if (heat > 0) light += surface * wet * heat * dark;
#if DETAIL > 0
    if (nightLight.a > 0 && day < 0.15) light += linear(nightLight.rgb) * cities(inside) * step(max(level, 0.2) + 0.001, height) * smoothstep(0.15, -0.1, day);
#endif
    return vec4(film(light), 1);
}
