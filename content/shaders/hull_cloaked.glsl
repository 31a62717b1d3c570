// The skin of a ship that vanishes, or of a wreck that burns away.
#define shade shadeHull
#include "hull"
#undef shade
uniform float cloak;     // 1 leaves only a shimmer at the edges
uniform float burned;

vec4 shade()
{
    float grain = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
    float edge = 1 - abs(dot(normalize(normal), normalize(at)));
    float plate = texture(plating, uv * 0.23).r;
    // The front runs over the hull plate by plate.
    float left = 1 - cloak * (1.15 - edge * edge * 0.45);
    if (left < grain) discard;
    vec4 skin = shadeHull();
    skin.rgb = mix(skin.rgb, vec3(0.35, 0.8, 1) * (0.3 + edge), cloak * 0.8);
    float front = plate * 0.7 + 0.3 * fract(dot(inside, vec3(0.31, 0.57, 0.23))) - burned * 1.15;
    if (burned > 0)
    {
        if (front < 0) discard;
        skin.rgb = mix(skin.rgb, vec3(1, 0.5, 0.15), smoothstep(0.12, 0.0, front)) * (1 - burned * 0.5);
    }
    return skin;
}
