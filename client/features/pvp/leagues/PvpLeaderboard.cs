/*
 * Shows one of two rankings of a league in a single list, the top or the surroundings of the
 * player's own rank, as the tabs say. Open sets the league, and UpdateRankings shows the board
 * kept for the current tab or, when there is none, has Request fetch it and is called again once
 * the reply is stored. Clear ends the visit; with _division unset, Request drops a reply that
 * arrives while nothing is open.
 */
using Pvp;

/// <summary>The ranking of a league: its best, or those around the player.</summary>
public sealed class PvpLeaderboard : Component
{
    private readonly RankingList rankings = null!;
    private readonly Toggle topTab = null!;
    private readonly Toggle yourTab = null!;

    private Division? _division;
    private PVPLeaderboard? _leaderboard;
    private PVPLeaderboard? _your;

    private enum Mode { TopRanked, Your }

    private Mode Current => yourTab.IsOn ? Mode.Your : Mode.TopRanked;

    public void Open(Division division)
    {
        _division = division;
        _your = null;
        // The top board outlives Clear, so opening the same league again soon needs no request.
        // With no board the ids differ, and ReasonablyStale isn't read.
        if (_leaderboard?.id != division.id || _leaderboard.ReasonablyStale) _leaderboard = null;
        this.Follow(UpdateYourRankTab, division.RankChanged);
        // Switching the tab fires OnChanged, which calls UpdateRankings; the direct call is for
        // when the top tab is on already.
        if (Current == Mode.TopRanked) UpdateRankings();
        else topTab.IsOn = true;
    }

    public void Clear()
    {
        (_your, _division) = (null, null);
        rankings.RemoveSource();
    }

    protected override void OnCreated()
    {
        // One of them goes on when the other goes off.
        topTab.OnChanged.Add(_ => UpdateRankings());
    }

    private void UpdateRankings()
    {
        if (_division is not { } division) return;
        if ((Current == Mode.Your ? _your : _leaderboard) is not { } shown)
        {
            rankings.RemoveSource();
            Request(division, Current);
            return;
        }
        var source = new LeaderboardSource(shown.rankings, division.id);
        // OwnIndex is -1 when the player isn't among the entries; the list then centres on the
        // first.
        if (Current == Mode.Your) rankings.SetSourceAndCenterOn(source, Math.Max(0, source.OwnIndex));
        else rankings.SetSource(source);
    }

    private async void Request(Division division, Mode mode)
    {
        var reply = await (mode == Mode.Your ? PvpMessages.YourRankings(division.id) : PvpMessages.PvpRankings(division.id)).SendAsync(lockUI: false);
        if (division != _division) return;
        if (reply.IsError)
        {
            if (Current == mode) rankings.ShowFailure(UpdateRankings);
            return;
        }
        var board = new PVPLeaderboard();
        reply.DeserializeInto("pvp", board);
        // Stored under the mode that was asked for, whichever tab is on by now.
        if (mode == Mode.Your) _your = board;
        else _leaderboard = board;
        if (Current == mode) UpdateRankings();
    }

    private void UpdateYourRankTab()
    {
        // A rank may come while nothing is shown.
        if (_division is not { } division) return;
        yourTab.Interactable = division.rank > 0;
        yourTab.Text = LanguageManager.Get(division.rank == 0 ? "Unranked" : "PvpYourRank");
    }

    private sealed class LeaderboardSource(Pvp.LeaderboardEntry[] entries, int divisionId) : IRankingSource
    {
        public int Count => entries.Length;

        public int OwnIndex { get; } = Array.FindIndex(entries, entry => entry.id == Character.Get.id);

        public void SetItem(SceneObject view, int index) => view.Get<LeaderboardListItem>()!.Set(entries[index], divisionId);
    }
}
