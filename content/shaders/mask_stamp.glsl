// One stamp of a brush on a larger picture.
uniform sampler2D stamp;
uniform vec4 place;   // its lower left corner and its size, as shares of the picture

void main()
{
    vec2 at = (uv - place.xy) / place.zw;
    if (any(lessThan(at, vec2(0))) || any(greaterThan(at, vec2(1)))) discard;
    vec4 color = texture(stamp, vec2(at.x, 1 - at.y));
    result = vec4(color.rgb * color.a, color.a);
}
