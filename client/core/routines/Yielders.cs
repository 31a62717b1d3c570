namespace Core.Coroutines;

/// <summary>Waits that all routines share.</summary>
public static class Yielders
{
    private static readonly Dictionary<float, Wait> _timeInterval = new(20);

    public static Wait EndOfFrame => Wait.EndOfFrame;

    /// <summary>The next of fifty steps a second, for what moves by its own laws at any frame rate.</summary>
    public static Wait FixedUpdate { get; } = Wait.Step(0.02);

    /// <summary>A wait of so many seconds of game time.</summary>
    public static Wait Seconds(float seconds)
    {
        if (!_timeInterval.TryGetValue(seconds, out var wait)) _timeInterval[seconds] = wait = Wait.Seconds(seconds);
        return wait;
    }
}
