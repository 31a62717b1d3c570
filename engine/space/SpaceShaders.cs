/*
 * Holds the GLSL text with which the world is drawn. The public shaders hand Shader.ForSpace a
 * name and a snippet with the uniforms of its own and a shade() function; FragmentSource declares
 * shade(), calls it from its main, and offers the inputs and helpers the snippets use, such as at,
 * normal, uv, color, linear and film. Those inputs are filled by VertexSource, so a changed name
 * or meaning must change on both sides. The colours shade() returns have their opacity multiplied
 * in already. Soften stands apart: it brings a main of its own and reads a finished picture.
 */
namespace Engine;

/// <summary>The ready-made shaders for things in the world, and what all shaders there have in common.</summary>
public static class SpaceShaders
{
    /// <summary>Lit by the sun, in the vertices' colours times "tint"; "gloss" from 0 to 1 makes it shine.</summary>
    public static Shader Lit { get; } = Shader.ForSpace("lit", """
        uniform vec4 tint;
        uniform float gloss;
        vec4 shade()
        {
            vec3 facing = normalize(normal), away = normalize(at);
            vec3 surface = linear(color.rgb * tint.rgb);
            float shine = pow(max(dot(reflect(away, facing), sunDirection), 0), 8 + gloss * 56) * gloss;
            vec3 light = surface * (ambientColor + sunColor * max(dot(facing, sunDirection), 0)) + sunColor * shine;
            return vec4(film(light), 1) * tint.a;
        }
        """);

    /// <summary>Shines by itself, in the vertices' colours times "tint".</summary>
    public static Shader Plain { get; } = Shader.ForSpace("plain", """
        uniform vec4 tint;
        vec4 shade() { vec4 c = color * tint; return vec4(c.rgb * c.a, c.a); }
        """);

    /// <summary>A soft round spot, for billboards: particles, stars, lamps.</summary>
    public static Shader Spot { get; } = Shader.ForSpace("spot", """
        uniform vec4 tint;
        vec4 shade()
        {
            vec2 p = uv * 2 - 1;
            float glow = max(1 - dot(p, p), 0);
            vec4 c = color * tint;
            // A bright heart in a wide halo.
            glow *= glow;
            return vec4(c.rgb, 1) * c.a * glow * (0.3 + 0.7 * glow * glow);
        }
        """);

    /// <summary>A picture from the atlas, for billboards.</summary>
    public static Shader Picture { get; } = Shader.ForSpace("picture", """
        uniform vec4 tint;
        uniform sampler2DArray pages;
        uniform float page;
        vec4 shade() { vec4 c = color * tint; return texture(pages, vec3(uv, page)) * vec4(c.rgb * c.a, c.a); }
        """);

    /// <summary>Finds which way an edge runs from how bright the pixels around are, and mixes what lies along it.</summary>
    internal const string Soften = """
        uniform sampler2D picture;
        float bright(ivec2 at) { return dot(texelFetch(picture, at, 0).rgb, vec3(0.3, 0.59, 0.11)); }
        void main()
        {
            ivec2 size = textureSize(picture, 0), at = clamp(ivec2(gl_FragCoord.xy), ivec2(1), size - 2);
            vec2 step = 1 / vec2(size);
            float a = bright(at - 1), b = bright(at + ivec2(1, -1)), c = bright(at + ivec2(-1, 1)), d = bright(at + 1);
            vec2 way = vec2(c + d - a - b, a + c - b - d);
            // Most of a picture is even.
            if (max(abs(way.x), abs(way.y)) < 0.04) { result = texelFetch(picture, at, 0); return; }
            float least = min(abs(way.x), abs(way.y)) + max((a + b + c + d) * 0.03, 0.008);
            way = clamp(way / least, -8, 8) * step / 6;
            result = (texture(picture, uv - way) + texture(picture, uv + way)) / 2;
        }
        """;

