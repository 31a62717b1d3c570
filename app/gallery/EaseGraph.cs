/*
 * Draws the easing once as a ribbon of triangles and moves a spot along it in each frame. Both
 * take their places from the same mapping, which keeps the spot on the line whatever the size or
 * the easing.
 */
using Engine;

namespace App;

/// <summary>The course of an easing, and a spot that follows it.</summary>
public sealed class EaseGraph : Graphic
{
    private const int Steps = 40;
    private const float Thickness = 1.2f;
    /// <summary>
    /// In seconds: the spot moves for 1.8 and rests for 0.6, so 0.9 into a round it is given the
    /// share 0.5.
    /// </summary>
    private const float Round = 2.4f;

    private readonly Box spot = null!;
    private readonly Text easeName = null!;

    public Ease Ease { get; set; }

    public Color Ground { get; set; }

    protected override void OnCreated()
    {
        CatchesPointer = false;
        easeName.Value = Ease.ToString();
    }

    protected override void OnFrame()
    {
        // A short rest at the end of each round.
        var share = Math.Min(1, (float)(Clock.Time % Round) / (Round - 0.6f));
        spot.Rect.AnchoredPosition = At(share);
    }

    protected override void Build(Shape shape)
    {
        shape.Quad(Rect.LocalRect, Ground);
        var last = 0;
        for (var i = 0; i <= Steps; i++)
        {
            // The direction comes from half a step before and after the point, and the ribbon's
            // width is laid across it.
            var (at, way) = (At(i / (float)Steps), At((i + 0.5f) / Steps) - At((i - 0.5f) / Steps));
            var across = new Vector2(-way.Y, way.X).Normalized;
            // The line runs out softly at both sides.
            var first = shape.Vertex(at + across * (Thickness + PixelSize), Color.WithAlpha(0));
            shape.Vertex(at + across * Thickness, Color);
            shape.Vertex(at - across * Thickness, Color);
            shape.Vertex(at - across * (Thickness + PixelSize), Color.WithAlpha(0));
            // Three bands join this point's four vertices to the last one's, which counts on their
            // numbers being consecutive. The first point has nothing to join.
            for (var side = 0; side < 3 && i > 0; side++)
            {
                shape.Triangle(last + side, first + side, first + side + 1);
                shape.Triangle(last + side, first + side + 1, last + side + 1);
            }
            last = first;
        }
    }

    private Vector2 At(float share)
    {
        // Some easings swing beyond both ends.
        var room = Rect.LocalRect;
        // An eased 0 lies at 38% of the height and a 1 at 74%, which leaves room for the swing.
        return new(room.Left + room.Width * (0.12f + 0.76f * share), room.Bottom + room.Height * (0.38f + 0.36f * Ease.Apply(share)));
    }
}
