// The inner side of a wormhole: threads that run into it, and the light of the other sky at its end.
uniform sampler2D threads;
uniform vec4 _colortertiary;   // the colour of the rim, which turns while the hole opens
uniform vec4 other;            // what it meets on the other side
uniform vec4 beyond;

vec4 shade()
{
    float deep = uv.y;
    vec4 fine = texture(threads, vec2(uv.x, deep * 0.125 - time * 0.11));
    float wide = texture(threads, vec2(uv.x, deep * 0.125 - time * 0.08)).g;
    float thread = smoothstep(0.4, 0.8, fine.r), light = thread * thread * 1.6 + smoothstep(0.48, 0.75, wide) * 0.45;

    vec3 near = linear(mix(_colortertiary, other, 0.5 + 0.5 * sin(uv.x * 6.2832 + time * 0.25)).rgb);
    vec3 inner = mix(near, vec3(0.03, 0.10, 0.42), smoothstep(0.0, 1.1, deep));
    vec3 c = inner * light * (exp(-deep * 1.5) + 0.07) * 1.5;
    float end = smoothstep(0.9, 5.0, deep);
    c += linear(beyond.rgb) * (end * (0.4 + 1.3 * light) + smoothstep(3.5, 8.0, deep) * 3.5) * 1.6;
    return vec4(film(c), 1);
}
