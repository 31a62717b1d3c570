// What a film camera does to a picture: darker corners, cool shadows, and colours that part towards the edge.
uniform sampler2D picture;
uniform float corners;
uniform float blur;
uniform float presence;

void main()
{
    vec2 p = uv - 0.5;
    float edge = dot(p, p) * presence;
    vec2 part = p * edge * 0.004;
    vec3 c = vec3(texture(picture, uv - part).r, texture(picture, uv).g, texture(picture, uv + part).b);
    if (blur > 0)
    {
        vec2 way = blur * edge * 6 / vec2(textureSize(picture, 0));
        for (int i = 0; i < 8; i++) c += texture(picture, uv + vec2(cos(float(i) * 0.785), sin(float(i) * 0.785)) * way).rgb;
        c /= 9;
    }
    c *= 1 - dot(p, p * vec2(1, 0.81)) * corners * presence;
    float grey = dot(c, vec3(0.3, 0.59, 0.11));
    c = mix(vec3(grey), c, 1 + 0.12 * presence);
    c = mix(c, c * vec3(0.90, 0.98, 1.11), (1 - smoothstep(0.0, 0.5, grey)) * presence);
    result = vec4(c, 1);
}
