using System.Text.RegularExpressions;

namespace Engine;

/// <remarks>For finding out what a shader costs.</remarks>
public sealed partial class Shader
{
    /// <summary>The names of the textures that it reads.</summary>
    public IReadOnlyList<string> TextureIds => [.. TextureLine().Matches(Include(_fragmentSource)).Select(static line => line.Groups[1].Value)];

    /// <summary>The same shader for <see cref="RenderTarget.Fill"/>. What the corners of a thing would tell it is made up.</summary>
    public Shader OverPicture()
    {
        var inputs = InputLine().Matches(_fragmentSource).Select(static line => (Way: line.Groups[1].Value, Type: line.Groups[2].Value, Name: line.Groups[3].Value)).ToList();
        return new(Name, $$"""
            #version 330
            {{string.Join('\n', inputs.Select(static input => $"{input.Way}out {input.Type} {input.Name};"))}}
            void main()
            {
                vec4 corner = vec4(vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2, 1, 1);
                {{string.Join('\n', inputs.Select(static input => $"{input.Name} = {input.Type}(corner);"))}}
                gl_Position = vec4(corner.xy * 2 - 1, 0, 1);
            }
            """, _fragmentSource);
    }

    [GeneratedRegex(@"^\s*uniform sampler2D (\w+)", RegexOptions.Multiline)]
    private static partial Regex TextureLine();

    [GeneratedRegex(@"^\s*(flat )?in (\w+) (\w+);", RegexOptions.Multiline)]
    private static partial Regex InputLine();
}
