using Game;

/// <summary>A star system on the map, for the pointer: its sun, its name and its places. What they look like is up to the chart.</summary>
public sealed class SectorMapStar : Component
{
    private const float PointerRadius = 5;

    // Nothing else is near a system that is closed, and its name is meant as well.
    private const float ClosedRadius = 9;
    private const double WaveTime = 0.8, SparksTime = 3;

    // Out of the picture, as near as the camera is then.
    private const float Widest = 70;

    private SectorMapUIPanel? _panel;

    public NavMap.System system { get; private set; } = null!;

    public void Setup(NavMap.System shown, SectorMapUIPanel? panel)
    {
        (system, _panel) = (shown, panel);
        Transform.LocalPosition = new(system.x, system.y, 0);
        var name = panel?.AddName("MapStarName", system.displayName ?? "", Transform.LocalPosition, StarChart.Size(system) * 2.6f, system.active ? 3 : 1);
        Object.Add<SphereCollider>().Radius = system.active ? PointerRadius : ClosedRadius;
        var clickable = Object.Add<RaycastClickable>();
        clickable.filterName = "map_system";
        name?.Thing = clickable;
        SetPOIInterface();
    }

    /// <summary>Shows the places of the system, and what waits there.</summary>
    public void SetPOIInterface()
    {
        if (!system.active) return;
        var places = Character.Get.navMap?.GetPlacesForSystem(system) ?? [];
        foreach (var (number, place) in places.Index())
        {
            var shown = Object.Find(place.symbol ?? "")?.Get<MapPlaces>() ?? new SceneObject(place.symbol ?? "", Object).Add<MapPlaces>();
            shown.Transform.LocalPosition = ChartOrbits.Place(system, number);
            shown.Setup(place, _panel);
        }
    }

    /// <summary>Says what opens the system.</summary>
    public void ExplainLock()
    {
        var question = ConfirmationPopupPanel.Build().Title(system.displayName ?? "").ConfirmText(LanguageManager.Get("OK")).UseBigConfirm(true);
        var level = FeatureUnlocks.LevelFor(system.symbol ?? "");
        (level > 0 ? question.TMessage("SystemOpensAtLevel", level) : question.TMessage("CannotTravelUndiscovered")).Show();
    }

    /// <summary>Puts something on the map, whatever size the object is that it belongs to.</summary>
    public static SceneObject LoadAsset(string name, SceneObject parent)
    {
        var made = Templates.Create(name, parent);
        (made.Transform.Position, made.Transform.LocalScale) = (parent.Transform.Position, Vector3.One);
        return made;
    }

    /// <summary>The dispute about the system is over.</summary>
    public void DisputeFX()
    {
        var sparks = LoadAsset("SystemTaken", Object);
        sparks.Get<Particles>()!.Color = ChartColors.Region(system.faction).WithAlpha(1);
        new Sequence().AppendInterval(SparksTime).AppendCallback(sparks.Destroy);
        var wave = new ChartLayer(Object, "chart_ring", 3013);
        var ring = new MeshBuilder { Color = ChartColors.Region(system.faction).WithAlpha(0) };
        StarChart.AddFlat(ring, Vector3.Zero, 1);
        wave.Set(ring);
        wave.Transform.LocalPosition = new(0, 0, -0.6f);
        wave.Transform.LocalScale = Vector3.Zero;
        wave.Transform.TweenScale(Widest, WaveTime).OnComplete(() =>
        {
            wave.Dispose();
            wave.Transform.Object.Destroy();
        });
    }
}
