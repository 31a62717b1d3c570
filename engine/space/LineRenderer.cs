/*
 * Turns each stretch between neighbouring points into four corners and two triangles. The setters
 * only raise a flag, and Prepare rebuilds the mesh when it is next called, so several changes cost
 * one rebuild.
 */
namespace Engine;

/// <summary>A line through points of its object's space.</summary>
public sealed class LineRenderer : Renderer
{
    private readonly Mesh _mesh = new();
    private bool _hasChanged = true;

    public Color Color { get; set { field = value; _hasChanged = true; } } = Color.White;

    /// <summary>The width in units, or in pixels.</summary>
    public float Width { get; set { field = value; _hasChanged = true; } } = 2;

    /// <summary>Whether it keeps its width on the screen, however far it is.</summary>
    public bool IsInPixels { get; set { field = value; _hasChanged = true; } } = true;

    public bool IsClosed { get; set { field = value; _hasChanged = true; } }

    /// <summary>
    /// Only assigning marks a change: points altered inside the same list stay unseen until a
    /// property is set again.
    /// </summary>
    public IReadOnlyList<Vector3> Points { get; set { field = value; _hasChanged = true; } } = [];

    internal override Mesh? Prepare()
    {
        if (Material is null)
        {
            Material = new(SpaceShaders.Plain) { Queue = 3000, WritesDepth = false, IsTwoSided = true };
            Material.Set("tint", Color.White);
        }
        if (!_hasChanged) return _mesh;
        _hasChanged = false;
        var vertices = new List<MeshVertex>();
        var indices = new List<int>();
        var kind = IsInPixels ? VertexKind.PixelLine : VertexKind.Line;
        // Four points give three stretches when open and four when closed, the last from point 3
        // back to 0. No points give an empty mesh.
        for (var i = 0; i < Points.Count - (IsClosed ? 0 : 1); i++)
        {
            var (from, to) = (Points[i], Points[(i + 1) % Points.Count]);
            var along = (to - from).Normalized * (Width / 2);
            var first = vertices.Count;
            // Both sides lie on the line itself: the normal carries direction and half width, and
            // uv tells end and side.
            for (var side = 0; side < 2; side++)
            {
                vertices.Add(new(from, along, new(0, side), Color, kind));
                vertices.Add(new(to, along, new(1, side), Color, kind));
            }
            indices.AddRange([first, first + 1, first + 3, first, first + 3, first + 2]);
        }
        _mesh.Set([.. vertices], [.. indices]);
        return _mesh;
    }

    protected override void OnDestroyed() => _mesh.Dispose();
}
