/*
 * Checks how PerformanceManager moves the static currentLevel up and down, and what follows from
 * it for cameras, debris and shaders. Each test that needs a level sets a fresh one first, because
 * it is shared. Measure feeds frame times straight into the manager, so no real time passes, while
 * other tests call ReduceLevel and IncreaseLevel directly. The rest covers how texture variants,
 * levels sent by the server and render scales are worked out.
 */
using static PerformanceManager;
using Factor = OffScreenParticleCamera.Factor;

namespace Tests;

public sealed class QualityTests : GameTest
{
    /// <summary>
    /// Reads the shared level anew each time, so it also follows a level that was replaced.
    /// </summary>
    private static Level Level => currentLevel;

    [Fact]
    public void FourSlowMeasurementsInARowTakeAStepDown()
    {
        currentLevel = new() { bundleVariantLevel = AssetBundleManager.BundleVariantLevel.hd };
        var manager = PerformanceManager.instance;
        Measure(manager, 20, times: 3);
        // 26 lies between slow and fast: it does not complete the four, nor does it begin the
        // count anew. That is why a single slow one is enough afterwards.
        Measure(manager, 26);
        Assert.Equal(4, Level.lensIteration);
        Measure(manager, 20);
        Assert.Equal(2, Level.lensIteration);

        // A fast one in between begins the count anew, and after each step nothing is measured for a second.
        Measure(manager, 20, times: 3);
        Measure(manager, 60);
        Measure(manager, 20, times: 3);
        Assert.True(Level.aberationBlurEnabled);
        Measure(manager, 20);
        Assert.False(Level.aberationBlurEnabled);

        manager.autoMode = AutoMode.Manual;
        // In manual mode the speed is still measured, but even nine slow results take no step.
        Measure(manager, 20, times: 9);
        Assert.Equal((Factor.Quarter, 20), (Level.offScreenFactor, MathF.Round(manager.FPS)));
    }

    [Fact]
    public void AStepThatIsTooMuchIsNotTriedAgainAtOnce()
    {
        currentLevel = new() { bundleVariantLevel = AssetBundleManager.BundleVariantLevel.hd, lensIteration = 2 };
        var manager = PerformanceManager.instance;
        // Four fast measurements in a row lead up, just as four slow ones lead down.
        Measure(manager, 60, times: 4);
        Assert.Equal(4, Level.lensIteration);
        Measure(manager, 20, times: 4);
        // A step up that had to be taken back makes the manager wait longer: 15 fast measurements
        // are not enough now, and the sixteenth brings the step.
        Measure(manager, 60, times: 15);
        Assert.Equal(2, Level.lensIteration);
        Measure(manager, 60);
        Assert.Equal(4, Level.lensIteration);
    }

    /// <summary>
    /// The version of OpenGL ES decides first: 3.1 gives etc2. With 2.0 it depends on the card,
    /// where an Adreno gets atc and a Mali no variant. Away from Android there is none either.
    /// </summary>
    [Theory]
    [InlineData("Android", 35, "OpenGL ES 3.1", "", "etc2/")]
    [InlineData("Android", 25, "OpenGL ES 2.0", "Adreno 330", "atc/")]
    [InlineData("Android", 35, "OpenGL ES 2.0", "Mali", "")]
    [InlineData("Linux", 50, "4.5", "NVIDIA", "")]
    public void PhonesHaveTexturesOfTheirOwn(string platform, int shaderLevel, string version, string card, string expected) =>
        Assert.Equal(expected, QualityManager.GetAndroidCompressionVariant(new() { platform = platform, gfxShaderLevel = shaderLevel, gfxDeviceVersion = version, gfxDeviceName = card }));

    [Fact]
    public void StepsLeadToTheBottomAndBack()
    {
        currentLevel = new() { bundleVariantLevel = AssetBundleManager.BundleVariantLevel.hd };
        var manager = PerformanceManager.instance;
        // Twenty calls are more than there are steps. Those beyond the end must change nothing, in
        // both directions.
        for (var i = 0; i < 20; i++) manager.ReduceLevel();
        Assert.False(Level.lensEnabled || Level.aberationEnabled || Level.alphaFogEnabled || Level.offScreenEnabled || Level.flotsam);
        Assert.Equal(QualityManager.ShaderLevel.kMedium, QualityManager.instance.shaderQuality);
        for (var i = 0; i < 20; i++) manager.IncreaseLevel();
        Assert.True(Level is { lensIteration: 4, aberationBlurEnabled: true, offScreenFactor: Factor.Quarter, flotsam: true, shaderLevel: QualityManager.ShaderLevel.kHigh });
    }

