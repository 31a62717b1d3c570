// The skin of ships. The vertices' alpha is how open their place is to the light from all sides.
uniform sampler2D plating;   // tone, two slopes, gloss
uniform vec4 rim;            // cool light from behind; alpha is how strong it is
uniform vec4 bounce;         // what a near planet throws back
uniform vec4 bounceFrom;
uniform vec4 paint;          // laid over the colours of the plates
uniform vec4 glow;           // of a hull on its way into warp; alpha is how strong it is
uniform float blueprint;     // 1 shows the plan of the ship

vec4 shade()
{
    vec4 plate = texture(plating, uv);
    vec3 up = normalize(normal), away = normalize(at);

#if DETAIL > 0
    // The directions of the texture on the surface, from how both change from pixel to pixel.
    vec3 right = dFdx(at), above = dFdy(at);
    vec2 uvRight = dFdx(uv), uvAbove = dFdy(uv);
    vec3 along = right * uvAbove.y - above * uvRight.y;
    vec3 round = above * uvRight.x - right * uvAbove.x;
    float scale = inversesqrt(max(max(dot(along, along), dot(round, round)), 1e-20));
    vec2 slope = (plate.gb - 0.5) * 1.6;
    vec3 facing = normalize(up - (along * slope.x + round * slope.y) * scale * sign(uvRight.x * uvAbove.y - uvRight.y * uvAbove.x));
#else
    vec3 facing = up;
#endif

    float open = color.a;
    vec3 surface = linear(color.rgb * paint.rgb) * (0.35 + plate.r * 1.3);
    float sun = max(dot(facing, sunDirection), 0) * smoothstep(0.0, 0.2, dot(up, sunDirection)) * smoothstep(0.1, 0.75, open);
    vec3 light = surface * (sunColor * sun + ambientColor * open * (0.65 + 0.35 * facing.y));
    light += surface * linear(bounce.rgb) * bounce.a * open * max(dot(facing, bounceFrom.xyz) * 0.7 + 0.3, 0);

    vec3 middle = normalize(sunDirection - away);
    float gloss = plate.a;
    light += sunColor * sun * pow(max(dot(facing, middle), 0), 12 + gloss * 70) * (0.08 + gloss * 0.5);

    float edge = 1 - max(dot(facing, -away), 0);
    light += linear(rim.rgb) * rim.a * pow(edge, 3.5) * open * smoothstep(-0.5, 0.6, dot(facing, vec3(0, 0.75, 0.66)));
    light += linear(glow.rgb) * glow.a * (0.25 + 2 * edge * edge);
    float dense = 1;
    if (blueprint > 0)
    {
        float lines = smoothstep(0.3, 0.16, plate.r) * 0.5 + edge * edge * 1.2;
        light = mix(light, vec3(0.01, 0.045, 0.1) + vec3(0.1, 0.5, 0.9) * lines, blueprint);
        dense = mix(1, clamp(0.12 + lines * 0.6, 0, 1), blueprint);
    }
    return vec4(film(light), 1) * dense;
}
