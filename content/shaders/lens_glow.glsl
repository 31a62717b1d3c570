// Adds glow and rays to a picture. What spills over most shows the dust on the lens.
uniform sampler2D picture;
uniform sampler2D near;
uniform sampler2D wide;
uniform sampler2D fan;
uniform vec4 strength;
uniform vec4 rays;
uniform float dirt;
uniform float presence;

float dust(vec2 at)
{
    float spots = 0;
    for (int i = 1; i <= 2; i++)
    {
        vec2 p = at * float(i) * 9.0;
        vec2 cell = floor(p), r = fract(sin(cell * mat2(127.1, 311.7, 269.5, 183.3)) * 43758.5453);
        float far = length(fract(p) - 0.3 - r * 0.4);
        spots += smoothstep(0.22, 0.18, far * (0.7 + r.x)) * r.y * r.y;
    }
    return spots;
}

void main()
{
    vec3 c = texture(picture, uv).rgb;
    vec3 glow = texture(near, uv).rgb + texture(wide, uv).rgb;
    vec2 size = vec2(textureSize(picture, 0));
    glow *= 1 + dust(uv * vec2(size.x / size.y, 1)) * dirt * dot(texture(wide, uv).rgb, vec3(2));
    vec3 light = glow * strength.rgb + texture(fan, uv).rgb * rays.rgb;
    result = vec4(c + light * presence, 1);
}
