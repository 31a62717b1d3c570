/*
 * Draws the curves from bottom to top, each leaving the left side level and reaching the right
 * side level, so that they cross in the middle.
 */
using Engine;

namespace App;

/// <summary>A bundle of curves between two sides, the upper ones soft and the lower ones hard.</summary>
public sealed class CurveSample : Graphic
{
    private const int Curves = 9, Segments = 28;

    protected override void OnCreated() => CatchesPointer = false;

    protected override void Build(Shape shape)
    {
        var room = Rect.LocalRect;
        for (var i = 0; i < Curves; i++)
        {
            // Runs from 0 to 1: the first curve climbs from 10% to 90% of the height, the fifth
            // starts and ends at 50%, and the last falls from 90% to 10%.
            var share = i / (Curves - 1f);
            var (start, end) = (new Vector2(room.Left, room.Bottom + room.Height * (0.1f + 0.8f * share)), new Vector2(room.Right, room.Bottom + room.Height * (0.9f - 0.8f * share)));
            var bend = new Vector2(room.Width * 0.5f, 0);
            LineDrawing.DrawBezierLine(shape, start, start + bend, end, end - bend, Color.WithAlpha(0.35f + 0.65f * share), 2 + 2 * share, antiAlias: i >= Curves / 2, Segments);
        }
    }
}
