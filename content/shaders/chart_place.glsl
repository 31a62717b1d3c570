// A place that orbits a star: a small world in the star's light, seen from near only. Alpha says which kind it is; 0 is unknown.
const vec3 low[6] = vec3[](vec3(0.3), vec3(0.05, 0.16, 0.34), vec3(0.36, 0.16, 0.08), vec3(0.42, 0.56, 0.68), vec3(0.5, 0.33, 0.16), vec3(0.12, 0.26, 0.14));
const vec3 high[6] = vec3[](vec3(0.42), vec3(0.72, 0.82, 0.9), vec3(0.72, 0.44, 0.26), vec3(0.9, 0.96, 1), vec3(0.93, 0.8, 0.58), vec3(0.6, 0.72, 0.42));

vec4 shade()
{
    vec2 p = (uv * 2 - 1) * 1.4;
    float r = length(p), near = smoothstep(300, 225, length(at));
    int kind = int(color.a * 5 + 0.5);
    vec3 facing = vec3(p, sqrt(max(1 - r * r, 0)));
    vec3 q = facing * 2.4 + color.rgb * 9 + vec3(time * 0.02, 0, 0);
    float bands = kind == 4 ? 0.2 : 1;
    q.x *= bands;
    float land = sin(q.x * 2.1 + sin(q.y * 3.7 + q.z)) + sin(q.y * 4.3 + 1.7 * sin(q.x * 2.9 + q.z * 1.3)) * 0.7 + sin(q.z * 7 + q.y * 9) * 0.25;
    vec3 skin = mix(low[kind], high[kind], smoothstep(-0.5, 1.1, land));
    float day = max(dot(facing, normalize(vec3(-0.6, 0.62, 0.5))), 0);
    vec3 lit = film(linear(skin) * (0.1 + 2.6 * day)) + vec3(0.4, 0.65, 1) * pow(1 - facing.z, 3) * day * 0.7;
    float soft = fwidth(r), disc = smoothstep(1 + soft, 1 - soft, r);
    float air = r > 1 ? exp(-(r - 1) * 16) * 0.35 * smoothstep(1.4, 1.2, r) : 0;
    return vec4(mix(vec3(0.45, 0.7, 1) * air, lit, disc), disc) * near;
}
