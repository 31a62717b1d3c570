using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What the driver and other libraries take from the system's own heap. Only glibc has to be told to give it back.</summary>
public static partial class SystemHeap
{
    private const int MapThreshold = -3;

    // Just above the window's picture at its smallest sizes, which comes and goes with every frame.
    private const int Large = 4 << 20;

    // What a driver without a graphics card fills for each picture, about as many as a busy one takes at once.
    private const int Block = 64 << 10, Blocks = 128;

    // By then a screen that closes has gone altogether, and the next one is at rest.
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(2);

    private static int _isTidying;
    private static volatile bool _isToTrim;
    private static unsafe void* _highest;

    /// <summary>
    /// Large blocks go back to the system as soon as they are free. Otherwise glibc would keep ever larger ones, with holes between
    /// them that nothing fits into.
    /// </summary>
    public static void ReturnLargeBlocks() => Try(static () => SetOption(MapThreshold, Large));

    /// <summary>
    /// Leaves room for the blocks that drawing a picture takes, below one that stays. At the end of the heap glibc would give them
    /// back to the system and ask for them again with each picture, which can take twice the time of the picture. Only the thread
    /// that draws may call this, after a picture; what others need lies elsewhere.
    /// </summary>
    internal static unsafe void KeepRoom()
    {
        var isToTrim = _isToTrim;
        _isToTrim = false;
        if (!OperatingSystem.IsLinux()) return;
        NativeMemory.Free(_highest);
        _highest = null;
        var blocks = stackalloc void*[Blocks];
        for (var i = 0; i < Blocks; i++)
        {
            blocks[i] = NativeMemory.Alloc(Block);
            if (blocks[i] > _highest) _highest = blocks[i];
        }
        // Only now, as the room must not go back too: the next picture would have to ask for each page of it.
        if (isToTrim) Try(static () => Trim(0));
        for (var i = 0; i < Blocks; i++)
            if (blocks[i] != _highest) NativeMemory.Free(blocks[i]);
    }

    /// <summary>Whether <see cref="KeepRoom"/> has small blocks to give back and should not wait.</summary>
    internal static bool IsToTrim => _isToTrim;

    /// <summary>
    /// A moment from now small blocks go back as well, which takes a few milliseconds: beside the game, or between two pictures
    /// where these are drawn in software.
    /// </summary>
    internal static async void ReturnSmallBlocksLater()
    {
        if (Interlocked.Exchange(ref _isTidying, 1) == 1) return;
        await Task.Delay(_patience).ConfigureAwait(false);
        _isTidying = 0;
        if (Camera.HasSampledEdges) Try(static () => Trim(0));
        else _isToTrim = true;
    }

    private static void Try(Action work)
    {
        if (!OperatingSystem.IsLinux()) return;
        // Other C libraries have no such functions, and no such habit.
        try { work(); }
        catch (EntryPointNotFoundException) { }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);
}
