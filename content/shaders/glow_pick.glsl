// The bright parts of a picture, made smaller.
uniform sampler2D picture;
uniform vec2 step;
uniform float from;

void main()
{
    vec3 sum = vec3(0);
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++)
        {
            vec3 c = texture(picture, uv + vec2(x, y) * step).rgb;
            sum += c * smoothstep(from, 1.0, max(c.r, max(c.g, c.b)));
        }
    result = vec4(sum / 9, 1);
}
