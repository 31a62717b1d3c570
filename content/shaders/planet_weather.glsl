uniform sampler2D skin;

vec4 shade()
{
    float cover = texture(skin, uv).a * 0.92;
    vec3 up = normalize(normal);
    float day = dot(up, sunDirection);
    vec3 dusk = mix(vec3(1), vec3(1.15, 0.7, 0.5), smoothstep(0.4, 0.0, day));
    return vec4(film(sunColor * dusk * smoothstep(-0.1, 0.9, day) + ambientColor), 1) * cover;
}
