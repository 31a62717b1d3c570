namespace Core.Utility;

public static class TimeUtil
{
    public static readonly DateTime epoch = DateTime.UnixEpoch;

    public static DateTime TimeSinceHeartbeat(long heartbeat) => epoch.AddSeconds(heartbeat);
    public static DateTime TimeSinceEpoch(long milliseconds) => epoch.AddMilliseconds(milliseconds);

    /// <summary>A time as minutes and seconds, and beyond one hour with the hours in front.</summary>
    public static string SecsToString(int seconds) => seconds <= 3600
        ? $"{seconds / 60:00}:{seconds % 60:00}"
        : $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";

    /// <summary>Runs an action after so many seconds, whatever the game's speed. The result calls it off.</summary>
    public static CancellationTokenSource Delay(Action action, float delay)
    {
        var cts = new CancellationTokenSource();
        Delay(action, delay, cts).Forget();
        return cts;
    }

    public static async System.Threading.Tasks.Task Delay(Action action, float delay, CancellationTokenSource cts)
    {
        using (cts)
        {
            await Loop.DelayUnscaled(delay, cts.Token);
            // The caller may have cancelled the action after the time had run out, in the same frame.
            if (!cts.IsCancellationRequested) action();
        }
    }

    /// <summary>Holds a delayed action, so that it can be cancelled.</summary>
    public struct Cancellation
    {
        public CancellationTokenSource? Cts;

        public readonly bool IsEmpty => Cts is null;

        /// <summary>Cancels the action. Harmless when it has run.</summary>
        public readonly void Cancel()
        {
            try { Cts?.Cancel(); }
            catch (ObjectDisposedException) { }
        }
    }
}
