/// <summary>The half dial over the doors of the lift: a number for each VIP level, and a hand that goes with the points.</summary>
public sealed class VipDial : Component
{
    /// <summary>Seconds that the hand takes to its new place.</summary>
    public const double SweepTime = 0.9;

    private const float NumberRadius = 240;
    private const float MarkRadius = 290;
    private const float NumberSize = 26;
    private const float OwnNumberSize = 40;
    // The hand swings a little beyond its place, but never off the dial.
    private const float Room = 0.4f;

    private readonly List<Text> _numbers = [];
    private SceneObject numbersRoot = null!;
    private RectTransform hand = null!;
    private Tween? _sweep;
    private int _reached;
    private float _goal;

    public Color ReachedColor { get; set; }
    public Color OwnColor { get; set; }
    public Color QuietColor { get; set; }

    /// <summary>Heard with each number that the hand passes.</summary>
    public Sound? PassSound { get; set; }

    /// <summary>Where the hand stands: a level, and the share of the way to the next one.</summary>
    public float Place
    {
        get;
        private set
        {
            field = Math.Clamp(value, -Room, _numbers.Count - 1 + Room);
            hand.LocalAngles = new(0, 0, AngleOf(field) - 90);
            Light((int)MathF.Floor(Math.Clamp(value, 0, _numbers.Count - 1) + 0.001f));
        }
    }

    /// <summary>Spreads the levels from 0 to the top evenly over the half circle, the hand at 0.</summary>
    public void SetTop(int top)
    {
        _sweep?.Kill();
        numbersRoot.ClearChildren();
        _numbers.Clear();
        (_goal, _reached) = (0, -1);
        for (var level = 0; level <= top; level++)
        {
            var number = Templates.Create<Text>("VipDialNumber", numbersRoot);
            number.Value = $"{level}";
            _numbers.Add(number);
        }
        for (var level = 0; level <= top; level++)
        {
            _numbers[level].Rect.AnchoredPosition = PointAt(AngleOf(level), NumberRadius);
            if (level == 0) continue;
            var (mark, angle) = (Templates.Create("VipDialMark", numbersRoot).Rect, AngleOf(level - 0.5f));
            (mark.AnchoredPosition, mark.LocalAngles) = (PointAt(angle, MarkRadius), new(0, 0, angle));
        }
        Place = 0;
    }

    public void TurnTo(float place)
    {
        if (place == _goal) return;
        _goal = place;
        _sweep?.Kill();
        _sweep = Tween.To(this, static dial => dial.Place, static (dial, p) => dial.Place = p, place, SweepTime).Ease(Ease.OutBack);
    }

    protected override void OnDisabled()
    {
        _sweep?.Kill();
        if (_numbers.Count > 0) Place = _goal;
    }

    private void Light(int reached)
    {
        if (reached == _reached) return;
        if (reached > _reached && _reached >= 0) UISoundMgr.PlayClip(PassSound);
        _reached = reached;
        for (var level = 0; level < _numbers.Count; level++)
        {
            _numbers[level].Color = level == reached ? OwnColor : level < reached ? ReachedColor : QuietColor;
            _numbers[level].Size = level == reached ? OwnNumberSize : NumberSize;
        }
    }

    /// <summary>In degrees, from the right end of the dial.</summary>
    private float AngleOf(float level) => 180 * (1 - (level + 0.5f) / _numbers.Count);

    private static Vector2 PointAt(float degrees, float radius)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new Vector2(cos, sin) * radius;
    }
}
