// The ground of a planet, or the clouds of one that has none: KIND is one of the functions below. Alpha is the height, from 0 to 1.
#include "noise"

#include "wrapped"

uniform float seed;
uniform sampler2D gradient;
uniform vec4 overlay;        // alpha is how much there is of it
uniform float waterHeight;
uniform vec4 waterColor;
uniform vec4 shoreColor;
uniform float turbulence;
uniform float bandCount;

vec3 ramp(float x) { return textureLod(gradient, vec2(clamp(x, 0.004, 0.996), 0.5), 0).rgb; }

vec4 rock(vec3 p)
{
    p += floor(seed) * 5;
    float land = clouds(p * 1.6 + clouds(p * 2.3, 3) * 0.5, 7);
    float dents = craters(p * 3.1, 5);
    float height = 0.5 + land * 0.5 + dents * 0.16;
    vec3 color = ramp(clamp(0.5 + land * 0.9 + noise(p * 9) * 0.15, 0, 1)) * (0.9 + dents * 0.32);
    color = mix(color, overlay.rgb, smoothstep(0.05, 0.5, clouds(p * 1.1 + 31, 4)) * overlay.a);
    return vec4(color, height);
}

vec4 gas(vec3 p)
{
    // Bands flow round the planet and tear at their edges.
    vec3 swirl = vec3(clouds(p * vec3(2, 5, 2), 4), clouds(p * vec3(2, 5, 2) + 9, 4), clouds(p * vec3(2, 5, 2) + 23, 4));
    float y = (p.y + (swirl.x * 0.045 + clouds(p * vec3(5, 14, 5) + swirl * 0.7, 5) * 0.03) * turbulence) * bandCount;
    float bands = 0.5 + 0.34 * noise(vec3(seed, y * 6.5, 0.5)) * 2 + 0.22 * noise(vec3(seed + 4, y * 19, 0.5));
    float threads = clouds(vec3(p.x * 3, y * 34, p.z * 3) + swirl * 1.4, 5);
    vec3 color = ramp(clamp(bands + threads * 0.16, 0, 1));
    color = mix(color, overlay.rgb, smoothstep(0.28, 0.75, noise(vec3(seed + 8, y * 8.5, 0.5)) + threads * 0.4) * overlay.a);

    // One great storm and a few small ones, in eyes that draw the bands after them.
    for (int i = 0; i < min(5, int(most)); i++)
    {
        vec3 eye = normalize((chance(vec3(floor(seed * 3) + i * 7, 5, i)).xyz - 0.5) * vec3(1, 0.55, 1));
        vec3 way = (p - eye) * vec3(1, 2.1, 1);
        float size = i == 0 ? 0.24 : 0.045;
        float inside = smoothstep(1.0, 0.35, length(way) / size + swirl.y * 0.25);
        float coil = i == 0 ? 0.5 + 0.5 * sin(length(way) / size * 11 + swirl.z * 6 + threads * 4) : 0.9;
        color = mix(color, mix(overlay.rgb, ramp(1), coil * 0.45), inside * overlay.a);
    }
    return vec4(color, 0.5 + threads * 0.25 + bands * 0.15);
}

vec4 ice(vec3 p)
{
    p += floor(seed) * 5;
    float land = clouds(p * 1.7 + 3, 6);
    float cracks = pow(ridges(p * 2.1 + clouds(p * 3.0, 3) * 0.35, 5), 3.0);
    float dents = craters(p * 4.3, 3);
    vec3 color = ramp(clamp(0.55 + land * 0.8, 0, 1));
    color = mix(color, overlay.rgb, smoothstep(0.25, 0.8, cracks) * overlay.a);
    return vec4(color * (0.96 + dents * 0.22), 0.5 + land * 0.28 - cracks * 0.25 + dents * 0.08);
}

vec4 ocean(vec3 direction)
{
    vec3 p = direction + floor(seed) * 5;
    float land = clouds(p * 1.35 + clouds(p * 1.9 + 5, 4) * 0.55, 8) - waterHeight + 0.4;
    float hills = ridges(p * 4.0, 5);
    float coast = smoothstep(0.0, 0.012, land);
    vec3 sea = mix(waterColor.rgb, shoreColor.rgb, smoothstep(-0.14, 0.0, land));
    float cold = smoothstep(0.72, 0.86, abs(direction.y) + land * 0.25 + hills * 0.06);
    float dry = smoothstep(-0.15, 0.3, clouds(p * 2.2 + 41, 4) + 0.35 - abs(abs(direction.y) - 0.3));
    vec3 ground = ramp(land * 1.6 + hills * 0.2) * (0.78 + hills * 0.4);
    ground = mix(ground, overlay.rgb * (0.78 + hills * 0.4), dry * overlay.a);
    vec3 color = mix(mix(sea, ground, coast), vec3(0.9, 0.94, 0.97), cold);
    // What is flat and low is water, and shines.
    float shore = smoothstep(-0.06, 0.0, land) * 0.2;
    return vec4(color, mix(shore, 0.2 + clamp(land, 0, 1) * 0.6 + hills * 0.1 * smoothstep(0.0, 0.1, land), max(coast, cold)));
}

// Land without any water; how high it lies is told in even steps, for seas that move over it.
vec4 seabed(vec3 direction)
{
    vec3 p = direction + floor(seed) * 5;
    float land = clouds(p * 1.35 + clouds(p * 1.9 + 5, 4) * 0.55, 8);
    float hills = ridges(p * 4.0, 5);
    vec3 ground = ramp(0.5 + land * 0.9 + (hills - 0.4) * 0.2) * (0.78 + hills * 0.4);
    float dry = smoothstep(-0.15, 0.3, clouds(p * 2.2 + 41, 4) + 0.35 - abs(abs(direction.y) - 0.3));
    return vec4(mix(ground, overlay.rgb * (0.78 + hills * 0.4), dry * overlay.a), clamp(0.5 + land * 0.8 + (hills - 0.4) * 0.08, 0, 1));
}

vec4 lava(vec3 p)
{
    p += floor(seed) * 5;
    float land = clouds(p * 1.8 + 7, 6);
    float cracks = ridges(p * 2.6 + clouds(p * 3.3, 4) * 0.4, 6);
    float hot = smoothstep(0.42, 0.85, cracks - land * 0.5);
    vec3 color = ramp(clamp(0.4 + land * 0.7, 0, 1)) * (0.7 + 0.3 * cracks);
    // The lowest places glow.
    return vec4(mix(color, overlay.rgb, hot), (1 - hot) * (0.4 + land * 0.3 + 0.25));
}

uniform sampler2D surface;

// A picture of the whole ground. What is bright lies high, and a little roughness keeps it sharp from near.
vec4 pictured(vec3 direction)
{
    vec3 color = wrapped(surface, direction, 1).rgb;
    float rough = clouds(direction * 34, 4) + ridges(direction * 9, 4) * 0.3;
    return vec4(color * (0.94 + rough * 0.22), clamp(dot(color, vec3(0.25, 0.45, 0.15)) + 0.2 + rough * 0.05, 0, 1));
}

vec4 colorAt(vec3 direction) { return KIND(direction); }
