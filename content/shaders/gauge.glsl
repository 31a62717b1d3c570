// A ring that fills like a clock, from twelve. Its element has a RectToUV1 and a UIMaterialFill.
uniform float _SecondaryShapeFill;

vec4 shade(vec4 color)
{
    vec2 p = place * 2 - 1;
    float far = length(p), soft = fwidth(far);
    float ring = smoothstep(0.86 - soft, 0.86, far) * (1 - smoothstep(1 - soft, 1, far));
    float hour = atan(-p.x, -p.y) / 6.2831853 + 0.5;
    // Its edge is as soft as the ring's, and there is none where nothing or all is filled.
    float edge = soft / (6.2831853 * max(far, 0.1));
    float filled = clamp((_SecondaryShapeFill - hour) / edge + 0.5, 0, 1) * step(0.0001, _SecondaryShapeFill);
    float glow = 0.75 + 0.25 * hour / max(_SecondaryShapeFill, 0.01);
    return color * ring * mix(0.16, glow, filled);
}
