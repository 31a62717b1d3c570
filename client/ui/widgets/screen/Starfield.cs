/// <summary>A still night sky with faint clouds, the background of screens that show no place in space.</summary>
public sealed class Starfield : Graphic
{
    private const int Stars = 420;
    private const int Puffs = 14;
    private const int Columns = 48;
    private const int Rows = 27;

    private readonly List<(Vector2 Place, float Size, Color Color)> _puffs = [];

    public Starfield() => CatchesPointer = false;

    public override bool IsOpaque => true;

    protected override void Build(Shape shape)
    {
        // The seed gives the same sky every time: stars keep their places when the window changes its shape.
        var random = new Random(11);
        // A rebuild would otherwise pile another 42 puffs onto the old ones and thicken the
        // clouds.
        _puffs.Clear();
        AddCloud(random, new(0.68f, 0.72f), Color.Parse("#2A5A9C"));
        AddCloud(random, new(0.2f, 0.24f), Color.Parse("#5A3072"));
        AddCloud(random, new(0.6f, 0.2f), Color.Parse("#186E69"));
        BuildClouds(shape);
        for (var i = 0; i < Stars; i++)
        {
            var place = At(random.NextSingle(), random.NextSingle());
            // The cube keeps bright stars rare: a draw of 0.5 gives a light of 0.125, hence a
            // radius of 1 and an alpha of about 0.33.
            var light = MathF.Pow(random.NextSingle(), 3);
            var color = Color.Lerp(Color.Parse("#9FC4FF"), Color.Parse("#FFF1DC"), random.NextSingle()).WithAlpha(0.25f + 0.65f * light);
            BuildStar(shape, place, 0.8f + 1.6f * light, color);
        }
    }

    private void AddCloud(Random random, Vector2 center, Color color)
    {
        for (var i = 0; i < Puffs; i++)
        {
            var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            // Places and sizes are shares of the element, so clouds stretch with it. Each puff
            // takes three draws from the generator that the stars use afterwards: another number
            // of puffs moves every star.
            _puffs.Add((center + new Vector2(cos, sin) * (0.3f * random.NextSingle()), 0.1f + 0.25f * random.NextSingle(), color));
        }
    }

    /// <summary>One layer of colours: a picture full of soft spots would have to be painted many times over.</summary>
    private void BuildClouds(Shape shape)
    {
        for (var row = 0; row <= Rows; row++)
        {
            for (var column = 0; column <= Columns; column++)
            {
                var share = new Vector2(column / (float)Columns, row / (float)Rows);
                var at = shape.Vertex(At(share.X, share.Y), ColorAt(share));
                // The first row and column have no neighbours above or to the left to close a cell
                // with.
                if (row == 0 || column == 0) continue;
                // A row has 49 vertices, so 49 back lies the same column of the previous row, and
                // 50 back the one before it. This needs the grid's vertices to be added without
                // others in between.
                shape.Triangle(at, at - 1, at - Columns - 2);
                shape.Triangle(at, at - Columns - 2, at - Columns - 1);
            }
        }
    }

    private Color ColorAt(Vector2 share)
    {
        var color = Color;
        foreach (var puff in _puffs)
        {
            var near = 1 - (share - puff.Place).SqrLength / (puff.Size * puff.Size);
            // The tint is 0.09 in the middle of a puff, about 0.05 at half its size and nothing at
            // its edge, so no rim shows.
            if (near > 0) color = Color.Lerp(color, puff.Color, 0.09f * near * near);
        }
        // Keeps what IsOpaque promises, even if the base colour is see-through.
        return color.WithAlpha(1);
    }

    private Vector2 At(float x, float y) => Rect.LocalRect.Min + Rect.Size * new Vector2(x, y);

    private static void BuildStar(Shape shape, Vector2 center, float radius, Color color)
    {
        const int corners = 6;
        var middle = shape.Vertex(center, color);
        // The seventh corner repeats the place of the first and closes the fan.
        for (var i = 0; i <= corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
            var at = shape.Vertex(center + new Vector2(cos, sin) * radius, color.WithAlpha(0));
            if (i > 0) shape.Triangle(middle, at - 1, at);
        }
    }
}
