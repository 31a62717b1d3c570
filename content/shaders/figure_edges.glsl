// The edges of a figure, for light that comes from behind it.
float open(vec2 to, float level) { return 1 - textureLod(pages, vec3(uv + to / vec2(textureSize(pages, 0).xy), page), level).a; }

// How much of the neighbourhood is sky: at one distance, and at two that are larger.
vec2 edges(float close, float far, float farther)
{
    vec2 sky = vec2(0);
    for (int i = 0; i < 8; i++)
    {
        float turn = i * 0.7854;
        vec2 way = vec2(cos(turn), sin(turn));
        sky += vec2(open(way * close, 0), open(way * far, 1) + open(way * farther, 2));
    }
    return sky / vec2(8, 16);
}
