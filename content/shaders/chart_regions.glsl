// Whose space a place of the chart is. "homes" are x, y, reach and faction, of which there are
// "powers"; "hues" are their colours.
vec2 bend(vec2 p) { return p + 5.5 * sin(p.yx * 0.061 + vec2(1, 2.3)) + 2.6 * sin(p.yx * 0.163 + vec2(0.4, 4)); }

// x: how far inside the strongest faction's border, below 0 outside; y: how strong it is; z: which one
vec3 ruler(vec2 place)
{
    vec2 p = bend(place);
    float sums[powers];
    for (int i = 0; i < powers; i++) sums[i] = 0;
    for (int i = 0; i < count; i++)
    {
        vec2 d = (p - homes[i].xy) / homes[i].z;
        sums[int(homes[i].w)] += exp(-dot(d, d));
    }
    float best = 0, second = 0;
    int who = 0;
    for (int i = 0; i < powers; i++)
    {
        if (sums[i] > best) { second = best; best = sums[i]; who = i; }
        else if (sums[i] > second) second = sums[i];
    }
    return vec3(min(best - 0.36, (best - second) * 0.8), best, who);
}
