namespace Engine;

/// <summary>A picture, or a part of one, on a page of the shared atlas.</summary>
public sealed class Sprite
{
    internal Sprite(string name, Vector2 size) => (Name, Size) = (name, size);

    public string Name { get; }

    /// <summary>The size in pixels of the source.</summary>
    public Vector2 Size { get; }

    /// <summary>How far the edges that keep their width reach in, when the picture is stretched: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }

    /// <summary>False once the bundle that brought it has left; it then shows nothing.</summary>
    public bool IsLoaded => Page >= 0;

    /// <summary>Whether it takes whatever colour it is drawn with, as letters do.</summary>
    internal bool IsCoverage { get; set; }

    internal int Page { get; set; } = -1;

    /// <summary>Lower left and upper right corner on the page, as shares of it.</summary>
    internal Vector2 UvMin { get; set; }
    internal Vector2 UvMax { get; set; }
}
