// Where the planet behind which the rewards' sun rises ends. Places are in units from the middle of the screen.
uniform vec2 size;
uniform vec4 tint;
uniform float seconds;
#define at ((uv - 0.5) * size)

const float lens = 0.30573;
const vec3 planet = vec3(0, -417.3, 253.6);
const float radius = 400;

float horizon(float x)
{
    float across = x / size.y * 2 * lens;
    float k = dot(planet, planet) - radius * radius;
    float a = planet.y * planet.y - k, b = planet.y * planet.z, c = planet.z * planet.z - k * (across * across + 1);
    return (-b - sqrt(max(b * b - a * c, 0))) / a / lens * size.y / 2;
}
