/*
 * Builds a square of four corners that the vertex shader turns towards the camera, so the mesh
 * holds only offsets from the middle and needs no rebuilding when the camera moves. Prepare sets
 * the material's values each time, but fills the mesh again only when the look kept in _built has
 * changed.
 */
namespace Engine;

/// <summary>A picture in the world that always faces the camera.</summary>
public sealed class SpriteRenderer : Renderer
{
    private readonly Mesh _mesh = new();
    private readonly Material _material = new(SpaceShaders.Picture) { Queue = 3000, WritesDepth = false };
    private (int, Vector2, Vector2, float, bool) _built;

    public Sprite? Sprite { get; set; }
    public Color Color { get; set; } = Color.White;

    /// <summary>Its height in units, or in pixels.</summary>
    public float Size { get; set; } = 1;

    /// <summary>Whether it keeps its size on the screen, however far it is.</summary>
    public bool IsInPixels { get; set; }

    internal override Mesh? Prepare()
    {
        // Without a loaded sprite there is no mesh to give.
        if (Sprite is not { IsLoaded: true } sprite) return null;
        if (Material is null) Material = _material;
        Material.Set("tint", Color);
        Material.Set("page", (float)sprite.Page);
        var look = (sprite.Page, sprite.UvMin, sprite.UvMax, Size, IsInPixels);
        if (_built == look) return _mesh;
        _built = look;

        var kind = IsInPixels ? VertexKind.PixelBillboard : VertexKind.Billboard;
        // Size is the height, and the width follows the picture's shape: 200 by 100 at Size 2
        // gives half extents of 2 and 1.
        var half = new Vector2(Size * sprite.Size.X / sprite.Size.Y, Size) * 0.5f;
        MeshVertex Corner(int x, int y) =>
            new(default, half * new Vector2(x * 2 - 1, y * 2 - 1), sprite.UvMin + (sprite.UvMax - sprite.UvMin) * new Vector2(x, y), Color.White, kind);
        _mesh.Set([Corner(0, 0), Corner(1, 0), Corner(1, 1), Corner(0, 1)], [0, 1, 2, 0, 2, 3]);
        return _mesh;
    }

    protected override void OnDestroyed() => _mesh.Dispose();
}
