namespace Engine;

/// <summary>A picture: whole, with edges that keep their width, filled in part, or cut to a shape.</summary>
public class Image : ShapedGraphic
{
    private Rect _rect;

    public Sprite? Sprite { get; set => Change(ref field, value); }

    /// <summary>Keeps the picture's own proportions inside the rectangle.</summary>
    public bool KeepAspect { get; set => Change(ref field, value); }

    /// <summary>Fills the rectangle in the picture's own proportions, by leaving out what does not fit.</summary>
    public bool Covers { get; set => Change(ref field, value); }

    /// <summary>How many units a pixel of the picture's border takes, for pictures with one.</summary>
    public float BorderScale { get; set => Change(ref field, value); } = 1;

    protected override void Build(Shape shape)
    {
        if (Sprite is not { IsLoaded: true } sprite) return;
        _rect = KeepAspect ? Fit(Rect.LocalRect, sprite.Size) : Rect.LocalRect;
        var (uvMin, uvMax) = (sprite.UvMin, sprite.UvMax);
        if (Covers) Crop(ref uvMin, ref uvMax, sprite.Size);

        var isPlain = Cut <= 0 && Radius <= 0 && (Fill == FillMode.Whole || Amount >= 1);
        if (isPlain && sprite.Border != default) BuildSlices(shape, sprite);
        else if (isPlain) shape.Quad(_rect, Color, uvMin, uvMax, sprite.Page);
        else if (Trace(_rect)) BuildShaped(shape, uvMin, uvMax, sprite.Page);
    }

    private void BuildShaped(Shape shape, Vector2 uvMin, Vector2 uvMax, int page)
    {
        int Add(Vector2 point, Color color) => shape.Vertex(point, color, uvMin + (uvMax - uvMin) * ((point - _rect.Min) / _rect.Size), page);

        if (IsSlice)
        {
            var sides = Slice(_rect.Center);
            var center = Add(_rect.Center, Color);
            for (var i = 0; i < sides.Count; i += 2) shape.Triangle(center, Add(sides[i], Color), Add(sides[i + 1], Color));
            return;
        }
        Outline.Finish();
        var outer = shape.Vertices.Count;
        for (var i = 0; i < Outline.Count; i++) Add(Outline.Inset(i, -PixelSize / 2), Color.WithAlpha(0));
        var inner = shape.Vertices.Count;
        for (var i = 0; i < Outline.Count; i++) Add(Outline.Inset(i, PixelSize / 2), Color);
        shape.Band(outer, inner, Outline.Count);
        shape.Fan(inner, Outline.Count);
    }

    // Nine parts: the corners keep their size, the sides stretch one way and the middle both.
    private void BuildSlices(Shape shape, Sprite sprite)
    {
        var border = sprite.Border * BorderScale;
        // When the rectangle is too small for both borders, they share it.
        var fit = Math.Min(1, Math.Min(_rect.Width / Math.Max(1, border.X + border.Z), _rect.Height / Math.Max(1, border.Y + border.W)));
        border *= fit;
        ReadOnlySpan<float> x = [_rect.Left, _rect.Left + border.X, _rect.Right - border.Z, _rect.Right];
        ReadOnlySpan<float> y = [_rect.Bottom, _rect.Bottom + border.Y, _rect.Top - border.W, _rect.Top];
        var (size, span) = (sprite.Size, sprite.UvMax - sprite.UvMin);
        ReadOnlySpan<float> u = [0, sprite.Border.X / size.X, 1 - sprite.Border.Z / size.X, 1];
        ReadOnlySpan<float> v = [0, sprite.Border.Y / size.Y, 1 - sprite.Border.W / size.Y, 1];
        for (var row = 0; row < 4; row++)
        {
            for (var column = 0; column < 4; column++)
            {
                var at = shape.Vertex(new(x[column], y[row]), Color, sprite.UvMin + span * new Vector2(u[column], v[row]), sprite.Page);
                if (row == 3 || column == 3) continue;
                shape.Triangle(at, at + 4, at + 5);
                shape.Triangle(at, at + 5, at + 1);
            }
        }
    }

    private void Crop(ref Vector2 uvMin, ref Vector2 uvMax, Vector2 size)
    {
        var shown = Fit(new(default, size), _rect.Size);
        var span = uvMax - uvMin;
        uvMax = uvMin + span * (shown.Max / size);
        uvMin += span * (shown.Min / size);
    }

    /// <summary>The largest rectangle of these proportions inside another, in its middle.</summary>
    private static Rect Fit(Rect room, Vector2 proportions)
    {
        if (proportions.X <= 0 || proportions.Y <= 0) return room;
        var size = proportions * Math.Min(room.Width / proportions.X, room.Height / proportions.Y);
        return new(room.Center - size / 2, size);
    }
}
