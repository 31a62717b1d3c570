// What a receiver hears: many voices at once, or few and clear ones.
uniform vec2 size;
uniform vec4 tint;
uniform float seconds;
uniform float noise;
uniform float voices;

float grain(float p) { return fract(sin(p * 127.1) * 43758.5); }
float rough(float p) { float c = floor(p), t = p - c; return mix(grain(c), grain(c + 1), t * t * (3 - 2 * t)) * 2 - 1; }

void main()
{
    float x = uv.x, y = uv.y * 2 - 1, ends = smoothstep(0.0, 0.14, x) * smoothstep(1.0, 0.86, x), sum = 0;
    for (int i = 0; i < max(1, int(voices)); i++)
    {
        float k = float(i) + 4, pitch = 9 + 7 * grain(k + 0.3), swell = 0.5 + 0.5 * sin(x * (4 + 5 * grain(k)) + k * 2.1 + seconds * 0.4);
        float line = ends * (0.62 - 0.10 * float(i)) * swell * sin(x * pitch * 2.2 + seconds * (0.7 + grain(k)) + k * 1.9) * min(voices, 1);
        line += noise * ends * 0.5 * rough(x * 90 + seconds * 9 + k * 31);
        float slope = ends * 0.6 * pitch * 2.2, far = abs(y - line) / sqrt(1 + slope * slope * 0.016);
        sum += (i == 0 ? 1.0 : 0.42) * (smoothstep(0.030, 0.008, far) * 0.95 + exp(-far * 17) * 0.34);
    }
    float needle = smoothstep(0.0032, 0.0012, abs(x - 0.71)) + 0.3 * exp(-abs(x - 0.71) * 130);
    vec2 mesh = abs(fract(vec2(x * 20, uv.y * 6)) - 0.5);
    float lines = (smoothstep(0.485, 0.5, mesh.x) + smoothstep(0.47, 0.5, mesh.y)) * 0.05;
    // Light that is added to the dark glass.
    result = vec4(tint.rgb * (sum + lines) + mix(tint.rgb, vec3(1), 0.5) * sum * sum * 0.16 + vec3(1.0, 0.55, 0.2) * needle * 0.9, 0);
}
