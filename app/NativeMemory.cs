using System.Runtime.InteropServices;

namespace App;

/// <summary>What the driver and other libraries take from the system's own heap.</summary>
internal static partial class NativeMemory
{
    private const int MapThreshold = -3;

    // Just above the window's picture at its smallest sizes, which comes and goes with every frame.
    private const int Large = 4 << 20;

    /// <summary>
    /// Large blocks go back to the system as soon as they are free. Otherwise glibc would keep ever larger ones, with holes between
    /// them that nothing fits into.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        if (!OperatingSystem.IsLinux()) return;
        // Other C libraries have no such setting, and no such habit.
        try { SetOption(MapThreshold, Large); }
        catch (EntryPointNotFoundException) { }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
