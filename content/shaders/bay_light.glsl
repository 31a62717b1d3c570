vec3 lamps(vec3 place, vec3 up, vec4 ring)
{
    vec3 sum = vec3(0.03, 0.045, 0.08);
    for (int side = -1; side <= 1; side += 2)
    {
        vec2 way = vec2(side * 3.4, 5.7) - place.xy;
        float far = dot(way, way) + 0.3;
        sum += vec3(0.75, 0.88, 1.0) * (max(dot(up.xy, way) / sqrt(far), 0.0) * 0.75 + 0.06) / far * 9.0;
    }
    // The ring on the floor.
    vec2 out_ = place.xz / max(length(place.xz), 0.001) * 2.41;
    vec3 near = vec3(out_.x, 0.05, out_.y) - place;
    float d = dot(near, near) + 0.08;
    sum += linear(ring.rgb) * ring.a * (max(dot(up, near) * inversesqrt(d), 0.0) + 0.25) / d * 0.4;
    // Space outside is bright compared with the bay.
    vec3 gate = vec3(0.6, 2.4, 11.5) - place;
    float g = dot(gate, gate) + 2.0;
    sum += vec3(0.22, 0.5, 0.85) * (max(dot(up, gate) * inversesqrt(g), 0.0) + 0.08) / g * 14.0;
    return sum;
}

vec3 haze(vec3 light, float far) { return mix(light, vec3(0.012, 0.03, 0.06), 1 - exp(-far * 0.012)); }
