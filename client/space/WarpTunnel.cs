/*
 * Draws streaks that fly outwards from the middle of the rectangle, holding no state for them:
 * OnFrame asks for a rebuild each frame, and Build works every streak out anew from the clock.
 */
namespace Excursion;

/// <summary>Stars that rush past on all sides.</summary>
public sealed class WarpTunnel : Graphic
{
    private const int Streaks = 480;
    private const float Speed = 0.9f;

    private static readonly Color _far = Color.Parse("#57D3FF"), _near = Color.Parse("#E8F1FB");

    public WarpTunnel() => CatchesPointer = false;

    protected override void OnFrame() => MarkChanged();

    protected override void Build(Shape shape)
    {
        var room = Rect.LocalRect;
        shape.Quad(room, Theme.Color("space"));
        var reach = room.Size.Length / 2;
        // The fixed seed gives each streak the same angle, start and pace in every build, so only
        // the clock moves it.
        var random = new Random(23);
        for (var i = 0; i < Streaks; i++)
        {
            var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            var way = (random.NextSingle() + (float)(Clock.Time % 1000) * Speed * (0.6f + 0.4f * random.NextSingle())) % 1;
            // What comes near seems to get faster.
            Vector2 At(float ahead) => room.Center + new Vector2(cos, sin) * (reach * (0.03f + MathF.Pow(way + ahead, 3)));
            // At way 0.5 the tail lies at 0.155 of the reach, this middle at 0.28 and the tip at
            // 0.317.
            var (middle, across) = (At(0.13f), new Vector2(-sin, cos) * (0.8f + 3 * way));
            var color = Color.Lerp(_far, _near, way).WithAlpha(way);
            // It runs out softly at both ends.
            var from = shape.Vertex(At(0), color.WithAlpha(0));
            shape.Vertex(middle + across, color);
            shape.Vertex(middle - across, color);
            shape.Vertex(At(0.16f), color.WithAlpha(0));
            // Both triangles share the edge across the middle.
            shape.Triangle(from, from + 1, from + 2);
            shape.Triangle(from + 1, from + 3, from + 2);
        }
    }
}
