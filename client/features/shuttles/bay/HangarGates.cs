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
    private int _first;

    /// <param name="shuttles">Those that are back or away, gate by gate.</param>
    /// <param name="bays">How many bays the player has.</param>
    /// <param name="canBuild">Whether there may be another one.</param>
    public void Show(List<Shuttle> shuttles, int bays, bool canBuild)
    {
        _count = Math.Max(InSight, Math.Max(shuttles.Count, bays));
        var firstBack = shuttles.FindIndex(static shuttle => shuttle.IsBack);
        while (_gates.Count < _count) _gates.Add(Templates.Create<ShuttleGate>(nameof(ShuttleGate), gateRoot));
        for (var i = 0; i < _gates.Count; i++)
        {
            _gates[i].Object.SetActive(i < _count);
            if (i < shuttles.Count) _gates[i].Show(shuttles[i], isFirst: firstBack < 0 || firstBack == i);
            else if (i < _count) _gates[i].Show(i < bays ? ShuttleGate.State.Free : i == Math.Max(shuttles.Count, bays) && canBuild ? ShuttleGate.State.ForSale : ShuttleGate.State.Closed);
        }
        GoTo(_first, isAnimated: false);
    }

    protected override void OnDisabled() => _first = 0;

    private void Next() => GoTo(_first + 1, isAnimated: true);

    private void Previous() => GoTo(_first - 1, isAnimated: true);

    private void GoTo(int first, bool isAnimated)
    {
        _first = Math.Clamp(first, 0, _count - InSight);
        previousBtn.Object.SetActive(_first > 0);
        nextBtn.Object.SetActive(_first < _count - InSight);
        for (var i = 0; i < _count; i++)
        {
            var (gate, place) = (_gates[i], i - _first - 1);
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
