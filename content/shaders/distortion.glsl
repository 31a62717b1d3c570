// Bends a picture as the waves over it say. Where they rest, nothing is looked up but the picture itself.
uniform sampler2D picture;
uniform sampler2D _DistortionRT;
uniform float _DistortionScale;
uniform float presence;

void main()
{
    vec2 push = (texture(_DistortionRT, uv).rg * 255 - 127.5) / 127.5;
    // One half can't be written exactly.
    push -= clamp(push, -0.008, 0.008);
    vec2 size = vec2(textureSize(picture, 0));
    result = vec4(texture(picture, uv + push * _DistortionScale * presence * vec2(size.y / size.x, 1)).rgb, 1);
}
