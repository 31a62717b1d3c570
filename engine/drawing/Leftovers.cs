namespace Engine;

/// <summary>
/// Has the driver let go of what was deleted. Drawing in software, it fills a list while others are worked through, and each list
/// keeps the pictures it had to do with until it is filled anew. Only a busy moment reaches the later ones, so this makes one.
/// </summary>
internal static unsafe class Leftovers
{
    private const int Lists = 24;

    private static RenderTarget? _speck;
    private static bool _areThere;

    /// <summary>Says that something large was deleted.</summary>
    public static void Add() => _areThere = true;

    /// <summary>Has to follow something that keeps the driver busy, such as a whole picture.</summary>
    public static void Clear()
    {
        if (!_areThere) return;
        _areThere = false;
        RenderTarget.Use(_speck ??= new(1, 1, hasDepth: false));
        for (var i = 0; i < Lists; i++)
        {
            RenderTarget.Clear(Color.Black, depth: false);
            Gl.Flush();
        }
        RenderTarget.Use(null);
        SystemHeap.ReturnSmallBlocksLater();
    }
}
