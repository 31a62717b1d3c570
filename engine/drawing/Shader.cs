using System.Text;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace Engine;

/// <summary>A program for the graphics card, compiled when it is first used. One that fails is logged, and what uses it is not drawn.</summary>
public sealed unsafe partial class Shader
{
    private static readonly Dictionary<string, MaterialValue> _globals = [];
    private static readonly List<WeakReference<Shader>> _all = [];

    // Drawing in software, the driver keeps more than a megabyte for each. The home screen and any other together need fewer.
    private const int MostCompiled = 40;

    // In seconds. What has just been left may soon be wanted again.
    private const double LeastRest = 10;

    private static readonly List<Shader> _compiled = [];

    private readonly string _vertexSource;
    private readonly string _fragmentSource;
    private readonly Dictionary<string, int> _locations = [];
    private uint _program;
    private int _detail;
    private bool _isBroken;
    private double _lastUse;

    public Shader(string name, string vertexSource, string fragmentSource)
    {
        (Name, _vertexSource, _fragmentSource) = (name, vertexSource, fragmentSource);
        lock (_all) _all.Add(new(this));
    }

    /// <summary>All that somebody may still draw with.</summary>
    public static IReadOnlyList<Shader> All
    {
        get
        {
            lock (_all)
            {
                _all.RemoveAll(static entry => !entry.TryGetTarget(out _));
                return [.. _all.Select(static entry => entry.TryGetTarget(out var shader) ? shader : null).OfType<Shader>()];
            }
        }
    }

    /// <summary>How much shaders take trouble over, from 0 to 3. They read it as DETAIL, and those that do are compiled anew when it changes.</summary>
    public static int Detail { get; set; } = 3;

    public string Name { get; }

    /// <summary>Whether the graphics card can draw with it. One that was never used is compiled to find out.</summary>
    public bool IsSupported
    {
        get
        {
            if (Window.IsOpen && !IsCurrent) Compile();
            return !_isBroken;
        }
    }

    /// <summary>For interface elements without pictures.</summary>
    public static Shader Flat { get; } = ForInterface("flat", "vec4 shade(vec4 color) { return color; }", usesSprites: false);

    /// <summary>A shader for interface elements: the source has one function, "vec4 shade(vec4 color)", that gets the usual colour, not premultiplied.</summary>
    /// <param name="usesSprites">Without them it is cheaper, and gets the plain colour of the element.</param>
    public static Shader ForInterface(string name, string source, bool usesSprites = true) =>
        new(name, CanvasRenderer.VertexSource, CanvasRenderer.FragmentSource
            .Replace("vec4 shade(vec4 color) { return color; }", source)
            .Replace("sprite() * color", usesSprites ? "sprite() * color" : "color"));

    /// <summary>A shader for <see cref="RenderTarget.Fill"/>: the source writes "result", and finds its place in "uv", from 0 at the lower left to 1.</summary>
    public static Shader ForPicture(string name, string source) => new(name, """
        #version 330
        out vec2 uv;
        void main()
        {
            // One triangle that reaches over the whole target.
            uv = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2;
            gl_Position = vec4(uv * 2 - 1, 0, 1);
        }
        """, "#version 330\nin vec2 uv;\nout vec4 result;\n" + source);

    /// <summary>
    /// A shader for things in the world. The source has one function, "vec4 shade()", that gives a premultiplied colour; what it
    /// can read is declared in <see cref="SpaceShaders"/>. Without a source it is the content's file of that name.
    /// </summary>
    public static Shader ForSpace(string name, string? source = null) =>
        new(name, SpaceShaders.VertexSource, SpaceShaders.FragmentSource + (source ?? $"#include \"{name}\""));

