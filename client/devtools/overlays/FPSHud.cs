using System.Collections;
using System.Globalization;
using static QualityManager;

/// <summary>Shows how fast the game runs while a developer changes its quality by hand. Put it into any scene; one with nothing else is "FPSHud".</summary>
public sealed class FPSHud : Component
{
    private const float Fluent = 30, Slow = 10;
    private const int MostDecimals = 10;
    private const float ScaleStep = 0.02f;

    private float accum;
    private int frames;
    private Color color = Color.White;
    private string sFPS = "";
    private Vector2 _place = new(5, 5);

    /// <summary>Whether the number shows in a colour how good it is.</summary>
    public bool updateColor { get; set; } = true;

    /// <summary>Seconds from one number to the next.</summary>
    public float frequency { get; set; } = 0.5f;

    public int nbDecimal { get; set; } = 1;

    /// <summary>Whether the quality is shown.</summary>
    public bool showOptions { get; set; } = true;

    protected override void OnStarted() => StartRoutine(Sample());

    protected override void OnFrame()
    {
        // In real time, whatever the game's clock does.
        accum += 1 / Clock.UnscaledDelta;
        frames++;
        Draw();
    }

    private IEnumerator Sample()
    {
        while (true)
        {
            if (frames > 0) ShowAverage(accum / frames);
            (accum, frames) = (0, 0);
            yield return Wait.Seconds(frequency);
        }
    }

    private void ShowAverage(float average)
    {
        sFPS = average.ToString("F" + Math.Clamp(nbDecimal, 0, MostDecimals), CultureInfo.InvariantCulture);
        color = average >= Fluent ? new(0, 1, 0) : average > Slow ? new(1, 0, 0) : new(1, 235 / 255f, 4 / 255f);
    }

    private void Draw()
    {
        using var window = Gui.Window("FPS", ref _place, 420);
        using (Gui.Row())
        {
            (Gui.Color, Gui.Weight) = (updateColor ? color : Color.White, 700);
            Gui.Label(sFPS + " FPS", 160);
            (Gui.Color, Gui.Weight) = (Color.White, 500);
            showOptions = Gui.Toggle(showOptions, "Show Options");
        }
        if (showOptions) ShowOptions(QualityManager.instance);
    }

    private static void ShowOptions(QualityManager quality)
    {
        Gui.Label($"Current Resolution : {Window.Size.X} by {Window.Size.Y}");
        if (Step("Screen", quality.screenScale.ToString("0.00", CultureInfo.InvariantCulture)) is var step and not 0)
            quality.SetScreenScale(quality.screenScale + step * ScaleStep, apply: true);
        quality.shaderQuality = (ShaderLevel)Math.Clamp((int)quality.shaderQuality + Step("Shader", $"{quality.shaderQuality}"), (int)ShaderLevel.kLow, (int)ShaderLevel.kExtreme);
        // More is a smaller number here.
        quality.textureScale = (TextureDimention)Math.Clamp((int)quality.textureScale - Step("Texture", $"{quality.textureScale}"), (int)TextureDimention.kFull, (int)TextureDimention.kQuarter);
        var levels = Enum.GetValues<MSAASetting>();
        quality.MSAALevel = levels[Math.Clamp(Array.IndexOf(levels, quality.MSAALevel) + Step("MSAA", $"{quality.MSAALevel}"), 0, levels.Length - 1)];
    }

    /// <summary>A value with two buttons: 1 when it is to rise, -1 when it is to fall.</summary>
    private static int Step(string name, string value)
    {
        using var row = Gui.Row();
        Gui.Label($"{name} : {value}", 220);
        var step = Gui.Button("Up", 80) ? 1 : 0;
        return Gui.Button("Down", 80) ? -1 : step;
    }
}
