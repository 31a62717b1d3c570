/*
 * Checks the overlays that measure and tune drawing: the frame rate display, its quality buttons
 * and the shader profiler. Time is fed in by hand, through frames of a chosen length or a short
 * sleep, so that the expected figures are known beforehand.
 */
using App;

namespace Tests.DevTools;

/// <summary>The windows with which developers watch how fast the game draws.</summary>
public sealed class OverlayTests : GameTest
{
    [Theory]
    [InlineData(60, 1, "60.0 FPS", 0, 1)]
    [InlineData(25, 1, "25.0 FPS", 1, 0)]
    [InlineData(8, -3, "8 FPS", 1, 0.922f)]
    public void TheRateOfFramesShowsHowGoodItIs(int rate, int decimals, string text, float red, float green)
    {
        var hud = new SceneObject("hud").Add<FPSHud>();
        // A negative count of decimals behaves like none, so -3 gives "8 FPS".
        hud.nbDecimal = decimals;
        // The number is of real time.
        Clock.Scale = 0.5f;
        // 3 * rate frames of 1 / rate seconds make three seconds at whatever rate is tested.
        Frames(3 * rate, 1.0 / rate);
        var color = SceneTree.FindAll<Text>().First(shown => shown.Value == text).Color;
        Assert.Equal((red, green), (color.R, MathF.Round(color.G, 3)));
    }

    [Fact]
    public void QualityIsChangedStepByStepWithinItsLimits()
    {
        new SceneObject("hud").Add<FPSHud>();
        var quality = QualityManager.instance;
        quality.MSAALevel = QualityManager.MSAASetting.kNone;
        quality.SetScreenScale(0.99f, apply: false);
        Frames(3);
        // The rows are numbered from 1, so this presses Up#1, Down#2, Down#3 and Up#4. Four
        // presses go beyond the end of a scale: 0.99 must stop at 1.
        foreach (var (row, name) in new[] { "Up", "Down", "Down", "Up" }.Index())
            for (var i = 0; i < 4; i++)
            {
                Press($"{name}#{row + 1}");
                Frames(2);
            }
        Assert.Equal((1, QualityManager.ShaderLevel.kLow, QualityManager.TextureDimention.kQuarter, QualityManager.MSAASetting.kHigh),
            (quality.screenScale, quality.shaderQuality, quality.textureScale, quality.MSAALevel));
        Press("Show Options");
        Frames(2);
        Assert.Null(Pressable.Find("Up"));
        (quality.textureScale, quality.MSAALevel) = (QualityManager.TextureDimention.kFull, QualityManager.MSAASetting.kMedium);
    }

    /// <summary>A shader that one frame draws is paid for when the next one comes, and one frame in each round draws none.</summary>
    [Fact]
    public void EachShaderIsChargedWithItsOwnFrame()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        var profiler = camera.Object.Add<ShaderProfiler>();
        var names = profiler.tests.ConvertAll(test => test.Name);
        Assert.Superset(new HashSet<string> { "planet", "hull", "chart_ground", "gauge", "lens" }, names.ToHashSet());
        Assert.DoesNotContain("noise", names);
        Frames(2);

        camera.OnRendered.Raise(camera);
        // The pause falls between two rendered frames and is charged to the first shader, which
        // puts it on top.
        Thread.Sleep(30);
        camera.OnRendered.Raise(camera);
        Frames(2);
        Assert.Equal(names[0], FirstRow());
        // The other way round, the least comes first.
        Press("Average");
        Frames(2);
        Assert.NotEqual(names[0], FirstRow());
        // With the two raised above this makes names.Count + 1 frames: one for each shader and the
        // one that draws none, hence a full round and "Frame:1".
        for (var i = 1; i < names.Count; i++) camera.OnRendered.Raise(camera);
        Frames(2);
        Assert.True(Sees("Frame:1"));

        static string FirstRow() => SceneTree.FindFirst<ScrollView>()!.Object.GetInChildren<Text>()!.Value;
    }
}
