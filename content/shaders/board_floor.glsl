// The table that the board stands on: thin hexagons of light that fade towards the edge, and a frame round the challenges on offer.
uniform vec4 tint;
uniform vec4 frame;   // middle and half size
uniform vec4 frameTint;
uniform vec2 reach;

float hexagons(vec2 p)
{
    vec2 s = vec2(1, 1.7320508);
    vec4 c = floor(vec4(p, p - vec2(0.5, 1)) / s.xyxy) + 0.5;
    vec4 h = vec4(p - c.xy * s, p - (c.zw + 0.5) * s);
    vec2 q = abs(dot(h.xy, h.xy) < dot(h.zw, h.zw) ? h.xy : h.zw);
    return 0.5 - max(dot(q, s * 0.5), q.x);
}

vec4 shade()
{
    vec2 p = inside.xz;
    float soft = length(fwidth(p));
    float rim = length(p / reach);
    float fade = smoothstep(1.0, 0.25, rim);
    float scale = 1.15;
    float d = hexagons(p / scale) * scale;
    float line = smoothstep(soft * 1.1, 0.0, d - 0.006) * min(1.0, 0.05 / soft);
    // A slow wave of light runs along the board.
    float wave = pow(0.5 + 0.5 * sin(p.x * 0.35 + p.y * 0.12 - time * 0.8), 6.0);
    vec3 light = tint.rgb * (line * (0.34 + 0.5 * wave) + 0.035) * fade * tint.a;

    vec2 q = abs(p - frame.xy) - frame.zw + 0.5;
    float edge = length(max(q, 0)) + min(max(q.x, q.y), 0) - 0.5;
    float stroke = smoothstep(0.045 + soft, 0.045, abs(edge));
    float glow = exp(-abs(edge) * (edge > 0 ? 5.0 : 1.6)) * 0.35;
    light += frameTint.rgb * (stroke * 0.9 + glow + (edge < 0 ? 0.05 : 0.0)) * frameTint.a;
    // Dark glass, so that whatever the table floats over leaves the board clear.
    float glass = smoothstep(1.0, 0.55, rim) * 0.62;
    return vec4(light + vec3(0.016, 0.035, 0.075) * glass, glass);
}
