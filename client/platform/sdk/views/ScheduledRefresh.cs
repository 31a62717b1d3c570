namespace Core.Platform.SDK;

/// <summary>A refresh that waits for its time.</summary>
internal readonly record struct ScheduledRefresh(Routine Routine, DateTime RefreshTime);

internal static class SubscribableConsts
{
    /// <summary>The seconds before a failed request is sent again, by the failures in a row.</summary>
    public static readonly int[] RETRY_DELAYS = [1, 2, 5, 10, 20];
}