    [Fact]
    public void AStepSwitchesTheEffectOfEachCamera()
    {
        // Most effects are already reduced here, so that the next step down is the one that
        // switches the distortion off.
        currentLevel = new() { bundleVariantLevel = AssetBundleManager.BundleVariantLevel.hd, lensIteration = 2, aberationEnabled = false, offScreenFactor = Factor.Eighth, shaderLevel = QualityManager.ShaderLevel.kMedium };
        var camera = new SceneObject("camera");
        var haze = camera.Add<DistortionImageEffect>();
        camera.Add<LODCamera>();
        Assert.True(haze.Enabled);
        PerformanceManager.instance.ReduceLevel();
        Assert.False(haze.Enabled);
        PerformanceManager.instance.IncreaseLevel();
        Assert.True(haze.Enabled);
    }

    [Fact]
    public void TheLowestKindOfContentHasNoEffectsAndStays()
    {
        currentLevel = new() { bundleVariantLevel = AssetBundleManager.BundleVariantLevel.ld };
        var manager = PerformanceManager.instance;
        // With ld content a step up has no effect: lens and debris stay off and the shaders stay
        // at kLow.
        manager.IncreaseLevel();
        Assert.False(Level.lensEnabled || Level.flotsam);
        Assert.Equal(QualityManager.ShaderLevel.kLow, QualityManager.instance.shaderQuality);
    }

    [Fact]
    public void ALevelHoldsForPlacesThatLoadLater()
    {
        currentLevel = new() { bundleVariantLevel = AssetBundleManager.BundleVariantLevel.hd, flotsam = false };
        var manager = PerformanceManager.instance;
        var debris = new SceneObject("place").Add<KelmSpace.FlotsamDescriptor>();
        // The descriptor asks for the level when it is added and switches its own object off. A
        // later step has to find it although it is inactive.
        Assert.False(debris.Object.IsActive);
        manager.IncreaseLevel();
        Assert.True(debris.Object.IsActive);
    }

    [Fact]
    public void OnlyFramesInWhichSpaceIsDrawnAreMeasured()
    {
        currentLevel = new() { bundleVariantLevel = AssetBundleManager.BundleVariantLevel.hd };
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Object.Add<LODCamera>();
        var manager = PerformanceManager.instance;
        Frames(300);
        // Frames alone give no measurement; it takes the camera's OnRendered, which is raised by
        // hand below.
        Assert.Equal(0, manager.FPS);
        for (var i = 0; i < 300; i++)
        {
            camera.OnRendered.Raise(camera);
            Frames();
        }
        Assert.NotEqual(0, manager.FPS);
    }

    [Fact]
    public void LevelsOfTheServerAreReadWithCare()
    {
        var level = new Level();
        // Kept before reading, since the format in the data must not replace it.
        var own = level.textureCompressionVariant;
        JsonSerializable.Deserialize(level, new Dictionary<string, object?>
        {
            ["rev"] = 0, ["aberationOn"] = false, ["distortionEnabled"] = true, ["textureCompressionFormat"] = "other/", ["shaderLevel"] = "kMedium",
        }, ListMode.kReplace);
        // The shader level is taken over from its name. The key distortionEnabled does not switch
        // the field on, and the unknown texture format is ignored.
        Assert.Equal((false, own, QualityManager.ShaderLevel.kMedium), (level.distortionEnabled, level.textureCompressionVariant, level.shaderLevel));
        Assert.Equal(1, JsonSerializable.Serialize(level)["rev"]);
    }

    /// <summary>
    /// The scale is raised until 480 rows are left, but never above 1: 720 × 0.5 would be 360, so
    /// it becomes 480 / 720. At 400 rows even the full size is too small, which gives 1.
    /// </summary>
    [Theory]
    [InlineData(1080, 0.5f, 0.5f)]
    [InlineData(720, 0.5f, 2 / 3f)]
    [InlineData(400, 0.75f, 1)]
    public void SmallWindowsKeepEnoughPixels(int height, float scale, float expected) =>
        Assert.Equal(expected, QualityManager.ScaleFor(new(height * 2, height), scale), 0.001f);

    /// <summary>
    /// Feeds the manager the given number of measurements, each made of 31 frames of equal length.
    /// </summary>
    private static void Measure(PerformanceManager manager, int fps, int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            // Past any pause.
            while (manager.IsPausing) manager.Track(0.1f);
            for (var frame = 0; frame < 31; frame++) manager.Track(1f / fps);
        }
    }
}
