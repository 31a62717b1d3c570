// The light that a ship leaves behind: it begins as nothing and ends white at the engines.
uniform vec4 tint;

vec4 shade()
{
    float side = abs(uv.y * 2 - 1);
    float core = exp(-side * side * 64) * 1.15, glow = exp(-side * side * 9) * 0.7;
    return vec4((vec3(core) * uv.x + tint.rgb * glow) * uv.x * uv.x * smoothstep(1.0, 0.985, uv.x) * tint.a, 0);
}
