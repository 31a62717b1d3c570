// One of many thin sheets; together they look like a cloud that rises from the chart.
uniform sampler2D sheet;
uniform vec3 focus;   // what lies around it shines, the rest steps back
uniform float sheets; // how many there are

vec4 shade()
{
    // Every pixel meets the sheets at heights of its own, so that no steps show.
    float chance = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
    float level = color.a + (chance - 0.5) / sheets;
    vec4 here = texture(sheet, inside.xy / reach * 0.5 + 0.5 + vec2(sin(time * 0.05 + level * 3), cos(time * 0.04)) * 0.0006);
    float thick = smoothstep(level * 0.85, level * 0.85 + 0.4, here.a);
    float amount = thick * 1.4 / sheets * smoothstep(420, 190, length(at));
    vec2 d = (inside.xy - focus.xy) / 46;
    float near = exp(-dot(d, d));
    return vec4(here.rgb * amount * (0.6 + level * 1.1) * mix(0.62, 1.75, near), amount * 0.62);
}
