namespace Engine;

/// <summary>The times of the current frame. They change only between frames, but for the wall clocks.</summary>
public static class Clock
{
    /// <summary>Game time in seconds; runs at <see cref="Scale"/>.</summary>
    public static double Time { get; private set; }

    /// <summary>Seconds since the start, whatever the scale and however long a frame took.</summary>
    public static double UnscaledTime { get; private set; }

    public static float Delta { get; private set; }
    public static float UnscaledDelta { get; private set; }
    public static float SmoothDelta { get; private set; }
    public static long Frame { get; private set; }

    /// <summary>How fast game time runs; 0 stops it.</summary>
    public static float Scale { get; set => field = Math.Max(0, value); } = 1;

    /// <summary>Above 0, every frame counts as 1/rate of a second, however long it took.</summary>
    public static int CaptureRate { get; set; }

    /// <summary>The source of the wall clocks; tests put their own here.</summary>
    public static TimeProvider Provider { get; set; } = TimeProvider.System;

    /// <summary>The game's days, months and waits go by this one, as the server's do, wherever the player lives.</summary>
    public static DateTime UtcNow => Provider.GetUtcNow().UtcDateTime;

    /// <summary>A moment as the clock on the player's wall shows it: only for what is read there, and for the hours at which he sleeps.</summary>
    public static DateTime ToLocal(DateTime utc) => TimeZoneInfo.ConvertTimeFromUtc(utc, Provider.LocalTimeZone);

    internal static void Advance(double seconds)
    {
        if (CaptureRate > 0) seconds = 1.0 / CaptureRate;
        UnscaledDelta = (float)seconds;
        Delta = (float)(seconds * Scale);
        SmoothDelta = Frame == 0 ? Delta : SmoothDelta * 0.8f + Delta * 0.2f;
        UnscaledTime += seconds;
        Time += seconds * Scale;
        Frame++;
    }

    /// <summary>Counts a time in which the program stood still. Nothing that moves makes up for it.</summary>
    internal static void Halted(double seconds) => UnscaledTime += CaptureRate > 0 ? 0 : seconds;

    internal static void Reset()
    {
        (Time, UnscaledTime, Frame) = (0, 0, 0);
        (Delta, UnscaledDelta, SmoothDelta) = (0, 0, 0);
        (Scale, CaptureRate, Provider) = (1, 0, TimeProvider.System);
    }
}
