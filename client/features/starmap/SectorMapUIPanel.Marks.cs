// The marks over the map. Where several stand at one point, the others step aside.
public sealed partial class SectorMapUIPanel
{
    private const float MinScale = 1, MaxScale = 2, ScalingStart = 0.5f;
    private const float Gap = 4, RingGap = 8, Swell = 0.15f;
    private const double RiseInterval = 0.04, SwellTime = 0.25;

    private readonly CanvasGroup MissionCanvas = null!;
    private bool _hasRisen;
    private SceneObject? _callRing;

    /// <summary>Makes all marks anew.</summary>
    public void ShowMarks(Camera camera)
    {
        var captain = Character.Get;
        MissionCanvas.Object.ClearChildren();
        foreach (var dispute in captain.GetKnownDisputes()) Add<DisputeInfoPrefab>("DisputeMark", mark => mark.Init(dispute, camera));
        foreach (var history in captain.disputeHistories.Where(static history => history is { completed: true, exclude_from_timeline: false }))
            Add<DisputeInfoPrefab>("DisputeMark", mark => mark.Init(history, camera));
        var episodes = captain.accepted_missions.FindAll(static mission => mission is { main_story: true, dispute_id: 0, IsStandard: true, episode_title.Length: > 0, IsHearsay: false }
            and not { state: Mission.State.Completed, exclude_from_timeline: true });
        foreach (var mission in episodes) Add<MainStoryMissionInfoPrefab>("EpisodeMark", mark => mark.Init(mission, camera));
        foreach (var call in CallToActionManager.instance.prioritizedByLocation)
        {
            // These have marks of their own.
            if (call.externalType == NavMapCallToAction.ExternalType.dispute || episodes.Exists(mission => call.externalType == NavMapCallToAction.ExternalType.mission && mission.id == call.externalId)) continue;
            Add<MapCallToActionPrefab>("CallMark", mark => mark.Init(call, camera));
        }
        // They look for room between the others.
        foreach (var adventure in captain.shuttle_adventures)
            foreach (var shuttle in adventure.shuttles.Where(static shuttle => shuttle.state is Shuttle.State.InProcess or Shuttle.State.Completed))
                Add<ShuttleStatusMarker>("ShuttleMark", mark => mark.Set(shuttle, new(adventure.x, adventure.y), camera));
        StandAside();
        ShowCall();
        // Names make room for them.
        _lastView = default;
    }

    /// <summary>Shows which mark the camera has come for.</summary>
    public void Greet(Vector2 position)
    {
        foreach (var mark in MissionCanvas.Object.Children)
            if (mark.Get<SectorMapBillboard>()?.mapPos == position) mark.Find("content")?.Transform.PunchScale(Vector3.One * Swell, SwellTime, vibrations: 1, elasticity: 0).Delay(SwellTime);
    }

    /// <summary>What the player has been led to is what there is to press.</summary>
    private void ShowCall()
    {
        _callRing?.Destroy();
        _callRing = null;
        if (_isAsking || CallToActionManager.instance.Current is not { } call) return;
        var mark = MissionCanvas.Object.Children.Select(static mark => mark.Get<IMapMark>()!).OrderBy(static mark => mark is MapCallToActionPrefab).FirstOrDefault(mark => mark.Shows(call));
        if (mark is not Component { Object: var marked } || marked.Find("content") is not { } content) return;
        _callRing = Templates.Create("MarkRing", content);
        (_callRing.Rect.AnchoredPosition, _callRing.Rect.Size) = (mark.Face.Center, mark.Face.Grow(RingGap).Size);
    }

    private void Add<T>(string template, Action<T> init) where T : Component, IMapMark, new() => init(Templates.Create<T>(template, MissionCanvas.Object));

    /// <summary>What is written beside a mark keeps its room, so that the others at the same point go to the left.</summary>
    private void StandAside()
    {
        // Shuttles fly below the others.
        foreach (var group in MissionCanvas.Object.Children.GroupBy(static mark => (mark.Get<SectorMapBillboard>()!.mapPos, mark.Get<IMapMark>()!.Space.Bottom > 0)))
        {
            float? left = null;
            foreach (var mark in group.OrderByDescending(static mark => mark.Get<IMapMark>()!.Space.Right))
            {
                var (space, billboard) = (mark.Get<IMapMark>()!.Space, mark.Get<SectorMapBillboard>()!);
                billboard.Aside = left is { } taken ? space.Right + Gap - taken : 0;
                left = space.Left - billboard.Aside;
            }
        }
    }

    /// <summary>When the map has just been opened, the marks rise one after the other, and the nearest first.</summary>
    private void Rise()
    {
        if (_hasRisen) return;
        _hasRisen = true;
        var ship = Character.Get.location.FindSystem() is { } system ? new Vector2(system.x, system.y) : default;
        var marks = MissionCanvas.Object.Children.OrderBy(mark => Vector2.Distance(mark.Get<SectorMapBillboard>()!.mapPos, ship));
        foreach (var (number, mark) in marks.Index())
            if (mark.Find("content") is { } content) Entrance.Play(content, number * RiseInterval);
    }

    /// <summary>From near the marks are larger.</summary>
    private void ScaleMarks(float percentZoomedIn)
    {
        var scale = Vector3.One * (MinScale + (MaxScale - MinScale) * Math.Clamp(percentZoomedIn - ScalingStart, 0, 1));
        foreach (var mark in MissionCanvas.Object.Children) mark.Transform.LocalScale = scale;
    }
}
