/*
 * Draws a dashed curve through fixed stops and moves a box along it. Build fits the stops to the
 * present rect and stores them in the spline, and OnFrame reads the same spline to place the box,
 * so both follow one way.
 */
using Engine;

namespace App;

/// <summary>A smooth way through some points, from one colour to another, and a spot that travels along it.</summary>
public sealed class WayGraph : Graphic
{
    private const int Samples = 12;
    private const float Round = 6, Dash = 8, Gap = 8;

    // As shares of the room.
    private static readonly Vector2[] _stops = [new(0.08f, 0.3f), new(0.25f, 0.8f), new(0.45f, 0.25f), new(0.6f, 0.7f), new(0.8f, 0.55f), new(0.92f, 0.2f)];

    private readonly Box spot = null!;
    private readonly CatmulRomSpline way = null!;
    private int _at;

    public Color OtherColor { get; set; }

    protected override void OnCreated() => CatchesPointer = false;

    /// <summary>
    /// The rest of the time after whole rounds of 6 becomes a share of the length: at time 9 the
    /// rest is 3, and the spot is halfway.
    /// </summary>
    protected override void OnFrame() =>
        spot.Rect.AnchoredPosition = way.data.GetPointForDistance((float)(Clock.Time % Round) / Round * way.data.totalDistance, ref _at).XY;

    protected override void Build(Shape shape)
    {
        var room = Rect.LocalRect;
        way.data.SetPoints([.. _stops.Select(stop => (room.Min + stop * room.Size).xy0())], Samples);
        var at = 0;
        // Dashes of 8 with gaps of 8 start at 0, 16, 32 and so on. Each has one colour, taken from
        // the share of the way at its start.
        for (var distance = 0f; distance < way.data.totalDistance; distance += Dash + Gap)
        {
            var (from, to) = (way.data.GetPointForDistance(distance, ref at), way.data.GetPointForDistance(distance + Dash, ref at));
            LineDrawing.DrawLine(shape, from.XY, to.XY, Colorx.Slerp(Color, OtherColor, distance / way.data.totalDistance), 4, antiAlias: true);
        }
    }
}
