/*
 * Holds whether the free pack can be taken and when the next one is due. A load that finds it
 * unavailable starts a routine, which waits until that time and then asks the server again.
 */
using System.Collections;
using Core.Coroutines;
using Core.Service;

/// <summary>The pack that is free once a day.</summary>
public sealed class DailyFreePullState : ISerializable
{
    private const string ResetRoutine = "daily_free_pull_reset";
    // A device whose clock runs ahead would otherwise ask again and again.
    private const double ShortestPause = 30;

    private bool available;
    private DateTime nextClaimDateTime;
    /// <summary>
    /// Makes the first pause negative infinity, so that only the due time counts.
    /// </summary>
    private double _askedAt = double.NegativeInfinity;

    public bool Available => available;
    public DateTime NextClaimDateTime => nextClaimDateTime;

    public Signal OnChanged { get; } = new();

    public void Serialize(IStreamSerializer s)
    {
        var before = (available, nextClaimDateTime);
        s.Serialize("available", ref available);
        s.SerializeServerDateTimeUTC("next_claim_datetime", ref nextClaimDateTime);
        if (!s.isLoading) return;
        if ((available, nextClaimDateTime) != before) OnChanged.Raise();
        if (available) return;
        var routines = ServiceManager.Resolve<CoroutineService>();
        // Each load replaces the waiting routine, so that it waits for the newest time.
        routines.StopAll(ResetRoutine);
        routines.StartNew(ResetRoutine, AskWhenDue());
    }

    private IEnumerator AskWhenDue()
    {
        // Asked 5 seconds ago, this gives 25, even when the due time has passed.
        var pause = _askedAt + ShortestPause - Clock.UnscaledTime;
        yield return Wait.RealSeconds(Math.Max(pause, (nextClaimDateTime - Clock.UtcNow).TotalSeconds));
        _askedAt = Clock.UnscaledTime;
        CommerceMessages.RefreshDailyFreePull().Send();
    }
}
