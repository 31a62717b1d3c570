// Soft haze among the debris, in the place's own colour. It fades before it reaches the camera.
uniform vec4 _gMistColor;

vec4 shade()
{
    vec2 p = uv * 2 - 1;
    float soft = max(1 - dot(p, p), 0);
    float wisps = 0.7 + 0.3 * sin(inside.x * 3 + p.x * 4 + sin(p.y * 3 + inside.y)) * sin(p.y * 5 + inside.z);
    float near = smoothstep(20.0, 160.0, length(at));
    return vec4(_gMistColor.rgb * color.rgb * soft * soft * wisps * near * _gMistColor.a * 0.35, 0);
}
