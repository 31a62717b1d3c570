// Puts particles that were drawn in fewer pixels over the picture.
uniform sampler2D picture;
uniform sampler2D particles;
uniform float presence;

void main()
{
    vec4 p = texture(particles, uv) * presence;
    result = vec4(texture(picture, uv).rgb * (1 - p.a) + p.rgb, 1);
}
