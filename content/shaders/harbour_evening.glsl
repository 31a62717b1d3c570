// Evening over a sea of cloud, on a square that fills the sky. The sun has nearly set.
uniform vec4 sun;      // how far to the side, how high, how wide the light spreads
uniform vec4 warm;     // the light at the horizon

float chance(vec2 p) { p = fract(p * vec2(0.1031, 0.1170)); p += dot(p, p.yx + 33.33); return fract((p.x + p.y) * p.x * 7.13); }
float noise(vec2 p)
{
    vec2 i = floor(p), f = p - i;
    f = f * f * (3 - 2 * f);
    return mix(mix(chance(i), chance(i + vec2(1, 0)), f.x), mix(chance(i + vec2(0, 1)), chance(i + vec2(1, 1)), f.x), f.y);
}
float clouds(vec2 p)
{
    float sum = 0, part = 0.5;
    for (int i = 0; i < 5; i++, part *= 0.5, p = mat2(1.6, 1.2, -1.2, 1.6) * p + 3.1) sum += noise(p) * part;
    return sum;
}

vec3 air(float height, float near)
{
    vec3 low = mix(vec3(0.30, 0.13, 0.25), warm.rgb, near);
    vec3 middle = mix(vec3(0.10, 0.085, 0.22), vec3(0.42, 0.17, 0.29), near);
    vec3 c = mix(low, middle, smoothstep(0.0, 0.1, height));
    c = mix(c, vec3(0.05, 0.07, 0.19), smoothstep(0.06, 0.26, height));
    return mix(c, vec3(0.012, 0.022, 0.065), smoothstep(0.2, 0.55, height));
}

vec4 shade()
{
    vec3 d = normalize(at);
    float side = d.x / d.z - sun.x, height = d.y / length(d.xz);
    float near = exp(-side * side / (sun.z * sun.z));
    vec3 c;
    if (height > 0)
    {
        c = air(height, near);
        // Long thin veils that catch the last light.
        float veil = clouds(vec2(d.x / d.z * 2.2 + 7, height * 22 + d.x * 1.5));
        c += mix(vec3(0.10, 0.05, 0.12), warm.rgb * 0.5, near) * smoothstep(0.5, 0.8, veil) * smoothstep(0.34, 0.03, height) * smoothstep(0.0, 0.03, height);
        vec2 cell = vec2(d.x / d.z, height) * 170;
        float star = chance(floor(cell));
        vec2 off = fract(cell) - 0.5;
        c += vec3(0.8, 0.88, 1) * step(0.985, star) * max(1 - dot(off, off) * 14, 0) * smoothstep(0.1, 0.4, height) * fract(star * 913.0);
    }
    else
    {
        vec2 p = d.xz / -min(height, -0.004);
        p = vec2(p.x, p.y) * 0.9 + vec2(time * 0.01, 3);
        float far = exp(height * 26);
        float puff = clouds(p), lit = puff - clouds(p + vec2(sun.x * 0.2, 0.22));
        vec3 shadow = mix(vec3(0.025, 0.035, 0.085), vec3(0.085, 0.06, 0.13), near);
        vec3 crest = mix(vec3(0.13, 0.11, 0.24), warm.rgb * vec3(0.85, 0.62, 0.62), near * near);
        c = mix(shadow, crest, clamp(0.18 + lit * 3.2 + (puff - 0.5) * 0.5, 0, 1) * (0.35 + 0.65 * exp(height * 5)));
        c = mix(c, air(0, near), far * 0.9);
    }
    // The sun itself, half below.
    float away = length(vec2(side, height - sun.y));
    c += vec3(1, 0.75, 0.45) * (exp(-away * 30) * 0.75 + exp(-away * 8) * 0.28) * (height > 0 ? 1.0 : exp(height * 40));
    c += vec3(1, 0.93, 0.8) * smoothstep(0.034, 0.03, away) * step(0, height);
    return vec4(min(c, 1), 1);
}
