/// <summary>Reports to the game server how much memory the program uses.</summary>
public sealed class WebGLMemoryStats : SceneSingleton<WebGLMemoryStats, CreateOnRequest>
{
    /// <summary>
    /// Bytes of physical memory that the process holds now, native memory included.
    /// </summary>
    public static long GetTotalMemorySize() => Environment.WorkingSet;

    /// <summary>
    /// Bytes on the managed heap. As no collection is forced, objects that are already garbage may
    /// still count.
    /// </summary>
    public static long GetUsedMemorySize() => GC.GetTotalMemory(forceFullCollection: false);

    /// <summary>
    /// What the process holds beyond the managed heap, not what the machine has left. The two
    /// readings come from different sources, so a negative difference becomes 0.
    /// </summary>
    public static long GetFreeMemorySize() => Math.Max(0, GetTotalMemorySize() - GetUsedMemorySize());

    /// <summary>Only browsers have one.</summary>
    public static string GetUserAgent() => "";

    /// <param name="extraKvp">More values, by name.</param>
    public static void LogToGameServer(string context, IReadOnlyDictionary<string, string>? extraKvp = null)
    {
        Log.Info("Begin LogToGameServer");
        EnsureExists();
        // Shifting by 20 turns bytes into whole mebibytes, rounded down: 157,286,400 becomes 150.
        // Free takes its own readings, so it may differ slightly from total minus used.
        var request = NetMsg.Get("player/report_webgl_stats")
            .Param("context", context)
            .Param("total", GetTotalMemorySize() >> 20)
            .Param("used", GetUsedMemorySize() >> 20)
            .Param("free", GetFreeMemorySize() >> 20)
            .Param("device_memory", Machine.MemoryInMegabytes)
            .Param("screen_width", (int)Window.Size.X)
            .Param("screen_height", (int)Window.Size.Y)
            .Param("user_agent", GetUserAgent());
        foreach (var (name, value) in extraKvp ?? new Dictionary<string, string>()) request.Param(name, value);
        request.OnSuccess(_ => ConsoleLog.Print("Successfully logged data to game server."))
            .OnError(_ => ConsoleLog.Print("Failed to log data to game server.", ConsoleLineKind.Trouble))
            .Send();
        Log.Info("End LogToGameServer");
    }
}
