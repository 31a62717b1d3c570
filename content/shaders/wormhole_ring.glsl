// The burning rim of a wormhole, and the arms of light outside it.
uniform sampler2D threads;
uniform vec4 _colortertiary;
uniform vec4 other;

vec4 shade()
{
    float around = uv.x, out_ = uv.y - 1;
    float turn = 0.5 + 0.5 * sin(around * 6.2832 + time * 0.25);
    vec3 hue = linear(mix(_colortertiary, other, turn).rgb);
    vec4 fire = texture(threads, vec2(around, time * 0.07));
    // The rim is no perfect ring.
    float off = out_ + (fire.g - 0.5) * 0.05, burst = smoothstep(0.35, 0.75, fire.b), heavy = 0.5 + 0.5 * sin(around * 6.2832 - 0.5);

    vec3 c = hue * exp(-abs(off) * (off > 0 ? 11.0 : 26.0)) * (0.2 + 1.2 * burst) * (0.4 + heavy);
    c += mix(hue, vec3(1), 0.5 + 0.4 * burst) * exp(-off * off * 9000 * (1.2 - burst)) * (0.4 + 1.6 * burst) * (0.4 + heavy);
    if (out_ > 0)
    {
        vec4 arms = texture(threads, vec2(around - time * 0.016, uv.y * 0.3 - time * 0.02));
        float veil = smoothstep(0.42, 0.82, arms.a) * (0.3 + 1.5 * smoothstep(0.4, 0.8, arms.r)) * exp(-out_ * 2.0) * smoothstep(1.6, 1.0, out_);
        c += hue * veil * (0.35 + 0.5 * heavy);
    }
    return vec4(film(c) * smoothstep(-0.1, -0.05, out_), 0);
}
