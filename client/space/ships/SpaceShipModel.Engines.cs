namespace KelmSpace;

// Engines, and the way into and out of warp.
public sealed partial class SpaceShipModel
{
    private const string FlashTemplate = "WarpFlash";
    private const double FlashTime = 3;
    private const float HumReach = 16;

    private AudioSource? _sounds, _hum;
    private readonly List<SceneObject> _engineFx = [];
    private SceneObject? _trail;
    private bool _inWarp, _criticalEngineState;

    /// <summary>The template of what comes out of damaged engines.</summary>
    public string? criticalEngineFx { get; set; } = "EngineDamage";

    /// <summary>That of what each engine leaves behind on the way into warp, and in it.</summary>
    public string? warpParticles { get; set; } = "WarpTrail";

    /// <summary>The fire of the engines; alpha is how strong it burns.</summary>
    public Color impulseInertColor { get; set; } = new(0.3f, 0.75f, 1, 0.45f);
    public Color impulseFullColor { get; set; } = new(0.4f, 0.8f, 1);

    /// <summary>The glow of the hull.</summary>
    public Color warpInertColor { get; set; } = new(0.3f, 0.7f, 1, 0);
    public Color warpFullColor { get; set; } = new(0.35f, 0.7f, 1, 0.22f);
    public Color warpMaxColor { get; set; } = Color.White;

    public bool inWarp
    {
        get => _inWarp;
        set
        {
            if (_inWarp == value) return;
            _inWarp = value;
            animAD?.PlayClip("travel", value ? "warpstart" : "warpend");
            _sounds?.PlayOnce(Sounds.Find(value ? "warp" : "warp_end"));
            ShowTrail(value);
        }
    }

    /// <summary>In combat its engines flicker and throw sparks.</summary>
    public bool criticalEngineState
    {
        get => _criticalEngineState;
        set
        {
            if (_criticalEngineState == value) return;
            _criticalEngineState = value;
            foreach (var effect in _engineFx) Recycle(effect);
            _engineFx.Clear();
            if (!value) GlowTo(warpInertColor, 2);
            else if (criticalEngineFx is not null) _engineFx.AddRange(hull.Engines.Select(engine => Attach(ObjectPool.Spawn(criticalEngineFx, kPoolName)!, engine.Mouth)));
        }
    }

    /// <summary>How hard the engines work, from 0 to 1.</summary>
    public void ImpulseFX(float level)
    {
        hull.Fire = Color.Lerp(impulseInertColor, impulseFullColor, Math.Clamp(level, 0, 1));
        _hum?.Pitch = 1 + level * 0.5f;
    }

    /// <summary>How much the hull glows, from 0 to 1.</summary>
    public void WarpFX(float level) => hull.Glow = Color.Lerp(warpInertColor, warpFullColor, Math.Clamp(level, 0, 1));

    /// <summary>For events of clips: 0 ends the glow of the hull, 1 lights it, 2 ends in a flash. Their number says how long it takes.</summary>
    public void AnimateWarp(ClipEvent e)
    {
        if (e.Whole is < 0 or > 2) return;
        GlowTo(e.Whole switch { 0 => warpInertColor, 1 => warpFullColor, _ => warpMaxColor }, e.Number);
        if (e.Whole == 2) Flash(e.Number).Forget();
    }

    /// <summary>For events of clips: 0 lets the engines rest, 1 has them work.</summary>
    public void AnimateImpulse(ClipEvent e) =>
        Tween.To(hull, static h => h.Fire, static (h, fire) => h.Fire = fire, e.Whole > 0 ? impulseFullColor : impulseInertColor, e.Number);

    private void StartHum()
    {
        _sounds = Object.Add<AudioSource>();
        _sounds.Group = Mixer.Main.Find("ship_combat");
        _hum = Object.Add<AudioSource>();
        _hum.Group = Mixer.Main.Find("ship_engines");
        (_hum.Sound, _hum.Loop, _hum.HasPlace, _hum.MaxDistance) = (Sounds.Find("engine_hum"), true, true, HumReach);
        _hum.Play();
    }

    private void RunEngines()
    {
        ImpulseFX(_criticalEngineState ? Noise.At((float)(Clock.Time % 1000) * 95) : 1);
        if (_criticalEngineState) WarpFX(Noise.At((float)(Clock.Time % 1000) * 50 + 1.4f));
    }

    private void ShowTrail(bool isWanted)
    {
        if (isWanted && warpParticles is not null && _trail.Live() is null)
        {
            _trail = new SceneObject("trail", hull.Object) { Layer = hull.Object.Layer };
            foreach (var (mouth, radius) in hull.Engines)
            {
                var stream = Attach(Templates.Create(warpParticles, _trail), mouth);
                stream.Transform.LocalScale = Vector3.One * radius;
            }
            return;
        }
        // What is in the air stays until it has faded.
        foreach (var stream in _trail.Live()?.GetAllInChildren<Particles>() ?? []) stream.Stop();
    }

    private SceneObject Attach(SceneObject effect, Vector3 at)
    {
        if (effect.Parent is null) effect.SetParent(hull.Object);
        effect.Transform.ResetPlacement();
        effect.Transform.LocalPosition = at;
        return effect;
    }

    private void GlowTo(Color glow, double seconds) => Tween.To(hull, static h => h.Glow, static (h, v) => h.Glow = v, glow, seconds);

    private async Task Flash(double delay)
    {
        await Loop.Delay(delay);
        if (IsDestroyed) return;
        var flash = Templates.Create(FlashTemplate, Object);
        await Loop.Delay(FlashTime);
        flash.Live()?.Destroy();
    }
}