    // Values that every shader gets which has an input of that name.
    public static void SetGlobal(string name, float value) => MaterialValue.Put(_globals, name, new(value));
    public static void SetGlobal(string name, Color value) => MaterialValue.Put(_globals, name, new(new Vector4(value.R, value.G, value.B, value.A)));
    public static void SetGlobal(string name, Vector2 value) => MaterialValue.Put(_globals, name, new(value));
    public static void SetGlobal(string name, Vector3 value) => MaterialValue.Put(_globals, name, new(value));
    public static void SetGlobal(string name, Vector4 value) => MaterialValue.Put(_globals, name, new(value));
    public static void SetGlobal(string name, Matrix4x4 value) => MaterialValue.Put(_globals, name, new(value));
    public static void SetGlobal(string name, Texture? value) => MaterialValue.Put(_globals, name, new(value));

    /// <summary>Makes it the one that draws; false when it cannot be.</summary>
    internal bool Use()
    {
        if (!IsCurrent) Compile();
        if (_isBroken) return false;
        Gl.UseProgram(_program);
        _lastUse = Clock.UnscaledTime;
        return true;
    }

    /// <summary>Has the driver forget the one that has not been used for longest, if there are many. It is compiled anew when somebody needs it.</summary>
    internal static void Tidy()
    {
        if (Camera.HasSampledEdges || _compiled.Count <= MostCompiled) return;
        var oldest = _compiled[0];
        foreach (var shader in _compiled)
            if (shader._lastUse < oldest._lastUse) oldest = shader;
        if (Clock.UnscaledTime < oldest._lastUse + LeastRest) return;
        _compiled.Remove(oldest);
        Rlgl.UnloadShaderProgram(oldest._program);
        oldest._program = 0;
        SystemHeap.ReturnSmallBlocksLater();
    }

    internal void ApplyGlobals(ref int slot) => Apply(_globals, ref slot);

    internal void Apply(Dictionary<string, MaterialValue> values, ref int slot)
    {
        foreach (var (name, value) in values)
            if (Location(name) is var location and >= 0) value.Apply(location, ref slot);
    }

    /// <summary>Whether it has an input of that name.</summary>
    internal bool Uses(string name)
    {
        if (!IsCurrent) Compile();
        return !_isBroken && Location(name) >= 0;
    }

    internal int Location(string name)
    {
        if (_locations.TryGetValue(name, out var location)) return location;
        fixed (byte* text = Encoding.UTF8.GetBytes(name + '\0')) location = Rlgl.GetLocationUniform(_program, (sbyte*)text);
        return _locations[name] = location;
    }

    private bool IsCurrent => _isBroken || _program != 0 && (_detail == Detail || _detail < 0);

    private void Compile()
    {
        if (_program != 0) Rlgl.UnloadShaderProgram(_program);
        _locations.Clear();
        var source = Include(_fragmentSource);
        _detail = source.Contains("DETAIL") ? Detail : -1;
        if (_detail >= 0) source = source.Replace("#version 330", $"#version 330\n#define DETAIL {_detail}");
        fixed (byte* vertex = Encoding.UTF8.GetBytes(_vertexSource + '\0'), fragment = Encoding.UTF8.GetBytes(source + '\0'))
            _program = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        // Raylib answers a broken one with its own default.
        _isBroken = _program == 0 || _program == Rlgl.GetShaderIdDefault();
        _lastUse = Clock.UnscaledTime;
        _compiled.Remove(this);
        if (!_isBroken) _compiled.Add(this);
        if (_isBroken) Log.Error($"The shader {Name} does not compile; what uses it stays invisible");
    }

    /// <summary>Puts the content's files in the place of the lines that name them.</summary>
    private string Include(string source) => !source.Contains("#include") ? source : IncludeLine().Replace(source, line =>
    {
        var file = line.Groups[1].Value;
        if (Resources.Text("shaders/" + file) is { } text) return Include(text);
        Log.WarnOnce($"The shader {Name} needs shaders/{file}, which is missing");
        return "";
    });

    [GeneratedRegex("^#include \"(.+)\"", RegexOptions.Multiline)]
    private static partial Regex IncludeLine();
}
