using CorvaneEngine;
using ServerState.Voyage;

namespace Voyages;

/// <summary>What takes more than a request.</summary>
public sealed partial class VoyageService
{
    private readonly HashSet<Voyage> _voyagesPointsRefreshInProgress = [];
    private readonly Dictionary<Voyage, DateTime> _voyagesPointsLastRefreshTime = [];

    /// <summary>Sends a ship and its crew on their way.</summary>
    /// <param name="onRefused">Gets what the server says against it, if it says anything.</param>
    /// <returns>The id of the voyage, or null when it has not begun as far as anybody knows.</returns>
    public static async Task<int?> Begin(string symbol, int shipId, IEnumerable<Crew> crew, string? shipName, Action<string?> onRefused)
    {
        var reply = await VoyageMessages.Start(symbol, shipId, crew, shipName).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply, refusal => onRefused(refusal.RequestTextAsDictionary?.Field("message") as string))) return null;
        AppsFlyerDelegate.TrackVoyageStarted();
        return Ephemeral.DeserializeResponse<VoyageCreatedIdEphemeralResponse>(reply).voyage_id;
    }

    /// <summary>Opens the screen that fits: how a voyage went, how it goes, or the preparations for one. A choice that one has brought comes first.</summary>
    public async Task OpenVoyageUiAsync()
    {
        await ChooseRewardsAsync();
        if (FindCompletedCommon() is { state: Voyage.State.completed } completed) VoyageSummaryPanel.Open(completed);
        else if (FindActiveCommon() is not null) UIMgr.Instance.GotoPanel<VoyageDetailsPanel>();
        else VoyageSelectPanel.Open(null, null);
    }

    /// <summary>Lets the player choose what long voyages have brought.</summary>
    public static async Task ChooseRewardsAsync()
    {
        foreach (var roll in Character.Get.BeholdRewardRolls.FindAll(static roll => roll.EscrowSystem == Game.Behold.EscrowSystem.Voyage)) await Game.BeholdPanel.OpenAsync(roll.MakeRewardProxy());
    }

    /// <summary>Calls a ship home. Its story ends here, unless the server refuses.</summary>
    public async Task<NetMsg.Response> Recall(Voyage voyage, int lastIndex, int lastHp)
    {
        StopLog();
        var reply = await (voyage.IsVoyageEvent() ? VoyageMessages.RecallInstant(voyage.id, lastIndex, lastHp) : VoyageMessages.Recall(voyage.id, lastIndex, lastHp)).SendAsync(lockUI: true);
        if (reply.IsError) StartLog(voyage);
        return reply;
    }

    /// <summary>Follows the story of a voyage from its next line on.</summary>
    public void StartLog(Voyage voyage) => StartLog(voyage.id, voyage.SecondsTilNextEvent, VoyagesSecondsPerNarrativeEvent);

    public bool EventVoyagePointsRefreshInProgress(Voyage voyage) => _voyagesPointsRefreshInProgress.Contains(voyage);

    /// <summary>Asks for the points that an event's voyage has won since the last time, if there can be any.</summary>
    public async Task RefreshEventVoyagePoints(Voyage? voyage, bool lockUI)
    {
        if (voyage is null || !CanGenerateNewReward(voyage) || !_voyagesPointsRefreshInProgress.Add(voyage)) return;
        _voyagesPointsLastRefreshTime[voyage] = Clock.UtcNow;
        try
        {
            using (lockUI ? UIMgr.Instance.MakeLockScope(voyage, true) : default) await RefreshState(voyage.id);
        }
        finally
        {
            _voyagesPointsRefreshInProgress.Remove(voyage);
        }
    }

    /// <summary>Whether the next reward may have been found since the last look.</summary>
    public bool CanGenerateNewReward(Voyage voyage)
    {
        if (voyage.IsCompleted || voyage.WaitsForDecision) return false;
        if (_voyagesPointsLastRefreshTime.TryGetValue(voyage, out var last) && Clock.UtcNow < last.AddSeconds(voyage.SecondsTilNextEvent)) return false;
        var period = Math.Max(1, voyage.rewardsFrequencyEvents);
        var linesToReward = period - voyage.logIndex % period;
        return Clock.UtcNow >= voyage.LastRefreshTime.AddSeconds(voyage.SecondsTilNextEvent + voyage.narrativeEventsFrequencySeconds * (linesToReward - 1));
    }
}
