/// <summary>The gates of the hangar. Three are in sight; when there is more to see, arrows lead on by one.</summary>
public sealed class HangarGates : Component
{
    private const int InSight = 3;
    private const float Distance = 656;
    private const double StepTime = 0.25;

    private readonly SceneObject gateRoot = null!;
    private readonly Button previousBtn = null!;
    private readonly Button nextBtn = null!;
    private readonly List<ShuttleGate> _gates = [];
    private int _count;
    // None until something has been shown.
    private int? _first;

    /// <summary>The bays come first, and after them whatever was hired, which takes none of them.</summary>
    /// <param name="shuttles">Those that are back or away, in their order.</param>
    /// <param name="bays">How many bays the player has.</param>
    /// <param name="canBuild">Whether there may be another one.</param>
    public void Show(List<Shuttle> shuttles, int bays, bool canBuild)
    {
        var own = shuttles.FindAll(static shuttle => !shuttle.isRental);
        List<Shuttle?> places = [.. own, .. Enumerable.Repeat<Shuttle?>(null, Math.Max(0, bays - own.Count)), .. shuttles.Except(own)];
        _count = Math.Max(InSight, places.Count);
        var firstBack = places.FindIndex(static shuttle => shuttle is { IsBack: true });
        while (_gates.Count < _count) _gates.Add(Templates.Create<ShuttleGate>(nameof(ShuttleGate), gateRoot));
        for (var i = 0; i < _gates.Count; i++)
        {
            _gates[i].Object.SetActive(i < _count);
            if (places.ElementAtOrDefault(i) is { } shuttle) _gates[i].Show(shuttle, isFirst: firstBack < 0 || firstBack == i);
            else if (i < _count) _gates[i].Show(i < places.Count ? ShuttleGate.State.Free : i == places.Count && canBuild ? ShuttleGate.State.ForSale : ShuttleGate.State.Closed);
        }
        // Whoever waits to be welcomed is in sight.
        GoTo(_first ?? firstBack - InSight + 1, isAnimated: false);
    }

    protected override void OnDisabled() => _first = null;

    private void Next() => GoTo((_first ?? 0) + 1, isAnimated: true);

    private void Previous() => GoTo((_first ?? 0) - 1, isAnimated: true);

    private void GoTo(int first, bool isAnimated)
    {
        first = Math.Clamp(first, 0, _count - InSight);
        _first = first;
        previousBtn.Object.SetActive(first > 0);
        nextBtn.Object.SetActive(first < _count - InSight);
        for (var i = 0; i < _count; i++)
        {
            var (gate, place) = (_gates[i], i - first - 1);
            var isInSight = Math.Abs(place) <= 1;
            if (isInSight) gate.Place = place;
            var group = gate.Object.Get<CanvasGroup>()!;
            group.SetUsable(isInSight);
            Tweens.Kill(gate.Rect);
            Tweens.Kill(group);
            var at = new Vector2(place * Distance, 0);
            if (isAnimated)
            {
                gate.Rect.TweenAnchoredPosition(at, StepTime).Ease(Ease.OutCubic);
                group.TweenAlpha(isInSight ? 1 : 0, StepTime);
            }
            else (gate.Rect.AnchoredPosition, group.Alpha) = (at, isInSight ? 1 : 0);
        }
    }
}
