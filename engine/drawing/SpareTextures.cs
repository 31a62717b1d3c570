namespace Engine;

/// <summary>
/// Textures that their owners no longer need. Screens come and go with pictures of the same sizes, and drivers take longer to make
/// room for one than a frame may, so the next of its kind takes it over.
/// </summary>
internal static unsafe class SpareTextures
{
    // In pixels, for all of them together.
    private const int Most = 3 << 20;

    // The last one left is the last here.
    private static readonly List<(Kind Kind, uint Id)> _all = [];

    internal readonly record struct Kind(int Width, int Height, TextureFormat Format, bool HasLevels)
    {
        public int Pixels => Width * Height;
    }

    /// <summary>One of that kind, or 0. Nobody has changed its sampling, but it holds what its last owner left there.</summary>
    public static uint Take(Kind kind)
    {
        var index = _all.FindLastIndex(spare => spare.Kind == kind);
        if (index < 0) return 0;
        var id = _all[index].Id;
        _all.RemoveAt(index);
        return id;
    }

    /// <summary>Keeps one, and frees those that have waited longest when there are too many.</summary>
    public static void Give(Kind kind, uint id)
    {
        _all.Add((kind, id));
        while (_all.Sum(static spare => spare.Kind.Pixels) > Most)
        {
            var oldest = _all[0].Id;
            Gl.DeleteTextures(1, &oldest);
            _all.RemoveAt(0);
            Leftovers.Add();
        }
    }
}
