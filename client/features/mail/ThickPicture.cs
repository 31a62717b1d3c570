/// <summary>Makes a picture look like a thing that can be taken in the hand: thick, with a dark outline.</summary>
public sealed class ThickPicture : Component, IShapeModifier
{
    private const float Thickness = 9;
    private const float OutlineScale = 1.06f;

    private static readonly Color _ink = Color.Parse("#0A0C18");
    private static readonly Color _side = Color.Parse("#86707A");

    private readonly List<UiVertex> _front = [];
    private readonly List<int> _triangles = [];

    public void Modify(Graphic graphic, Shape shape)
    {
        // The shape is copied before it is cleared, since each layer below is built from the copy.
        _front.Clear();
        _triangles.Clear();
        _front.AddRange(shape.Vertices);
        _triangles.AddRange(shape.Indices);
        shape.Clear();
        var middle = graphic.Rect.LocalRect.Center;
        Add(shape, _ink, middle, OutlineScale, -Thickness - 4);
        Add(shape, _ink, middle, OutlineScale, 0);
        // Layers are added from back to front: outlines at -13 and 0, sides at -9, -6 and -3, then
        // the picture itself at 0.
        for (var depth = Thickness; depth > 0; depth -= 3) Add(shape, _side, middle, 1, -depth);
        Add(shape, Color.White, middle, 1, 0);
    }

    /// <summary>Draws the picture once more, tinted and a little lower.</summary>
    private void Add(Shape shape, Color tint, Vector2 middle, float scale, float rise)
    {
        const uint Alpha = 0xFF000000;
        var first = shape.Vertices.Count;
        foreach (var corner in _front)
        {
            var vertex = corner;
            // Scales about the middle: at 1.06 a corner 100 away from it lands 106 away.
            vertex.Position = middle + (corner.Position - middle) * scale + new Vector2(0, rise);
            // The tint replaces the colour but keeps the corner's own alpha. White leaves the
            // colour as it is.
            if (tint != Color.White) vertex.Color = tint.Packed & ~Alpha | corner.Color & Alpha;
            shape.Vertices.Add(vertex);
        }
        // Indices are shifted to this layer's vertices: with 4 corners, index 2 becomes 6 in the
        // second layer.
        foreach (var corner in _triangles) shape.Indices.Add(first + corner);
    }
}
