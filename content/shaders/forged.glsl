// An item that takes shape on the workbench: metal in lamp light up to "done", above it only its plan in light.
uniform float done;
uniform float seconds;

float solid(vec2 to) { return textureLod(pages, vec3(uv + to / vec2(textureSize(pages, 0).xy), page), 0).a; }

vec4 shade(vec4 color)
{
    // The shape bulges towards the middle of each part, so its edges turn to the lamp or away from it.
    vec2 slope = vec2(0);
    float inner = 0, near = 0;
    for (int i = 0; i < 16; i++)
    {
        float turn = i * 0.3927 + 0.2;
        vec2 way = vec2(cos(turn), sin(turn));
        float a = solid(way * 2.5), b = solid(way * 5), c = solid(way * 9);
        slope += way * (a + b * 0.7 + c * 0.4);
        inner += a;
        near += solid(way * 1.6);
    }
    vec3 normal = normalize(vec3(-slope / 8, 1));
    vec3 lamp = normalize(vec3(-0.62, -0.62, 0.55)), window = normalize(vec3(0.75, -0.3, 0.35));
    vec3 tint = color.a > 0 ? color.rgb / color.a : vec3(0);
    float shine = pow(max(dot(normalize(lamp + vec3(0, 0, 1)), normal), 0), 26);
    vec3 metal = pow(tint, vec3(1.6)) * (0.2 + 1.35 * max(dot(normal, lamp), 0) * vec3(1.0, 0.86, 0.66) + 0.35 * max(dot(normal, window), 0) * vec3(0.4, 0.7, 1.0));
    metal += vec3(1.0, 0.82, 0.55) * shine * 0.75 + vec3(1.0, 0.5, 0.15) * smoothstep(0.5, 0.0, place.y) * 0.16;

    // The plan: bright outlines, thin lines across.
    float line = color.a * (1 - smoothstep(10.0, 16.0, near));
    float scan = 0.5 + 0.5 * sin(place.y * 260 - seconds * 2);
    vec3 plan = vec3(0.35, 0.85, 1.0) * (line * 1.1 + color.a * (0.16 + 0.10 * scan));

    float seam = done + 0.006 * sin(place.x * 40 + seconds * 3);
    float made = smoothstep(seam + 0.004, seam - 0.004, place.y);
    float glow = exp(-abs(place.y - seam) * 60) * step(0.002, done) * step(done, 0.998);
    vec4 shown = mix(vec4(plan, color.a * 0.35), vec4(metal * color.a, color.a), made);
    shown.rgb += color.a * vec3(1.0, 0.62, 0.2) * glow * 1.3;
    return shown;
}
