namespace Game.FleetBossBattles.UI;

/// <summary>A strand of light through the links of the chain: bright as far as it is closed, dim after that.</summary>
public sealed class ChainStrand : Graphic
{
    private const int Steps = 20;

    private IReadOnlyList<Vector2> _points = [];

    public ChainStrand() => CatchesPointer = false;

    public float Thickness { get; set; } = 9;
    public float Halo { get; set; } = 44;

    /// <summary>The colour of the part that isn't closed.</summary>
    public Color Dim { get; set; } = Color.White;

    /// <summary>How many links the light reaches, also on its way to the next.</summary>
    public float Reach
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    }

    /// <param name="points">From the middle of this element. The first and the last lie outside the window.</param>
    public void Show(IReadOnlyList<Vector2> points)
    {
        _points = points;
        MarkChanged();
    }

    protected override void Build(Shape shape)
    {
        if (_points.Count < 2) return;
        Draw(shape, Halo, 0.2f);
        Draw(shape, Thickness, 1);
    }

    private void Draw(Shape shape, float width, float strength)
    {
        var middle = Rect.LocalRect.Center;
        for (var i = 0; i <= (_points.Count - 1) * Steps; i++)
        {
            var at = At(i / (float)Steps);
            var way = (At((i + 0.1f) / Steps) - at).Normalized;
            var lit = Math.Clamp((Reach - i / (float)Steps) * 3 + 0.5f, 0, 1);
            var color = Color.Lerp(Dim, Color, lit);
            shape.SoftLine(middle + at, new Vector2(-way.Y, way.X) * (width / 2) * (0.7f + 0.3f * lit), core: 0.3f, color.WithAlpha(color.A * strength), isFirst: i == 0);
        }
    }

    private Vector2 At(float where)
    {
        var i = Math.Clamp((int)where, 0, _points.Count - 2);
        var t = where - i;
        var (a, b, c, d) = (Point(i - 1), Point(i), Point(i + 1), Point(i + 2));
        return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) * 0.5f;
    }

    private Vector2 Point(int index) => _points[Math.Clamp(index, 0, _points.Count - 1)];
}
