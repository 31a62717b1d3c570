namespace Engine;

/// <summary>Adds letters to the shape of one element. They stand on whole pixels, counted from its lower left corner, since the canvas puts that on one.</summary>
internal readonly ref struct LetterBrush(Shape shape, Rect rect, float pixelSize)
{
    /// <summary>The size of the text, in units.</summary>
    public float Size { get; init; }

    /// <summary>The colour of letters that no tag has coloured.</summary>
    public Color Color { get; init; }

    /// <summary>Whether all letters take the colour, as a shadow does.</summary>
    public bool IgnoresTags { get; init; }

    /// <summary>The blur in units.</summary>
    public float Blur { get; init; }

    /// <summary>Whether nothing shows beyond the element.</summary>
    public bool Clips { get; init; }

    /// <summary>Draws letters of a line that starts at a point of the element's own space.</summary>
    public void Draw(ReadOnlySpan<TextLayout.Letter> letters, Vector2 start)
    {
        var pen = start - rect.Min;
        pen.Y = MathF.Round(pen.Y / pixelSize) * pixelSize;
        foreach (ref readonly var letter in letters)
            if (letter.Glyph.Index != 0) Draw(in letter, pen);
    }

    private void Draw(in TextLayout.Letter letter, Vector2 pen)
    {
        var size = Size * letter.Scale / pixelSize;
        var stretch = MathF.Max(1, size / GlyphCache.LargestSize);
        var unit = stretch * pixelSize;
        var x = (pen.X + letter.X * Size) / unit;
        var picture = GlyphCache.Get(letter.Glyph, size / stretch, Blur / unit, ref x);
        if (picture.Sprite is not { } sprite) return;

        var corner = rect.Min + new Vector2((x + picture.Left) * unit, pen.Y + (picture.Top - sprite.Size.Y) * unit);
        var place = new Rect(corner, sprite.Size * unit);
        var color = letter.Color is { } own && !IgnoresTags ? own.WithAlpha(own.A * Color.A) : Color;
        if (Clips) DrawClipped(place, color, sprite);
        else shape.Quad(place, color, sprite);
    }

    private void DrawClipped(Rect place, Color color, Sprite sprite)
    {
        var seen = place.Intersect(rect);
        if (seen.Width <= 0 || seen.Height <= 0) return;
        var uvSize = sprite.UvMax - sprite.UvMin;
        var uvMin = sprite.UvMin + (seen.Min - place.Min) / place.Size * uvSize;
        shape.Quad(seen, color, uvMin, uvMin + seen.Size / place.Size * uvSize, sprite.Page);
    }
}
