// Turns a picture into a drawing on blue paper with fine squares.
uniform sampler2D picture;
uniform float intensity;
uniform float presence;

void main()
{
    vec3 c = texture(picture, uv).rgb;
    vec2 size = vec2(textureSize(picture, 0));
    vec2 at = uv * size / size.y * 27;
    vec2 off = abs(fract(at) - 0.5), wide = abs(fract(at / 5) - 0.5);
    float line = smoothstep(0.46, 0.5, max(off.x, off.y)) * 0.05 + smoothstep(0.49, 0.5, max(wide.x, wide.y)) * 0.09;
    float grey = dot(c, vec3(0.3, 0.59, 0.11));
    vec3 paper = mix(vec3(0.02, 0.07, 0.16), vec3(0.42, 0.78, 1), grey) + line * vec3(0.35, 0.75, 1);
    result = vec4(mix(c, paper, intensity * presence * 0.85), 1);
}
