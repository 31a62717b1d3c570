// Looks up a flat picture of a whole ball: the seam and the poles of the picture don't show.
vec4 wrapped(sampler2D sheet, vec3 direction, float times)
{
    float half_ = 0.5 / float(textureSize(sheet, 0).y);
    float down = clamp(acos(clamp(direction.y, -1, 1)) / 3.14159265, half_, 1 - half_);
    return textureLod(sheet, vec2(-atan(direction.z, direction.x) / 6.2831853 * times, down), 0);
}
