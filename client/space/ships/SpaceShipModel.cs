using Space;

namespace KelmSpace;

/// <summary>A ship in the world. It knows no rules: whoever shows it says what it does.</summary>
public sealed partial class SpaceShipModel : Component
{
    private readonly float _phase = Chance.Range(0f, 60f);
    private (string Name, bool IsPlayer)? _loaded;

    /// <summary>What it looks like.</summary>
    public ShipModel hull = null!;

    /// <summary>Where its captain's name is shown.</summary>
    public Transform? nameLabel;

    public enum ShipSize { Small, Standard, Large }

    public ShipSize shipSize { get; set; } = ShipSize.Standard;

    /// <summary>How near the camera comes to it, and how far it goes.</summary>
    public Vector2 shipZoom { get; set; } = new(0.6f, 6);

    /// <summary>Its engines run at full power.</summary>
    public bool inCombat { get; set; }

    public AnimationAssistantDirector? animAD => Get<AnimationAssistantDirector>();

    /// <summary>Other captains' ships, and all on slow machines, are shown by a simpler model where there is one.</summary>
    public static string GetModelName(string name, bool isPlayer)
    {
        if (isPlayer && AssetBundleManager.variantLevel != AssetBundleManager.BundleVariantLevel.ld) return name;
        var proxy = name.Replace("model_", "proxy_");
        return AssetBundleManager.instance.AssetBundleExists(proxy) ? proxy : name;
    }

    /// <summary>Has the template of a model ready when it is done. Then either <see cref="Create"/> or <see cref="UnloadModel"/> is due.</summary>
    public static AssetBundleLoadAssetOperation LoadModel(string name, bool isPlayer)
    {
        var bundle = GetModelName(name, isPlayer);
        return AssetBundleManager.instance.LoadAssetAsync(bundle, bundle);
    }

    /// <summary>Makes a ship of a model that has been loaded. At its end the model is let go.</summary>
    public static SpaceShipModel Create(string name, bool isPlayer, SceneObject parent)
    {
        var ship = Templates.Create<SpaceShipModel>(GetModelName(name, isPlayer), parent);
        ship.Transform.ResetPlacement();
        ship._loaded = (name, isPlayer);
        return ship;
    }

    public static void UnloadModel(string name, bool isPlayer)
    {
        if (AssetBundleManager.exists) AssetBundleManager.instance.UnloadAssetBundle(GetModelName(name, isPlayer));
    }

    protected override void OnCreated() => ImpulseFX(0);

    protected override void OnStarted()
    {
        StartHum();
        hull.Object.GetOrAdd<EngineHaze>();
        StartWeapons();
        shield?.Ship = hull;
    }

    protected override void OnFrame()
    {
        if (inCombat) RunEngines();
        else Sway();
        shield?.Step(inCombat);
        FireForShow();
        RunWeapons();
        FadeCloak();
        EndRepairs();
    }

    protected override void OnDestroyed()
    {
        RemoveNameLabel();
        StopListening();
        CleanupAfterCombat();
        if (_loaded is var (name, isPlayer)) UnloadModel(name, isPlayer);
    }

    /// <summary>A ship is never quite at rest.</summary>
    private void Sway()
    {
        var time = (float)(Clock.Time % 3600) + _phase;
        hull.Transform.LocalAngles = new(MathF.Sin(time * 0.31f) * 1.1f, MathF.Sin(time * 0.17f) * 1.6f, MathF.Sin(time * 0.23f) * 1.8f);
    }
}
