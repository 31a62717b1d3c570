namespace Game.Continuum;

/// <summary>One vessel of the hall: the light that gathers in it, and what that throws around.</summary>
public sealed class Vessel
{
    private const double ShutterTime = 0.4, RiseTime = 0.6, FlashTime = 0.3, DrainTime = 0.7;

    private static readonly Color _filling = Color.Parse("#F285CF"), _full = Color.Parse("#FF9AD8"), _hot = Color.Parse("#FF3B30");

    // What is below the light has to be drawn anew when that changes, so it does in steps.
    private const float Steps = 40;

    private readonly SceneObject _owner;
    private readonly Material _glass;
    private readonly GlowSpot _halo, _pool;
    private readonly int _number;

    internal Vessel(SceneObject owner, Material glass, GlowSpot halo, GlowSpot pool, int number) =>
        (_owner, _glass, _halo, _pool, _number) = (owner, glass, halo, pool, number);

    /// <summary>How full it is, from 0 to 1.</summary>
    public float Fill { get; set; }

    /// <summary>The glow of one that cools down.</summary>
    public float Heat { get; set; }

    /// <summary>The rings that stand in a full one.</summary>
    public float Hum { get; set; }

    /// <summary>How far its shutter is down.</summary>
    public float Shut { get; set; } = 1;

    /// <summary>The moment in which it has become full.</summary>
    public float Flash { get; set; }

    private bool IsMoving { get; set; }

    /// <summary>Sets it back to how it is found: shut and dark.</summary>
    public void Close()
    {
        Tweens.Kill(this);
        (Fill, Heat, Hum, Flash, Shut, IsMoving) = (0, 0, 0, 0, 1, false);
    }

    /// <summary>Opens the shutter, and lets the light rise to its level.</summary>
    public void Open(float fill, bool isFull, bool isHot, double delay)
    {
        Tweens.Kill(this);
        IsMoving = true;
        Move(static v => v.Shut, static (v, value) => v.Shut = value, 0, ShutterTime).Delay(delay).Ease(Ease.InOutCubic);
        Move(static v => v.Heat, static (v, value) => v.Heat = value, isHot ? 1 : 0, RiseTime).Delay(delay + ShutterTime);
        Move(static v => v.Hum, static (v, value) => v.Hum = value, isFull ? 1 : 0, RiseTime).Delay(delay + ShutterTime + RiseTime / 2);
        Move(static v => v.Fill, static (v, value) => v.Fill = value, isFull ? 1 : fill, RiseTime).Delay(delay + ShutterTime).Ease(Ease.OutCubic).OnComplete(() => IsMoving = false);
    }

    /// <summary>Shows what the clock has added, unless the vessel is in the middle of something.</summary>
    public void Follow(float fill)
    {
        if (!IsMoving) Fill = fill;
    }

    /// <summary>The light has reached the top.</summary>
    public void BecomeFull()
    {
        Tweens.Kill(this);
        IsMoving = false;
        (Heat, Flash) = (0, 1);
        Move(static v => v.Fill, static (v, value) => v.Fill = value, 1, FlashTime);
        Move(static v => v.Flash, static (v, value) => v.Flash = value, 0, FlashTime * 2).Delay(FlashTime / 2);
        Move(static v => v.Hum, static (v, value) => v.Hum = value, 1, RiseTime).Delay(FlashTime);
    }

    /// <summary>The light runs down into the foot, which is hot then.</summary>
    public Tween Drain()
    {
        Tweens.Kill(this);
        IsMoving = true;
        Move(static v => v.Hum, static (v, value) => v.Hum = value, 0, DrainTime / 2);
        return Move(static v => v.Fill, static (v, value) => v.Fill = value, 0, DrainTime).Ease(Ease.InCubic).OnComplete(() => IsMoving = false);
    }

    public void CoolDown() => Move(static v => v.Heat, static (v, value) => v.Heat = value, 1, RiseTime);

    public void StopCooling() => Move(static v => v.Heat, static (v, value) => v.Heat = value, 0, RiseTime);

    internal void Draw(float seconds)
    {
        var light = Color.Lerp(_filling, _full, Hum);
        _glass.Set("tint", Color.Lerp(light, Color.White, Flash));
        _glass.Set("look", new Vector4(Fill * 0.985f, Heat, Hum, _number));
        _glass.Set("shut", Shut);
        _glass.Set("seconds", seconds);
        var strength = Fill > 0.01f ? 0.12f + 0.14f * Fill + 0.36f * Hum + 0.6f * Flash : 0;
        var around = Color.Lerp(light, _hot, Heat);
        Shine(_halo, around, Math.Max(strength, 0.26f * Heat));
        Shine(_pool, around, Math.Max(strength * 1.4f, 0.42f * Heat));
    }

    private static void Shine(GlowSpot spot, Color color, float strength)
    {
        var shown = color.WithAlpha(MathF.Round(Math.Min(strength, 1) * Steps) / Steps);
        if (spot.Color != shown) spot.Color = shown;
    }

    private Tween Move(Func<Vessel, float> get, Action<Vessel, float> set, float to, double seconds) => Tween.To(this, get, set, to, seconds).For(_owner);
}
