/// <summary>Keeps the record and its ranking up to date.</summary>
public sealed partial class Gauntlet
{
    /// <summary>Makes the record fresh, which takes a request only when it is out of date. Says whether it is.</summary>
    public static async Task<bool> UpdateAsync(bool lockUI)
    {
        dirty |= Character.Get.ActiveGauntlet is not { state: GauntletState.STARTED, secondsToEnd.IsComplete: false, secondsToCrewRefresh.IsComplete: false };
        return !dirty || !ErrorPanel.TryHandleError(await GauntletMessages.Status(-1).SendWithCrewAsync(lockUI));
    }

    /// <summary>The same for those who want to be called back.</summary>
    public static async void UpdateGauntlet(GauntletCallback? callback, bool lockUI)
    {
        if (await UpdateAsync(lockUI)) callback?.Invoke();
    }

    /// <summary>Updates the gauntlet for screens whose time has run out. They may call it again and again.</summary>
    public void timerReset(GauntletCallback? callback, bool lockUI)
    {
        if (timerResetPending) return;
        timerResetPending = true;
        UpdateGauntlet(callback, lockUI);
    }

    /// <summary>Asks for the top of the ranking, or for the ranks around the player. Says whether they have come.</summary>
    public async Task<bool> GetLeaderBoard(bool top)
    {
        var reply = await (top ? GauntletMessages.TopRankings(gauntletId) : GauntletMessages.YourRankings(gauntletId)).SendAsync(lockUI: false);
        if (ErrorPanel.TryHandleError(reply)) return false;
        leaderboard = new();
        reply.DeserializeInto(leaderboard);
        if (Character.Get.ActiveGauntlet is { } active && Array.Find(leaderboard.leaderboard, static entry => entry.kelmid == Account.Instance.kelmid) is { } own)
            (active.rank, active.score) = (own.rank, own.score);
        return true;
    }
}
