// Puts particles that were drawn in fewer pixels over the picture.
uniform sampler2D picture;
uniform sampler2D particles;
uniform sampler2D depth;
uniform sampler2D coarseDepth;
uniform float _Threshold;   // 0 mixes everywhere
uniform float presence;

void main()
{
    vec4 p = texture(particles, uv);
    if (_Threshold > 0)
    {
        // Where near things end, only those of the large pixels count that show what this one does. Else they would wear a halo.
        ivec2 size = textureSize(particles, 0), first = ivec2(floor(uv * vec2(size) - 0.5));
        float here = texture(depth, uv).r, least = 2, most = 0;
        vec4 best = p;
        for (int i = 0; i < 4; i++)
        {
            ivec2 at = clamp(first + ivec2(i & 1, i >> 1), ivec2(0), size - 1);
            float off = abs(texelFetch(coarseDepth, at, 0).r - here);
            if (off < least) best = texelFetch(particles, at, 0);
            least = min(least, off);
            most = max(most, off);
        }
        if (most > _Threshold) p = best;
    }
    p *= presence;
    result = vec4(texture(picture, uv).rgb * (1 - p.a) + p.rgb, 1);
}
