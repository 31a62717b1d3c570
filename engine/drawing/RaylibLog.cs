using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Leads what raylib has to say into the one log; only warnings and worse.</summary>
internal static unsafe class RaylibLog
{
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
        if (!Loop.IsMainThread) Loop.Post(() => Log.Warning(message));
        else if (level >= (int)TraceLogLevel.Error) Log.Error(message);
        else Log.Warning(message);
    }
}
