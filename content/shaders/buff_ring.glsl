// An open ring that fills from the lower left, with light around what is filled and a bright end.
uniform float _SecondaryShapeFill;

const float Inner = 0.777, Outer = 0.883, Start = 132.0 / 360, Sweep = 264.0 / 360;

vec4 over(vec4 below, vec3 tint, float alpha)
{
    float sum = alpha + below.a * (1 - alpha);
    return vec4(mix(below.rgb * below.a, tint, alpha) / max(sum, 0.001), sum);
}

vec4 shade(vec4 color)
{
    vec2 p = place * 2 - 1;
    float far = length(p), soft = fwidth(far), middle = (Inner + Outer) / 2;
    float way = mod(atan(-p.x, -p.y) / 6.2831853 + 0.5 + Start, 1) / Sweep;
    // How far along the ring a pixel reaches.
    float edge = soft / (6.2831853 * Sweep * max(far, 0.1));
    float ring = smoothstep(Inner - soft, Inner, far) * (1 - smoothstep(Outer, Outer + soft, far));
    float filled = clamp((_SecondaryShapeFill - way) / edge + 0.5, 0, 1) * step(0.0001, _SecondaryShapeFill);

    vec4 result = vec4(mix(vec3(0.03, 0.06, 0.13), color.rgb, 0.1 + 0.08 * p.y), 0.9 * (1 - smoothstep(0.71, 0.71 + soft, far)));
    result = over(result, vec3(0.115, 0.19, 0.31), ring * clamp((1 - way) / edge + 0.5, 0, 1));
    float beside = max(abs(far - middle) - (Outer - middle), 0) / (1 - Outer);
    float ends = smoothstep(0.0, 0.1, way) * smoothstep(-0.01, 0.05, _SecondaryShapeFill - way);
    result = over(result, color.rgb, pow(max(1 - beside, 0), 2) * ends * (_SecondaryShapeFill > 0.999 ? 0.55 : 0.3));
    result = over(result, color.rgb * (0.6 + 0.4 * way / max(_SecondaryShapeFill, 0.01)), ring * filled);
    float angle = (_SecondaryShapeFill * Sweep - Start) * 6.2831853;
    float dot = distance(p, vec2(sin(angle), cos(angle)) * middle);
    float shown = step(0.0001, _SecondaryShapeFill);
    result = over(result, color.rgb, shown * 0.45 * pow(max(1 - dot / 0.17, 0), 2));
    result = over(result, vec3(1), shown * (1 - smoothstep(0.072, 0.072 + soft, dot)));
    return vec4(result.rgb * result.a, result.a) * color.a;
}
