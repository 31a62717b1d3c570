// Light that rises from an edge and is gone at the top.
uniform vec4 tint;

vec4 shade()
{
    float left = 1 - uv.y;
    float streaks = 0.75 + 0.25 * sin(uv.x * 140 + sin(uv.x * 37 + time * 0.4) * 2);
    return vec4(tint.rgb * left * left * left * streaks * tint.a, 0);
}
