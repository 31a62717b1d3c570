/// <summary>Light that rises from the tile below, in the colour of the rarity that the tile shows.</summary>
public sealed class TileLight : Graphic
{
    /// <summary>
    /// The grid has Steps + 1 = 9 vertices along each side.
    /// </summary>
    private const int Steps = 8;

    /// <summary>
    /// A value no real tile is expected to have, so the first late frame marks the shape as
    /// changed.
    /// </summary>
    private int _rarity = int.MinValue;

    private ItemDisplay Tile => field ??= Object.GetInParents<ItemDisplay>()!;

    protected override void OnCreated() => CatchesPointer = false;

    protected override void OnLateFrame()
    {
        if (Tile.rarity == _rarity) return;
        _rarity = Tile.rarity;
        MarkChanged();
    }

    protected override void Build(Shape shape)
    {
        // Rarities outside 2 to 5 get no vertices at all.
        var strength = _rarity switch { 2 => 0.3f, 3 => 0.4f, 4 => 0.65f, 5 => 0.75f, _ => 0 };
        if (strength == 0) return;
        var (rect, light) = (Rect.LocalRect, ItemFrames.LightOf(_rarity));
        for (var row = 0; row <= Steps; row++)
        {
            for (var column = 0; column <= Steps; column++)
            {
                var (x, y) = (column / (float)Steps, row / (float)Steps);
                var across = MathF.Cos((x - 0.5f) * MathF.PI);
                // The cosine is 0 at both sides and 1 in the middle; the power takes the light
                // from full at y = 0 to nothing at y = 1.
                var at = shape.Vertex(rect.Min + rect.Size * new Vector2(x, y), light.WithAlpha(strength * across * across * MathF.Pow(1 - y, 2.4f)));
                if (row == 0 || column == 0) continue;
                // Indices count back from the newest vertex: at - 1 is its left neighbour, at - 9
                // the one a row before.
                shape.Triangle(at, at - 1, at - Steps - 2);
                shape.Triangle(at, at - Steps - 2, at - Steps - 1);
            }
        }
    }
}
