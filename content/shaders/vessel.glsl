// A glass vessel in which light gathers, on a curved mesh. "look": how full, how hot while it cools down, how much it hums when it is
// full, and a number of its own; "shut" is how far its shutter is down.
#include "noise"
uniform vec4 tint;
uniform vec4 look;
uniform float shut;
uniform float seconds;

float cloud(vec2 p) { return clamp(0.5 + 0.85 * noise(vec3(p * 0.9, 0.4)), 0, 1); }

vec4 shade()
{
    float x = uv.x * 2 - 1, y = uv.y, round = sqrt(max(0, 1 - x * x));
    float side = smoothstep(1.0, 0.97, abs(x)), time = seconds + look.w * 17, level = look.x;
    vec3 shown = vec3(0);
    float solid = 0;

    // Its surface is a flat ellipse, seen a little from below or above.
    float tilt = 0.022 * (0.30 - level), front = level + tilt * round, back = level - tilt * round;
    if (level > 0.004 && y < max(front, back) + 0.004)
    {
        float filled = smoothstep(0.003, -0.003, y - front), lid = (1 - filled) * smoothstep(0.003, -0.003, y - max(front, back));
        // Wisps that turn round the axis: what is nearer the rim passes more quickly.
        vec2 flow = vec2(asin(clamp(x, -0.999, 0.999)) * 1.35 + time * 0.08, y * 3.9 - time * 0.05);
        float wisp = cloud(flow + cloud(flow * 1.3 + time * 0.06) * 1.7);
        wisp = smoothstep(0.30, 0.92, wisp) * (1 - 0.55 * look.z);
        float core = exp(-x * x * 4.2), deep = 0.10 + 0.90 * round * round;
        vec3 light = mix(tint.rgb * tint.rgb, tint.rgb, 0.35 + 0.65 * wisp) * (0.36 + 0.72 * wisp) * deep + mix(tint.rgb, vec3(1), 0.35) * core * (0.16 + 0.42 * wisp);
        light += mix(tint.rgb, vec3(1), 0.6) * exp(-max(0, front - y) * 38) * 0.6 * level * deep;
        // A full one hums: rings of light stand in it.
        float rings = pow(0.5 + 0.5 * sin((y + 0.012 * round) * 75.4 - time * 1.1), 6.0);
        light += look.z * deep * (tint.rgb * 0.20 + vec3(1, 0.90, 0.86) * core * 0.30 + vec3(rings * (0.16 + 0.2 * core)));
        // Sparks rise in it.
        for (int i = 0; i < 6; i++)
        {
            float k = float(i) + look.w * 6, way = fract(k * 0.618 + time * (0.03 + 0.011 * float(i)));
            vec2 far = vec2(x - sin(k * 2.4 + way * 5) * 0.7, (y - way * level) * 4.4);
            light += vec3(smoothstep(0.0009, 0.0, dot(far, far)) * 0.9 * sin(way * 3.14159));
        }
        shown = light * filled + mix(tint.rgb, vec3(1), 0.5) * lid * 0.8;
        solid = max(filled * (0.88 + 0.1 * look.z), lid * 0.7);
    }
    // While it cools down the foot glows, and heat rises from it.
    if (look.y > 0.01)
    {
        float haze = cloud(vec2(x * 2.2, y * 7 - time * 0.35) + 3.1) * 0.6 + cloud(vec2(x * 5, y * 13 - time * 0.6)) * 0.4;
        shown += look.y * vec3(1.0, 0.20, 0.12) * (exp(-y * 5.5) * (0.35 + 0.9 * haze) + exp(-y * 34) * vec3(1, 1.5, 1.2) * 0.8) * (0.4 + 0.6 * round);
    }
    // The glass: dark air in it, bright rims, the windows of the hall on it.
    float rim = pow(1 - round, 2.2);
    shown += vec3(0.62, 0.74, 1.0) * rim * 0.42 + tint.rgb * rim * level * 0.35;
    float streak = smoothstep(0.055, 0.02, abs(x + 0.66)) * smoothstep(0.04, 0.10, y) * smoothstep(0.97, 0.86, y) * (1 - 0.75 * smoothstep(0.012, 0.006, abs(y - 0.56)));
    float other = smoothstep(0.03, 0.01, abs(x - 0.79)) * smoothstep(0.05, 0.2, y) * smoothstep(0.9, 0.6, y);
    float alpha = max(max(solid, 0.34 + 0.35 * rim), smoothstep(0.022, 0.006, y) * 0.92);
    // Plates that slide up into the head.
    float plate = (y - 1 + shut) * 9, seam = abs(fract(plate) - 0.5) * 2;
    float closed = step(0.0, plate) * step(0.001, shut);
    vec3 steel = vec3(0.075, 0.095, 0.17) * (0.35 + 0.9 * round) * (0.75 + 0.25 * seam) * smoothstep(1.0, 0.93, seam) + vec3(0.20, 0.23, 0.38) * smoothstep(0.90, 0.98, seam) * round * 0.35;
    shown = mix(shown, steel, closed * 0.96);
    alpha = mix(alpha, 1.0, closed);
    shown += vec3(0.85, 0.92, 1) * (streak * 0.30 + other * 0.16);
    return vec4(shown, alpha) * side;
}
