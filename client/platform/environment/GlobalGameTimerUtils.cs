using System.Collections;
using Core.Coroutines;

namespace CorvaneEngine;

/// <summary>Tells when a new day begins for the game.</summary>
public sealed class GlobalGameTimerUtils : SceneSingleton<GlobalGameTimerUtils, CreateOnRequest>
{
    private const string DailyReset = "global_daily_reset";

    private Routine? _wait;

    public static GlobalGameTimerUtils Instance => instance;

    [ForgetsPlayer]
    internal static void Reset() => EnsureDestroyed();

    /// <summary>Calls back every day from now on. When the server does not answer, the calls end until this is called again.</summary>
    public void StartDailyRefreshTimer(Action onRefresh)
    {
        Cancel();
        GameTimerMessages.GetTimer(DailyReset).OnSuccess(response =>
        {
            Cancel();
            if (Ephemeral.DeserializeResponse<GlobalGameTimerResponse>(response).timer is { } timer)
                _wait = StartRoutine(Wait(timer.secsTillFire, onRefresh), DailyReset);
        }).Send();
    }

    public void Cancel()
    {
        _wait?.Stop();
        _wait = null;
    }

    private IEnumerator Wait(Timestamp end, Action onRefresh)
    {
        do yield return Yielders.Seconds(1);
        while (!end.IsComplete);
        _wait = null;
        onRefresh();
        StartDailyRefreshTimer(onRefresh);
    }
}
