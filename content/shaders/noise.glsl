// Noise for pictures that are drawn once. It looks its chances up in a texture and keeps its loops, since drivers without a
// graphics card take very long to compile anything that reckons them out.

uniform sampler2D random;   // the green of a place is the red of the layer above it
uniform float most;         // more steps than anybody asks for

// Four numbers from 0 to 1 for every whole place.
vec4 chance(vec3 cell)
{
    ivec3 i = ivec3(cell);
    return texelFetch(random, (i.xy + ivec2(37, 239) * i.z) & 255, 0);
}

// From -1 to 1.
float noise(vec3 p)
{
    vec3 cell = floor(p), t = p - cell;
    t = t * t * t * (t * (t * 6 - 15) + 10);
    vec2 layers = textureLod(random, (cell.xy + vec2(37, 239) * cell.z + t.xy + 0.5) / 256, 0).rg;
    return mix(layers.x, layers.y, t.z) * 2 - 1;
}

// Turns from step to step, so that the grids of the steps never line up.
const mat3 turn = mat3(0.00, 0.80, 0.60, -0.80, 0.36, -0.48, -0.60, -0.48, 0.64);

// Rough at every scale; seldom beyond -0.7 and 0.7.
float clouds(vec3 p, int steps)
{
    float sum = 0, part = 0.5;
    for (int i = 0; i < min(steps, int(most)); i++, part *= 0.5, p = turn * p * 2.03 + 17.1) sum += noise(p) * part;
    return sum;
}

// Sharp crests, from 0 to 1.
float ridges(vec3 p, int steps)
{
    float sum = 0, part = 0.5, last = 1;
    for (int i = 0; i < min(steps, int(most)); i++, part *= 0.5, p = turn * p * 2.07 + 11.3)
    {
        float crest = 1 - abs(noise(p));
        last = crest * crest * last;
        sum += last * part;
    }
    return clamp(sum, 0, 1);
}

// Round dents of many sizes with raised rims: below 0 inside, above 0 on the rim.
float craters(vec3 p, int steps)
{
    float sum = 0, size = 1;
    for (int i = 0; i < min(steps, int(most)); i++, size *= 0.6, p = turn * p * 1.83 + 5.7)
    {
        vec3 cell = floor(p);
        float nearest = 9;
        for (int j = 0; j < min(27, int(most)); j++)
        {
            vec3 other = cell + vec3(j % 3, j / 3 % 3, j / 9) - 1;
            vec4 dice = chance(other);
            nearest = min(nearest, length(p - other - 0.2 - dice.xyz * 0.6) / (0.08 + 0.4 * dice.w * dice.w));
        }
        float rim = (nearest - 1) * 5;
        sum += size * (exp(-rim * rim) * 0.5 - smoothstep(1.0, 0.55, nearest));
    }
    return sum;
}
