using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Leads what raylib has to say into the one log; only warnings and worse.</summary>
internal static unsafe class RaylibLog
{
    // The driver has no OpenGL, only an older one, or none that can be shown.
    private static readonly string[] _lacks = ["GLFW: Error: 65542 ", "GLFW: Error: 65543 ", "GLFW: Error: 65545 "];

    private static bool _isAttached;

    /// <summary>To be called before raylib is first used for anything.</summary>
    public static void Attach()
    {
        if (_isAttached) return;
        _isAttached = true;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Write);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Write(int level, sbyte* format, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((nint)format, (nint)arguments);
        // Raylib would go on without the window, and crash.
        if (!Window.IsOpen && Array.Exists(_lacks, message.StartsWith)) Machine.GiveUp("The graphics driver lacks OpenGL 3.3, which the game needs. A newer driver may have it.");
        if (!Loop.IsMainThread) Loop.Post(() => Log.Warning(message));
        else if (level >= (int)TraceLogLevel.Error) Log.Error(message);
        else Log.Warning(message);
    }
}
