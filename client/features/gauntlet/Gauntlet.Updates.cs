/// <summary>Keeps the record and its ranking up to date.</summary>
public sealed partial class Gauntlet
{
    private static GauntletCallback? _updateCallback;

    private GauntletCallback? _leaderBoardCallback;

    /// <summary>Calls back once the record is fresh, which takes a request only when it is out of date.</summary>
    public static void UpdateGauntlet(GauntletCallback? callback, bool lockUI)
    {
        dirty |= Character.Get.ActiveGauntlet is not { state: GauntletState.STARTED, secondsToEnd.IsComplete: false, secondsToCrewRefresh.IsComplete: false };
        if (!dirty)
        {
            callback?.Invoke();
            return;
        }
        _updateCallback = callback;
        GauntletMessages.Status(-1).OnSuccess(GauntletMessages.MakeArchetypeCacheFetchSuccessWrapper(_ =>
        {
            var waiting = _updateCallback;
            _updateCallback = null;
            waiting?.Invoke();
        })).OnError(lockUI ? ErrorPanel.DoStandardErrorUnlockUI : ErrorPanel.DoStandardError).Send();
    }

    /// <summary>Updates the gauntlet for screens whose time has run out. They may call it again and again.</summary>
    public void timerReset(GauntletCallback? callback, bool lockUI)
    {
        if (timerResetPending) return;
        timerResetPending = true;
        UpdateGauntlet(callback, lockUI);
    }

    /// <summary>Asks for the top of the ranking, or for the ranks around the player.</summary>
    public void GetLeaderBoard(GauntletCallback? callback, bool top)
    {
        _leaderBoardCallback = callback;
        var request = top ? GauntletMessages.TopRankings(gauntletId) : GauntletMessages.YourRankings(gauntletId);
        request.OnSuccess(ReadLeaderBoard).OnError(ErrorPanel.DoStandardError).Send();
    }

    private void ReadLeaderBoard(NetMsg.Response response)
    {
        leaderboard = new();
        response.DeserializeInto(leaderboard);
        _leaderBoardCallback?.Invoke();
        if (Character.Get.ActiveGauntlet is not { } active) return;
        foreach (var entry in leaderboard.leaderboard)
            if (entry.kelmid == Account.Instance.kelmid) (active.rank, active.score) = (entry.rank, entry.score);
    }
}
