// A star: a boiling disc, its corona and a few rays. Alpha is a seed.

float boil(vec3 p)
{
    p += 0.6 * sin(p.yzx * 2.3 + time * 0.2);
    p += 0.4 * sin(p.zxy * 4.1 - time * 0.27);
    return 0.5 + 0.5 * sin(p.x * 5 + p.y * 4 + sin(p.z * 6));
}

vec4 shade()
{
    const float rim = 1 / 8.5;
    vec2 p = uv * 2 - 1;
    float r = length(p), turn = atan(p.y, p.x), seed = color.a * 40;
    float disc = smoothstep(rim * 1.03, rim * 0.95, r);
    float flat2 = min(r / rim, 1);
    vec3 ball = vec3(p / rim, sqrt(max(1 - flat2 * flat2, 0)));
    float cells = boil(ball * 1.4 + seed);
    float deep = pow(flat2, 3);
    vec3 hue = color.rgb * color.rgb;
    vec3 hot = mix(vec3(1), hue * 1.1, clamp(deep * 0.85 + (1 - cells) * 0.2, 0, 1));

    float out1 = max(r - rim * 0.9, 0) / rim;
    float corona = exp(-out1 * 1.9) * 0.85 + exp(-out1 * 0.62) * 0.3;
    float rays = 0.75 + 0.25 * sin(turn * 7 + seed * 9 + time * 0.12) * sin(turn * 11 - seed * 5 - time * 0.09);
    corona *= mix(1, rays, smoothstep(0.2, 1.5, out1));
    float streak = exp(-abs(p.y) * 95) * exp(-abs(p.x) * 5.5) * 0.5 + exp(-abs(p.x) * 120) * exp(-abs(p.y) * 9) * 0.28;
    float fade = smoothstep(1, 0.55, r);
    vec3 light = (mix(color.rgb * color.rgb, vec3(1), 0.3 * exp(-out1 * 2)) * corona + mix(color.rgb, vec3(1), 0.5) * streak) * fade;
    return vec4(mix(light, hot, disc), disc);
}
