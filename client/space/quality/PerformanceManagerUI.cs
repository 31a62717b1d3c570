/*
 * Draws a window in each frame whose buttons and toggles write straight into the shared current
 * level. ShowLevel notes the switches before its controls and compares them afterwards, so that
 * the level is applied only when something has changed. The window also counts frames between
 * garbage collections, and adds BufferDisplay to its own object or removes it.
 */
using static PerformanceManager;

/// <summary>Shows developers the level of quality, and lets them change it.</summary>
public sealed class PerformanceManagerUI : Component
{
    private const float ScaleStep = 0.1f;

    private Vector2 _place = new(100, 160);
    private bool _showsDevice;

    // Between two collections of memory. Nobody else needs the number, so it is counted only here.
    private int _collections = GC.CollectionCount(0), _frames, _framesSinceGC;

    protected override void OnFrame()
    {
        _frames++;
        // The right side is read before anything is assigned, so the count is kept before it goes
        // back to 0.
        if (GC.CollectionCount(0) is var collections && collections != _collections) (_collections, _framesSinceGC, _frames) = (collections, _frames, 0);
        using var window = Gui.Window("Performance", ref _place, 440);
        if (Gui.Button(_showsDevice ? "Show Level" : "Show Device Info")) _showsDevice = !_showsDevice;
        if (_showsDevice) Gui.Label(QualityManager.instance.deviceInfo.ToString());
        else ShowLevel(PerformanceManager.instance, currentLevel);
    }

    private void ShowLevel(PerformanceManager manager, Level level)
    {
        var mode = Step("Mode", $"{manager.autoMode}");
        // The step is subtracted, so plus leads towards Auto and minus towards Manual: plus at
        // ScreenSizeOnly gives 1 - 1 = 0, which is Auto.
        manager.autoMode = (AutoMode)Math.Clamp((int)manager.autoMode - mode, (int)AutoMode.Auto, (int)AutoMode.Manual);
        Gui.Label($"{manager.FPS:0.0} frames a second, {Window.Size.X * Camera.RenderScale:0} x {Window.Size.Y * Camera.RenderScale:0} pixels");
        Gui.Label($"{_framesSinceGC} frames between collections of memory");
        Gui.Label($"{QualityManager.instance.currentDPI:0} of {ScreenUtl.DPI:0} dots per inch");

        var before = Switches(level);
        // The row shows the scale in use, while the buttons change the suggested one. Minus at 0.5
        // stays at 0.5, so it causes no new apply.
        level.suggestedScreenScale = Math.Clamp(level.suggestedScreenScale + Step("Render scale", $"{QualityManager.instance.screenScale:0.0}") * ScaleStep, 0.5f, 1);
        var (effects, shader, particles) = (Step("Effects", ""), Step("Shaders", $"{level.shaderLevel}"), Step("Particles", $"{level.offScreenFactor}"));
        if (effects > 0) manager.IncreaseLevel();
        else if (effects < 0) manager.ReduceLevel();
        // These only change the level; the comparison at the end has it applied.
        if (shader != 0) _ = shader > 0 ? manager.IncreaseShader() : manager.ReduceShader();
        if (particles != 0) _ = particles > 0 ? manager.IncreaseOffScreen() : manager.ReduceOffScreen();
        level.aberationEnabled = Gui.Toggle(level.aberationEnabled, "Aberation");
        if (level.aberationEnabled) level.aberationBlurEnabled = Gui.Toggle(level.aberationBlurEnabled, "Aberation Blur");
        level.lensEnabled = Gui.Toggle(level.lensEnabled, "Lens Bloom");
        // Any count is brought to one of two whenever this is drawn: 3 becomes 4, and 1 becomes 2.
        level.lensIteration = Gui.Toggle(level.lensIteration > 2, "Lens Quality") ? 4 : 2;
        level.distortionEnabled = Gui.Toggle(level.distortionEnabled, "Distortion");
        level.offScreenEnabled = Gui.Toggle(level.offScreenEnabled, "OffScreen Particles");
        level.alphaFogEnabled = Gui.Toggle(level.alphaFogEnabled, "Fog");
        level.flotsam = Gui.Toggle(level.flotsam, "Flotsam");
        // The component's presence is the state of the toggle, so there is no flag to keep in
        // step.
        var buffers = Get<BufferDisplay>();
        var areWanted = Gui.Toggle(buffers is not null, "Buffers");
        if (areWanted) Object.GetOrAdd<BufferDisplay>();
        else buffers?.DestroyNow();
        if (Switches(level) != before) manager.ApplyLevel(null, true, false);
    }

    /// <summary>
    /// Gives values rather than the level, because that object is changed in place and would always
    /// equal itself. A new switch has to be added here, or changing it in the panel alone applies
    /// nothing.
    /// </summary>
    private static (float, QualityManager.ShaderLevel, OffScreenParticleCamera.Factor, int, int) Switches(Level l)
    {
        var bits = 0;
        // The first switch ends up in the highest bit: aberation and flotsam alone give 1000001,
        // which is 65.
        foreach (var isOn in (ReadOnlySpan<bool>)[l.aberationEnabled, l.aberationBlurEnabled, l.lensEnabled, l.distortionEnabled, l.offScreenEnabled, l.alphaFogEnabled, l.flotsam])
            bits = bits << 1 | (isOn ? 1 : 0);
        return (l.suggestedScreenScale, l.shaderLevel, l.offScreenFactor, l.lensIteration, bits);
    }

    /// <summary>A value between two buttons: 1 when it is to grow, -1 when it is to shrink.</summary>
    private static int Step(string name, string value)
    {
        using var row = Gui.Row();
        // Both buttons are asked in every frame so that both are drawn; if both were pressed, plus
        // would win.
        var step = Gui.Button("-", 40) ? -1 : 0;
        if (Gui.Button("+", 40)) step = 1;
        Gui.Label($"{name}   {value}");
        return step;
    }
}
