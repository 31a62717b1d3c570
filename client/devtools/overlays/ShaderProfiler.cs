using System.Diagnostics;

/// <summary>
/// Finds out what each of the game's shaders costs on this machine. It sits on a camera and fills a picture that nobody sees with one
/// shader after the other, many times in a frame. How long that frame takes is charged to the shader. The scene "ShaderProfiler" has one.
/// </summary>
public sealed partial class ShaderProfiler : Component
{
    private const string ShaderFolder = "shaders/";

    private readonly Dictionary<string, Result> results = [];
    private List<ResultDisplay> resultDisplay = [];
    private RenderTarget? _unseen;
    private Result? _drawn;
    private long lastTime;
    private int curIdx;
    private int curPass;

    /// <summary>How often a shader fills the picture in its frame.</summary>
    public int drawCount { get; set; } = 50;

    /// <summary>Stands in for every texture that a shader reads.</summary>
    public Texture texture { get; set; } = CubeSheet.Chances;

    /// <summary>What is measured, in this order; unless told otherwise, all shaders of the game.</summary>
    public List<Test> tests { get; } = [];

    protected override void OnCreated()
    {
        // A processor that draws needs no more to show a difference.
        if (QualityManager.instance.deviceInfo.isSoftware) drawCount = 1;
        if (tests.Count == 0) tests.AddRange(FindShaders().Select(shader => new Test(shader)));
        Prefill();
    }

    protected override void OnEnabled() => Get<Camera>()!.OnRendered.Add(Measure);

    protected override void OnDisabled()
    {
        Get<Camera>()?.OnRendered.Remove(Measure);
        // Whatever happens now is no shader's fault.
        _drawn = null;
    }

    protected override void OnFrame() => Draw();

    protected override void OnDestroyed() => _unseen?.Dispose();

    /// <summary>All shaders in the content; some files only lend functions to others.</summary>
    internal static List<Shader> FindShaders()
    {
        var found = StarChart.MakeSampleShaders().ToList();
        foreach (var name in Resources.Names.Where(name => name.StartsWith(ShaderFolder, StringComparison.Ordinal)).Select(name => name[ShaderFolder.Length..]).Order())
        {
            var source = Resources.Text(ShaderFolder + name)!;
            if (found.Exists(shader => shader.Name == name)) continue;
            if (source.Contains("vec4 shade()")) found.Add(Shader.ForSpace(name));
            else if (source.Contains("vec4 shade(vec4 ")) found.Add(Shader.ForInterface(name, $"#include \"{name}\"\n"));
            else if (source.Contains("void main()")) found.Add(Shader.ForPicture(name, $"#include \"{name}\""));
        }
        return found;
    }

    private void Measure(Camera camera) => Profile(drawCount);

    private void Prefill()
    {
        results.Clear();
        foreach (var test in tests) results[test.Name] = new();
    }

    /// <summary>Charges the time since the last frame to the shader that was drawn in it, and draws the next one.</summary>
    private void Profile(int n)
    {
        var now = Stopwatch.GetTimestamp();
        _drawn?.Add((float)Stopwatch.GetElapsedTime(lastTime, now).TotalSeconds);
        (lastTime, _drawn) = (now, null);
        if (curIdx < tests.Count)
        {
            var test = tests[curIdx++];
            _drawn = results[test.Name];
            Fill(test, n);
        }
        else (curIdx, curPass) = (0, curPass + 1);
        resultDisplay = [.. results.Select(result => result.Value.GetDisplayData() with { Name = result.Key })];
        Sort();
    }

    private void Fill(Test test, int n)
    {
        var size = Window.Size;
        if (_unseen is null || new Vector2(_unseen.Width, _unseen.Height) != size)
        {
            _unseen?.Dispose();
            _unseen = new((int)size.X, (int)size.Y, hasDepth: false);
        }
        var before = RenderTarget.Current;
        RenderTarget.Use(_unseen);
        RenderTarget.Fill(test.GetMaterial(texture), n);
        RenderTarget.Use(before);
    }

    /// <summary>A shader to measure.</summary>
    public sealed class Test(Shader shader)
    {
        private readonly Material material = new(shader.OverPicture());

        public string Name => shader.Name;

        internal Material GetMaterial(Texture texture)
        {
            foreach (var id in shader.TextureIds) material.Set(id, texture);
            return material;
        }
    }
}
