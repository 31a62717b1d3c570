// Blurs along one direction.
uniform sampler2D picture;
uniform vec2 step;

void main()
{
    vec3 sum = vec3(0);
    float all = 0;
    for (int i = -14; i <= 14; i++)
    {
        float w = exp(-float(i * i) / 70.0);
        sum += texture(picture, uv + step * float(i)).rgb * w;
        all += w;
    }
    result = vec4(sum / all, 1);
}