    /// <summary>
    /// The vertexKind decides what vertexNormal means: for 1 and 2 it is a corner's offset along
    /// the camera's axes, for 3 and 4 the direction of a line, its length being half the width.
    /// Kinds 2 and 4 grow with distance to keep their size on the screen: with pixel at 0.001, one
    /// pixel is 0.5 units at depth 500. Cross products of the matrix's columns keep normals upright
    /// under uneven scaling. Depth is multiplied by w because the GPU divides by it later; with a
    /// depthScale of 1/16, depth 0 gives -1, 255 gives 0 and 65535 gives 1.
    /// </summary>
    internal const string VertexSource = """
        #version 330
        layout(location = 0) in vec3 vertexPosition;
        layout(location = 1) in vec3 vertexNormal;
        layout(location = 2) in vec2 vertexUv;
        layout(location = 3) in vec4 vertexColor;
        layout(location = 4) in float vertexKind;
        uniform mat4 toWorld;      // to the world around the camera: that keeps small things sharp far out
        uniform mat4 toClip;
        uniform vec3 ahead;        // the way the camera looks
        uniform vec3 rightward;
        uniform vec3 upward;
        uniform vec2 planes;       // near and far
        uniform float depthScale;
        uniform float pixel;       // how large a pixel is at a distance of 1
        uniform float isSky;
        out vec3 at;
        out vec3 inside;
        out vec3 normal;
        out vec2 uv;
        out vec4 color;

        void main()
        {
            mat3 turn = mat3(toWorld);
            at = (toWorld * vec4(vertexPosition, 1)).xyz;
            inside = vertexPosition;
            uv = vertexUv;
            color = vertexColor;
            normal = cross(turn[1], turn[2]) * vertexNormal.x + cross(turn[2], turn[0]) * vertexNormal.y + cross(turn[0], turn[1]) * vertexNormal.z;

            // Some are sized in pixels rather than in units.
            float size = vertexKind == 2 || vertexKind == 4 ? pixel * max(dot(at, ahead), 0) : length(turn[0]);
            if (vertexKind == 1 || vertexKind == 2) at += (rightward * vertexNormal.x + upward * vertexNormal.y) * size;
            if (vertexKind == 3 || vertexKind == 4)
            {
                float width = length(vertexNormal);
                at += normalize(cross(turn * vertexNormal, at)) * (vertexUv.y * 2 - 1) * width * size;
            }

            // A logarithmic depth tells a ship's parts apart beside something 60,000 units away.
            float depth = dot(at, ahead);
            gl_Position = toClip * vec4(at, 1);
            gl_Position.z = (log2(max(depth, 0) + 1) * depthScale * 2 - 1) * gl_Position.w;
            gl_ClipDistance[0] = depth - planes.x;
            gl_ClipDistance[1] = planes.y - depth;
            if (isSky > 0)
            {
                gl_Position.z = gl_Position.w;
                gl_ClipDistance[0] = gl_ClipDistance[1] = 1;
            }
        }
        """;

    /// <summary>
    /// Here linear squares a colour and film ends in a root, so lighting happens between the two:
    /// 0.5 becomes 0.25 before light is added. Bright light flattens out: an amount of 1 gives
    /// about 0.8 before the root, and the clamp stops the curve at 1. distanceBehind undoes the
    /// logarithm VertexSource writes, so both formulas and depthScale must change together; what it
    /// returns is measured along the camera's view, not straight to the point. The grain shifts a
    /// colour by at most half of one step in 255, which hides bands in smooth gradients, and fades
    /// with opacity.
    /// </summary>
    internal const string FragmentSource = """
        #version 330
        in vec3 at;                // the place in the world, as seen from the camera
        in vec3 inside;            // the place in the thing's own space
        in vec3 normal;            // not of length 1
        in vec2 uv;
        in vec4 color;
        uniform vec3 eye;          // where the camera is
        uniform vec3 sunDirection; // towards the sun
        uniform vec3 sunColor;
        uniform vec3 ambientColor;
        uniform float time;
        uniform sampler2D depth;   // what solid things have left; for transparent ones
        uniform float depthScale;
        out vec4 result;

        // Light is reckoned in even steps, colours are written in steps that look even.
        vec3 linear(vec3 color) { return color * color; }

        // From any amount of light to what a screen can show, as film does it.
        vec3 film(vec3 light) { return sqrt(clamp(light * (2.51 * light + 0.03) / (light * (2.43 * light + 0.59) + 0.14), 0, 1)); }

        // How far solid things lie behind this pixel.
        float distanceBehind() { return exp2(texelFetch(depth, ivec2(gl_FragCoord.xy), 0).r / depthScale) - 1; }

        vec4 shade();

        void main()
        {
            result = shade();
            float grain = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) - 0.5;
            result.rgb += grain / 255.0 * result.a;
        }

        """;
}
