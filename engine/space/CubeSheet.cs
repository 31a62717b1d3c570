using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A picture of everything around a point, or of the skin of a ball: the six sides of a cube on one texture, three by two. It
/// has no poles, and is drawn once by a shader that is asked for the colour in a direction.
/// </summary>
/// <remarks>Drawing in software takes long for it, so there a coarse one is shown first, and a strip a frame makes up the one that replaces it.</remarks>
public sealed unsafe class CubeSheet : IDisposable
{
    // Each side goes on a little beyond its edge, so that no seams show.
    private const float Border = 1 / 64f;
    private const int Across = 3, Down = 2;
    private const int Coarseness = 5;

    // A whole side at once would take longer than all else in a frame, and the player would see it stutter.
    private const int Strips = 24;

    private static readonly (Vector3 Out, Vector3 Up)[] _faces =
    [
        (new(1, 0, 0), Vector3.Up), (new(-1, 0, 0), Vector3.Up), (new(0, 1, 0), Vector3.Forward),
        (new(0, -1, 0), Vector3.Forward), (new(0, 0, 1), Vector3.Up), (new(0, 0, -1), Vector3.Up),
    ];

    private static readonly List<RenderTarget> _new = [];
    private static readonly List<CubeSheet> _coarse = [];

    // By their sources: to compile one takes long, and the driver remembers each.
    private static readonly Dictionary<string, Shader> _shaders = [];

    private static Texture? _random;

    private readonly Material _material;
    private readonly int _faceSize;
    private readonly Action<Texture> _show;
    private readonly long _bornIn = Clock.Frame;
    private RenderTarget _picture;
    private RenderTarget? _finer;
    private int _stripsDrawn;

    private CubeSheet(Material material, int faceSize, Action<Texture> show)
    {
        var isSlow = Camera.Detail < 1;
        (_material, _faceSize, _show) = (material, isSlow ? faceSize * 3 / 4 : faceSize, show);
        _picture = Make(isSlow ? faceSize / Coarseness : faceSize, hasLevels: !isSlow);
        Fill(_picture);
        show(_picture.Color);
        if (!Window.IsOpen) return;
        // Whoever asked for it has other things to do until the driver is through with it.
        Gl.Flush();
        if (isSlow) _coarse.Add(this);
        else _new.Add(_picture);
    }

    /// <summary>What "noise" looks its chances up in: the texture "random" of other pictures that are drawn once.</summary>
    public static Texture Chances => _random ??= MakeRandom();

    /// <summary>Whether some are still coarse.</summary>
    public static bool IsDrawing => _coarse.Count > 0;

    /// <summary>Rises when none is coarse any more, for pictures that are drawn once.</summary>
    public static int Version { get; private set; }

    /// <summary>Draws one; whoever asks for it disposes it. The source has a function "vec4 colorAt(vec3 direction)" and may include "noise".</summary>
    /// <param name="show">Gets the picture, and perhaps soon a finer one.</param>
    public static CubeSheet Draw(string name, string source, int faceSize, Action<Texture> show, Action<Material>? setUp = null)
    {
        if (!_shaders.TryGetValue(source, out var shader)) _shaders[source] = shader = MakeShader(name, source);
        var material = new Material(shader) { Blend = BlendMode.Solid };
        material.Set("random", Chances);
        material.Set("most", 1000f);
        setUp?.Invoke(material);
        return new(material, faceSize, show);
    }

    public void Dispose()
    {
        Leave();
        _new.Remove(_picture);
        _picture.Dispose();
        _finer?.Dispose();
    }

    /// <summary>Completes what has been drawn since the last time. It has to be called before any of it is shown.</summary>
    internal static void FinishNew()
    {
        foreach (var sheet in _new) sheet.Color.MakeLevels();
        _new.Clear();
    }

    /// <summary>Draws one strip of the first that is still coarse.</summary>
    internal static void Refine()
    {
        // The room for the finer picture takes long, and so did the coarse one.
        if (_coarse is [var first, ..] && first._bornIn != Clock.Frame) first.DrawNextStrip();
    }

    private void DrawNextStrip()
    {
        _finer ??= Make(_faceSize, hasLevels: true);
        Gl.Enable(Gl.ScissorTest);
        var (from, to) = (_finer.Height * _stripsDrawn / Strips, _finer.Height * ++_stripsDrawn / Strips);
        Gl.Scissor(0, from, _finer.Width, to - from);
        Fill(_finer);
        Gl.Disable(Gl.ScissorTest);
        if (_stripsDrawn < Strips) return;
        _finer.Color.MakeLevels();
        _show(_finer.Color);
        _picture.Dispose();
        (_picture, _finer) = (_finer, null);
        Leave();
    }

    private void Leave()
    {
        if (_coarse.Remove(this) && !IsDrawing) Version++;
    }

    private static RenderTarget Make(int faceSize, bool hasLevels) => new(faceSize * Across, faceSize * Down, hasDepth: false, hasLevels: hasLevels);

    private void Fill(RenderTarget target)
    {
        var before = RenderTarget.Current;
        RenderTarget.Use(target);
        RenderTarget.Fill(_material);
        RenderTarget.Use(before);
    }

    internal static Vector3 Direction(int face, float x, float y)
    {
        var (outward, up) = _faces[face];
        return outward + Vector3.Cross(up, -outward) * (x * 2 - 1) + up * (y * 2 - 1);
    }

    internal static Vector2 Uv(int face, float x, float y) =>
        new((face % Across + Border + x * (1 - 2 * Border)) / Across, (face / Across + Border + y * (1 - 2 * Border)) / Down);

    private static Shader MakeShader(string name, string source) => Shader.ForPicture(name, source + """

        const vec3 outward[6] = vec3[](vec3(1,0,0), vec3(-1,0,0), vec3(0,1,0), vec3(0,-1,0), vec3(0,0,1), vec3(0,0,-1));
        void main()
        {
            vec2 cell = floor(uv * vec2(3, 2));
            vec2 spot = ((uv * vec2(3, 2) - cell - border) / (1 - 2 * border)) * 2 - 1;
            int face = int(cell.x) + int(cell.y) * 3;
            vec3 up = face == 2 || face == 3 ? vec3(0,0,1) : vec3(0,1,0);
            result = colorAt(normalize(outward[face] + cross(up, -outward[face]) * spot.x + up * spot.y));
        }
        """.Replace("border", Border.ToString(System.Globalization.CultureInfo.InvariantCulture)));

    /// <summary>Chances for the noise: two layers lie in each place, so that one look finds both.</summary>
    private static Texture MakeRandom()
    {
        const int size = 256;
        var random = new Random(1);
        var numbers = new float[size * size * 4];
        for (var i = 0; i < numbers.Length; i++) numbers[i] = random.NextSingle();
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++) numbers[(y * size + x) * 4 + 1] = numbers[((y + 239) % size * size + (x + 37) % size) * 4];
        return new(size, size, TextureFormat.Data, MemoryMarshal.AsBytes<float>(numbers), repeat: true);
    }
}
