// A wave that runs into the distance. Behind it the outlines of things glow for a moment.
uniform sampler2D picture;
uniform sampler2D depth;
uniform vec4 color;
uniform float passed;      // from 0 to 1
uniform float presence;

void main()
{
    vec3 c = texture(picture, uv).rgb;
    vec2 step = 1.5 / vec2(textureSize(picture, 0));
    // Depth grows with the logarithm of the distance, so the wave takes as long from ship to station as from there to the planets.
    float d = texture(depth, uv).r, wave = passed * 1.15;
    float right = texture(depth, uv + vec2(step.x, 0)).r, up = texture(depth, uv + vec2(0, step.y)).r;
    float behind = wave - min(d, 1);
    float front = exp(-behind * behind * 9000) * (d < 0.9999 ? 1 : 0.15);
    float edge = smoothstep(0.002, 0.03, abs(right - d) + abs(up - d));
    float trail = behind > 0 ? exp(-behind * 5) : 0;
    float lines = smoothstep(0.75, 1.0, sin(d * 900) * 0.5 + 0.5) * (d < 0.9999 ? 0.18 : 0);
    result = vec4(c + color.rgb * (front * 0.8 + trail * (edge * 1.3 + lines)) * presence, 1);
}
