using Engine;

namespace App;

/// <summary>A still night sky with faint clouds, for what lies before no place in space.</summary>
public sealed class Starfield : Graphic
{
    private const int Stars = 420;

    public Starfield() => CatchesPointer = false;

    protected override void Build(Shape shape)
    {
        var rect = Rect.LocalRect;
        shape.Quad(rect, Color);
        Cloud(shape, At(rect, 0.68f, 0.72f), 900, Color.Parse("#1B3C6B59"));
        Cloud(shape, At(rect, 0.2f, 0.24f), 820, Color.Parse("#3B1F4A4D"));
        Cloud(shape, At(rect, 0.6f, 0.26f), 560, Color.Parse("#0F4A4740"));

        // The same sky every time, with stars that keep their places when the window changes its shape.
        var random = new Random(11);
        for (var i = 0; i < Stars; i++)
        {
            var place = At(rect, random.NextSingle(), random.NextSingle());
            var light = MathF.Pow(random.NextSingle(), 3);
            var color = Color.Lerp(Color.Parse("#9FC4FF"), Color.Parse("#FFF1DC"), random.NextSingle()).WithAlpha(0.25f + 0.65f * light);
            Disc(shape, place, 0.8f + 1.6f * light, color, color.WithAlpha(0), 6);
        }
    }

    private static Vector2 At(Rect rect, float x, float y) => rect.Min + rect.Size * new Vector2(x, y);

    // Two rings make the light fall off softly.
    private static void Cloud(Shape shape, Vector2 center, float radius, Color color)
    {
        Disc(shape, center, radius, color.WithAlpha(color.A * 0.5f), color.WithAlpha(0), 32);
        Disc(shape, center, radius * 0.6f, color.WithAlpha(color.A * 0.5f), color.WithAlpha(0), 32);
    }

    private static void Disc(Shape shape, Vector2 center, float radius, Color inside, Color outside, int corners)
    {
        var middle = shape.Vertex(center, inside);
        for (var i = 0; i <= corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
            var at = shape.Vertex(center + new Vector2(cos, sin) * radius, outside);
            if (i > 0) shape.Triangle(middle, at - 1, at);
        }
    }
}
