using System.Collections;
using Core.Coroutines;
using Core.Service;
using ServerState.Voyage;

namespace Voyages;

/// <summary>The story of a voyage, which is asked for line by line while somebody reads it, and the clocks of all voyages.</summary>
public sealed partial class VoyageService
{
    public const string TimersRoutine = "voyage_timers_refresh";

    private Routine? _narrativeCoroutine;
    private int _followedVoyage;

    /// <summary>Tells what is new of the story that <see cref="StartLog"/> follows.</summary>
    public event Action<NarrativeLog>? NarrativeEvent;

    /// <summary>Null when it could not be had.</summary>
    public static async Task<List<NarrativeEvent>?> GetNarrative(int voyageId, bool newOnly) => Read(await VoyageMessages.Refresh(voyageId, newOnly))?.narrativeEvents;

    /// <summary>The story so far; null when it could not be had.</summary>
    public static Task<List<NarrativeEvent>?> GetNarrativeLog(int voyageId) => GetNarrative(voyageId, newOnly: false);

    /// <summary>The whole story of a voyage that is over; null while it isn't, or when it could not be had.</summary>
    public static async Task<List<NarrativeEvent>?> GetNarrativeCompleted(Voyage? voyage) =>
        voyage is { IsCompleted: true } ? Read(await VoyageMessages.RegenerateNarrative(voyage.id).SendAsync(lockUI: false))?.narrativeEvents : null;

    /// <summary>Follows the story of one voyage, in place of that of another.</summary>
    /// <param name="startTime">The seconds until the next line is there.</param>
    /// <param name="refreshTime">The seconds from one line to the next.</param>
    public void StartLog(int voyageId, float startTime, float refreshTime)
    {
        StopLog();
        _followedVoyage = voyageId;
        _narrativeCoroutine = ServiceManager.ResolveIfExists<CoroutineService>()?.StartRoutine(FollowLog(voyageId, startTime, refreshTime));
    }

    public void StopLog()
    {
        _narrativeCoroutine?.Stop();
        _narrativeCoroutine = null;
        _followedVoyage = 0;
    }

    /// <summary>Brings a voyage up to date. Lines that come along are told, since the server tells each of them once.</summary>
    public async Task<NetMsg.Response> RefreshState(int voyageId)
    {
        var reply = await VoyageMessages.RefreshState(voyageId);
        if (voyageId == _followedVoyage && !reply.IsError) NarrativeEvent?.Invoke(Ephemeral.DeserializeResponse<NarrativeLog>(reply));
        return reply;
    }

    /// <summary>Has the times of all voyages go on between two replies.</summary>
    public static IEnumerator RefreshVoyagesTimersCoroutine()
    {
        while (true)
        {
            foreach (var voyage in Instance._voyages)
            {
                if (voyage.state == Voyage.State.started) voyage.duration += Clock.UnscaledDelta;
                else if (voyage.state == Voyage.State.recalled) voyage.recallTimeLeft -= Clock.UnscaledDelta;
            }
            yield return null;
        }
    }

    private IEnumerator FollowLog(int voyageId, float startTime, float refreshTime)
    {
        // The news that the antimatter has run out may come from elsewhere, before the last lines are told.
        var known = FindVoyageById(voyageId)?.hp ?? 0;
        yield return Yielders.Seconds(startTime);
        if (FindVoyageById(voyageId) is not { } voyage) yield break;
        while (voyage.hp > 0 || known > 0)
        {
            known = voyage.hp;
            TellNewsAsync(voyageId).Forget();
            yield return Yielders.Seconds(refreshTime);
        }
    }

    private async Task TellNewsAsync(int voyageId)
    {
        if (Read(await VoyageMessages.Refresh(voyageId, newOnly: true)) is { } log) NarrativeEvent?.Invoke(log);
    }

    private static NarrativeLog? Read(NetMsg.Response reply)
    {
        if (!reply.IsError)
        {
            var log = Ephemeral.DeserializeResponse<NarrativeLog>(reply);
            VoyagesLogger.Log($"Narrative logs to process {log.narrativeEvents.Count}");
            return log;
        }
        Log.Error($"The story of a voyage could not be had: {reply.RequestText}");
        return null;
    }
}
