// Light that runs away from the sun wherever nothing stands before it.
uniform sampler2D picture;
uniform vec2 sun;
uniform float wide;

void main()
{
    vec3 sum = vec3(0);
    for (int i = 0; i < 72; i++)
    {
        vec2 p = mix(uv, sun, float(i) / 72.0);
        vec2 d = (p - sun) * vec2(wide, 1);
        sum += texture(picture, p).rgb * exp(-dot(d, d) * 26);
    }
    vec2 away = (uv - sun) * vec2(wide, 1);
    float a = atan(away.y, away.x);
    float fan = 0.7 + 0.18 * sin(a * 7 + 2) + 0.12 * sin(a * 19 + sin(a * 3) * 4);
    result = vec4(sum / 72 * fan * exp(-length(away) * 1.5) * 5.5, 1);
}
