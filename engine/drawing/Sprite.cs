namespace Engine;

/// <summary>A picture, or a part of one, on a page of the shared atlas.</summary>
public sealed class Sprite(string name, Vector2 size, int page, Vector2 uvMin, Vector2 uvMax)
{
    public string Name { get; } = name;

    /// <summary>In pixels of the source.</summary>
    public Vector2 Size { get; } = size;

    /// <summary>How far the edges that keep their width reach in, when the picture is stretched: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }

    internal int Page { get; } = page;

    /// <summary>Lower left and upper right corner on the page.</summary>
    internal Vector2 UvMin { get; } = uvMin;
    internal Vector2 UvMax { get; } = uvMax;
}
