// Lays the blurred sky over what is far away.
uniform sampler2D picture;
uniform sampler2D depth;
uniform sampler2D _background;
uniform vec2 reach;
uniform float far;
uniform float _StartDistance;
uniform float _GlobalDensity;
uniform vec4 color;
uniform float presence;

void main()
{
    vec3 c = texture(picture, uv).rgb;
    float d = texture(depth, uv).r;
    // The sky itself stays clear.
    if (d < 0.9999)
    {
        float away = (pow(far + 1, d) - 1) * length(vec3((uv * 2 - 1) * reach, 1));
        float amount = (1 - exp(-max(away - _StartDistance, 0) * _GlobalDensity)) * presence;
        c = mix(c, texture(_background, uv).rgb + color.rgb * 0.14, amount);
    }
    result = vec4(c, 1);
}
