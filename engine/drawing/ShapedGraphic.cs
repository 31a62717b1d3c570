namespace Engine;

/// <summary>A graphic whose corners can be cut or round, and that can be shown in part.</summary>
public abstract class ShapedGraphic : Graphic
{
    // Shapes are built one after the other on the main thread.
    private protected static readonly Outline Outline = new();
    private static readonly List<Vector2> _slice = [];

    /// <summary>How far the corners are cut off, in units.</summary>
    public float Cut { get; set => Change(ref field, value); }

    /// <summary>How far the corners are rounded, in units; any large value makes a pill or a circle. Goes before <see cref="Cut"/>.</summary>
    public float Radius { get; set => Change(ref field, value); }

    /// <summary>Which corners are cut: those of the game's panels unless set. All of them are rounded unless set.</summary>
    public Corners Corners { get; set => Change(ref field, value); }

    public FillMode Fill { get; set => Change(ref field, value); }

    /// <summary>The share that is shown, from the side that <see cref="Fill"/> names.</summary>
    public float Amount { get; set => Change(ref field, Math.Clamp(value, 0, 1)); } = 1;

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
    }

    /// <summary>Lays the outline around a rectangle, without the part that is not filled; false when nothing is left.</summary>
    private protected bool Trace(Rect rect)
    {
        if (rect.Width <= 0 || rect.Height <= 0 || Fill != FillMode.Whole && Amount <= 0) return false;
        if (Radius > 0) Outline.SetRound(rect, Radius, Corners == Corners.None ? Corners.All : Corners, PixelSize);
        else Outline.SetCut(rect, Cut, Corners == Corners.None ? Corners.Cut : Corners);
        if (Amount < 1)
        {
            switch (Fill)
            {
                case FillMode.FromLeft: Outline.Clip(new(1, 0), rect.Left + rect.Width * Amount); break;
                case FillMode.FromRight: Outline.Clip(new(-1, 0), -rect.Right + rect.Width * Amount); break;
                case FillMode.FromBottom: Outline.Clip(new(0, 1), rect.Bottom + rect.Height * Amount); break;
                case FillMode.FromTop: Outline.Clip(new(0, -1), -rect.Top + rect.Height * Amount); break;
            }
        }
        return Outline.Count > 2;
    }

    /// <summary>Whether only a slice of the clock is to be shown.</summary>
    private protected bool IsSlice => Amount < 1 && Fill is FillMode.Clock or FillMode.CounterClock;

    /// <summary>The outer sides of the slice: with the centre, each pair of points makes a triangle.</summary>
    private protected List<Vector2> Slice(Vector2 center)
    {
        _slice.Clear();
        var end = Amount * MathF.Tau;
        for (var i = 0; i < Outline.Count; i++)
        {
            var (a, b) = (Outline[i], Outline[i + 1 == Outline.Count ? 0 : i + 1]);
            if (Fill == FillMode.CounterClock) (a, b) = (b, a);
            var (from, to) = (Hour(a - center), Hour(b - center));
            // The side that crosses twelve o'clock has its end at the start of the slice.
            var crosses = to < from;
            if (from < end) AddSide(a, !crosses && to <= end ? b : Meet(a, b, center, end));
            if (crosses) AddSide(Meet(a, b, center, 0), end >= to ? b : Meet(a, b, center, end));
        }
        return _slice;
    }

    private static void AddSide(Vector2 a, Vector2 b)
    {
        _slice.Add(a);
        _slice.Add(b);
    }

    private float Hour(Vector2 direction)
    {
        var angle = MathF.Atan2(Fill == FillMode.Clock ? direction.X : -direction.X, direction.Y);
        return angle < 0 ? angle + MathF.Tau : angle;
    }

    private Vector2 Meet(Vector2 a, Vector2 b, Vector2 center, float hour)
    {
        var (sin, cos) = MathF.SinCos(hour);
        // Across the hand of the clock.
        var across = new Vector2(cos, Fill == FillMode.Clock ? -sin : sin);
        var (sideA, sideB) = (Vector2.Dot(a - center, across), Vector2.Dot(b - center, across));
        return MathF.Abs(sideA - sideB) < 1e-6f ? a : a + (b - a) * Math.Clamp(sideA / (sideA - sideB), 0, 1);
    }
}
