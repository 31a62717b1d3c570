// The light of the toy: a warm lamp that goes round, the soft dark around it, and the shadows of round things.
uniform vec4 toyLamp;      // where, and how strong
uniform float toyScale;    // how large a place of the board is

// What is seen in a direction where there is nothing.
vec3 toyRoom(vec3 d)
{
    vec3 c = mix(vec3(0.010, 0.014, 0.050), vec3(0.003, 0.007, 0.026), smoothstep(-0.9, 0.2, d.y));
    vec3 spots = vec3(length(vec2(d.x * 0.7, d.y + 0.80)) * 2.4, length(vec2(d.x + 0.40, d.y + 0.22)) * 2.7, length(vec2(d.x - 0.46, d.y + 0.30)) * 2.5);
    spots = 1 / (1 + spots * spots);
    spots *= spots;
    return c + vec3(0.030, 0.012, 0.050) * spots.x + vec3(0.004, 0.042, 0.062) * spots.y + vec3(0.012, 0.012, 0.060) * spots.z;
}

// Enamel, skin or brass: "soft" is how far light goes round it, "open" how much of the room it sees.
vec3 toyLight(vec3 surface, vec3 n, vec3 place, vec3 away, float gloss, float soft, float unshaded, float open)
{
    vec3 way = (toyLamp.xyz - place) / toyScale;
    float far = length(way);
    way /= far;
    float lit = max((dot(n, way) + soft) / (1 + soft), 0);
    vec3 warm = vec3(1, 0.80, 0.56) * toyLamp.w / (1 + far * far * 0.07);
    vec3 c = surface * warm * lit * mix(unshaded, 1, soft * 0.25);
    c += surface * (vec3(0.20, 0.30, 0.55) * (0.6 + 0.4 * n.y) + vec3(0.26, 0.12, 0.21) * max(-n.y, 0)) * open;
    c += surface * soft * vec3(0.17, 0.06, 0.06) * open * (1 - lit);
    vec3 mirror = reflect(away, n);
    float shine = max(dot(mirror, way), 0);
    shine *= shine; shine *= shine; shine *= shine; shine *= shine;
    shine = gloss > 0.6 ? shine * shine * shine * shine : shine * shine;
    c += warm * shine * gloss * 0.45 * unshaded;
    float edge = 1 - max(dot(n, -away), 0);
    edge *= edge * edge;
    return c + (toyRoom(mirror) * 2 + vec3(0.10, 0.28, 0.42) * max(n.y + 0.3, 0)) * (0.05 + edge * 0.9) * gloss * open;
}
