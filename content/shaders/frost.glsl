// Frost on a pane: it melts from the middle, its rim last.
uniform float thickness;

vec4 shade(vec4 color)
{
    float rim = length((place - vec2(0.5, 0.56)) * vec2(1.25, 1.0));
    float melted = (1.0 - thickness) * 1.05;
    return color * smoothstep(melted - 0.22, melted + 0.02, rim);
}
