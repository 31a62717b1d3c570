/*
 * Draws a light from each manned station up to the ship's deck, where it ends in a ring. Show
 * stores the stations, the function that finds the deck and the starting time; Build then works
 * out the whole picture from the clock, with no state of its own between frames. As each late
 * frame marks the graphic as changed, the lines keep to the swaying ship. Line and Disc turn the
 * parts into triangles.
 */
using BattleStations;

namespace ShipBattle;

/// <summary>Thin lights from the battle stations up to their places on the hull.</summary>
public sealed class StationLines : Graphic
{
    private const int Corners = 28;
    private const float RingSize = 11.5f;

    private IReadOnlyList<BattleStationSlotDisplay> _slots = [];
    private Func<float, Vector2>? _deckAbove;
    private double _begin;

    public StationLines() => CatchesPointer = false;

    /// <summary>The lines grow up from their stations, one after the other.</summary>
    /// <param name="deckAbove">Finds the place on the deck that is seen right above so many units from the middle.</param>
    /// <param name="slots">The stations.</param>
    public void Show(Func<float, Vector2> deckAbove, IReadOnlyList<BattleStationSlotDisplay> slots) => (_deckAbove, _slots, _begin) = (deckAbove, slots, Clock.Time);

    // The ship sways.
    protected override void OnLateFrame() => MarkChanged();

    protected override void Build(Shape shape)
    {
        // Before the first Show there is nothing to draw.
        if (_deckAbove is null) return;
        for (var i = 0; i < _slots.Count; i++)
        {
            var slot = _slots[i];
            if (!slot.Object.ActiveSelf) continue;
            // The middle of the slot's upper edge, brought into this graphic's own coordinates.
            var foot = Transform.ToLocal(slot.Transform.ToWorld(new Vector3(slot.Rect.LocalRect.Center.X, slot.Rect.LocalRect.Top, 0))).XY;
            var head = _deckAbove(foot.X);
            // Each line takes 0.25 seconds and begins 0.06 after the one before: the line at index
            // 2 starts at 0.12 and arrives at 0.37. The index counts hidden slots, too, so they
            // leave a gap in time.
            var share = Ease.OutCubic.Apply(Math.Clamp((float)(Clock.Time - _begin - i * 0.06) / 0.25f, 0, 1));
            var color = slot.Color;
            if (slot.Action is null)
            {
                // Nobody works there: no line, and the place stays dark.
                Disc(shape, head, 9, RingSize, color.WithAlpha(0.3f), color.WithAlpha(0.3f));
                continue;
            }
            // Stops at the lower edge of the ring, 11.5 below its centre, and keeps the foot's X
            // so that the line is upright.
            var top = Vector2.Lerp(foot, new(foot.X, head.Y - RingSize), share);
            // The wide glow comes first, and the thin bright core lies over it.
            Line(shape, foot, top, 7, color.WithAlpha(0.1f), color.WithAlpha(0.22f), isSoft: true);
            Line(shape, foot, top, 1.2f, color.WithAlpha(0.55f), color.WithAlpha(0.95f), isSoft: false);
            // The lights on the deck appear only when the line has arrived.
            if (share < 1) continue;
            Disc(shape, head, 0, 30, color.WithAlpha(0.5f), color.WithAlpha(0));
            Disc(shape, head, 0, 5, Color.White, Color.White);
            Disc(shape, head, 9, RingSize, color, color);
        }
    }

    private static void Line(Shape shape, Vector2 from, Vector2 to, float width, Color low, Color high, bool isSoft)
    {
        var aside = new Vector2(width, 0);
        if (!isSoft)
        {
            Strip(-aside, aside, 1, 1);
            return;
        }
        // Two halves that meet in the middle: the alpha is full there and falls to 0 at both outer
        // edges.
        Strip(-aside, default, 0, 1);
        Strip(default, aside, 1, 0);

        void Strip(Vector2 left, Vector2 right, float leftShare, float rightShare)
        {
            var a = shape.Vertex(from + left, low.WithAlpha(low.A * leftShare));
            var b = shape.Vertex(from + right, low.WithAlpha(low.A * rightShare));
            var c = shape.Vertex(to + right, high.WithAlpha(high.A * rightShare));
            var d = shape.Vertex(to + left, high.WithAlpha(high.A * leftShare));
            shape.Triangle(a, b, c);
            shape.Triangle(a, c, d);
        }
    }

    /// <summary>
    /// An inner radius of 0 gives a full disc, a larger one a ring. The colour runs from inside to
    /// outside.
    /// </summary>
    private static void Disc(Shape shape, Vector2 at, float inner, float outer, Color inside, Color outside)
    {
        var first = shape.Vertices.Count;
        // One pair more than there are corners: the last lies on the first and closes the circle,
        // so the triangles below need no wrapping index.
        for (var i = 0; i <= Corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Corners);
            shape.Vertex(at + new Vector2(cos, sin) * inner, inside);
            shape.Vertex(at + new Vector2(cos, sin) * outer, outside);
        }
        for (var i = 0; i < Corners; i++)
        {
            // Even places are inner points and odd ones outer. With first at 0, corner 0 joins the
            // points 0, 1, 3 and 0, 3, 2.
            var a = first + i * 2;
            shape.Triangle(a, a + 1, a + 3);
            shape.Triangle(a, a + 3, a + 2);
        }
    }
}
