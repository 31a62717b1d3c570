namespace Engine;

/// <summary>
/// Keeps what the lowest elements of the interface look like while only those above them move. A room with a little drifting
/// dust then costs no more than the dust, which matters wherever the processor draws.
/// </summary>
internal static class KeptPicture
{
    // Short changes, such as that of a button below the pointer, are not worth a copy.
    private const int Patience = 3;
    // Later, perhaps even more has come to rest.
    private const int Revision = 30;

    private static RenderTarget? _target;
    private static int _fewest = int.MaxValue;
    private static int _pictures;

    /// <summary>How many draw steps the kept picture holds; the window has them already.</summary>
    public static int Steps { get; private set; }

    /// <summary>Begins a picture of the window, in which so many steps are as they were. Says after how many the window is to be kept, if at all.</summary>
    public static int Begin(int unchanged)
    {
        if (unchanged < Steps) Forget();
        _fewest = Math.Min(_fewest, unchanged);
        if (++_pictures < (Steps == 0 ? Patience : Revision)) return 0;
        var found = _fewest;
        (_fewest, _pictures) = (int.MaxValue, 0);
        if (found == 0) Free();
        return found > Steps ? found : 0;
    }

    /// <summary>Puts it into the window.</summary>
    public static void Show() => _target!.CopyWindow(isBack: true);

    /// <summary>Takes what the window shows after so many steps.</summary>
    public static void Keep(int steps)
    {
        var (width, height) = ((int)Window.Size.X, (int)Window.Size.Y);
        if (_target is null || _target.Width != width || _target.Height != height)
        {
            Free();
            _target = new(width, height, hasDepth: false);
        }
        _target.CopyWindow(isBack: false);
        Steps = steps;
    }

    private static void Free()
    {
        _target?.Dispose();
        _target = null;
    }

    private static void Forget() => (Steps, _fewest, _pictures) = (0, int.MaxValue, 0);
}
