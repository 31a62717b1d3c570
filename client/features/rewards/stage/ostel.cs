#pragma warning disable CS8981 // This name is given.

/// <summary>The sun behind the planet, before which rewards are revealed. It rises when a screen opens it.</summary>
public abstract class ostel : Component
{
    private const double RiseTime = 1.3;

    // Where the edge of the planet is in the middle of the screen, as a share of its height from below.
    private const float Horizon = 0.3939f;

    private static readonly Color _sunlight = Color.Parse("#FFC460");

    private ShaderPicture sun = null!;
    private ShaderPicture glow = null!;
    private Particles part = null!;
    private Particles jackpot = null!;
    private Particles buyAgain = null!;

    private Tween? _rise;
    private Tween? _tint;
    private float _intensity;
    private Color _light = _sunlight;

    /// <summary>Whether the sun is up, or on its way.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Slow machines do without what moves and costs much.</summary>
    protected static bool IsPlain => Camera.RenderScale < 0.75f;

    /// <summary>The colour of the sun, and of all that it shines on.</summary>
    public Color Light
    {
        get => _light;
        set
        {
            if (_light == value) return;
            // The air is drawn for one colour at a time, so it goes ahead.
            glow.Tint = value;
            _tint?.Kill();
            _tint = Tween.To(this, static o => o._light, static (o, color) => o.Shine(color), value, 0.4);
        }
    }

    /// <summary>What has no rarity stands in plain sunlight.</summary>
    protected static Color LightOf(int rarity) => rarity > 0 ? ItemFrames.LightOf(rarity) : _sunlight;

    /// <summary>Has an element keep its place over the edge of the planet, whatever the window's shape. It is placed as for 16:9.</summary>
    public static void PutOnHorizon(RectTransform rect)
    {
        var place = rect.AnchoredPosition;
        rect.AnchorMin = rect.AnchorMax = new(0.5f, Horizon);
        rect.AnchoredPosition = place + new Vector2(0, (0.5f - Horizon) * Canvas.Reference.Y);
    }

    public void PortalReset()
    {
        IsOpen = false;
        _rise?.Kill();
        part.Stop();
        part.Clear();
        jackpot.Stop();
        jackpot.Clear();
        SetIntensity(0);
    }

    public void PortalOpen()
    {
        IsOpen = true;
        sun.Moves = !IsPlain;
        _rise?.Kill();
        _rise = Tween.To(this, static o => o._intensity, static (o, value) => o.SetIntensity(value), 1f, RiseTime);
        if (!IsPlain) part.Play();
    }

    public void Jackpot() => jackpot.Play();

    public void BuyAgain() => buyAgain.Play();

    protected override void OnStarted()
    {
        if (!IsOpen) PortalReset();
    }

    private void SetIntensity(float value)
    {
        _intensity = value;
        glow.Alpha = value;
        Shine(_light);
    }

    private void Shine(Color color)
    {
        _light = color;
        sun.Tint = color.WithAlpha(_intensity);
    }
}
