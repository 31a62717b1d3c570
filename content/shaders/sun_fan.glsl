// Rays that run away from a star, on a square that always faces the camera.
uniform vec4 tint;

vec4 shade()
{
    vec2 p = uv * 2 - 1;
    float far = length(p), a = atan(p.y, p.x);
#if DETAIL > 0
    float fan = 0.45 + 0.3 * sin(a * 7 + 2 + 0.3 * sin(time * 0.11)) + 0.16 * sin(a * 19 + sin(a * 3) * 4 - time * 0.05) + 0.12 * sin(a * 41 + 1);
#else
    float fan = 0.45 + 0.4 * sin(a * 19 + 2);
#endif
    float light = max(fan, 0) * pow(max(1 - far, 0), 2.4) * smoothstep(0.0, 0.12, far);
    return vec4(tint.rgb * light * tint.a, 0);
}
