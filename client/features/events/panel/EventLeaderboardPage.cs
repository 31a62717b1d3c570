using Leaderboard;

/// <summary>The ranking of an event, of captains or of squadrons. It is a page of the event's own screen and of the hub, which shows past events, too.</summary>
public sealed class EventLeaderboardPage : Component
{
    private const int LEADERBOARD_ENTRY_COUNT = 50;
    private const double FadeTime = 0.5;

    private readonly CanvasGroup boardBg = null!;
    private readonly RankingList leaderboardListRoot = null!;
    private readonly SceneObject tabs = null!;
    private readonly Toggle soloTab = null!;
    private readonly Button yourRankButton = null!;

    private int _instanceId;
    private Action<Action>? refreshWrapper;
    private string _filter = EventMessages.Top;
    private Mode _mode;
    private int _request;

    public enum Mode
    {
        Solo = 0,
        Squadron = 1,
    }

    private bool IsCentered => _filter == EventMessages.Centered;

    /// <param name="gameEvent">An event that the player has, or else one that is past.</param>
    /// <param name="wrapper">Runs what it is given once the points are up to date; null if they always are.</param>
    public void Open(GameEvent? gameEvent, RecentlyCompletedEvent? pastEvent, Action<Action>? wrapper)
    {
        _instanceId = gameEvent?.instance_id ?? pastEvent?.EventInstanceId ?? 0;
        refreshWrapper = wrapper;
        (_mode, _filter) = (Mode.Solo, EventMessages.Top);
        Object.SetActive(true);
        tabs.SetActive(gameEvent?.HasSquadrons ?? pastEvent?.HasSquadrons ?? false);
        soloTab.IsOn = true;
        RefreshLeaderboard();
    }

    public void Close()
    {
        _request++;
        leaderboardListRoot.RemoveSource();
        Object.SetActive(false);
    }

    public void Cleanup()
    {
        Close();
        refreshWrapper = null;
    }

    private void ChangeType(Mode mode, string filter)
    {
        if (mode == _mode && filter == _filter) return;
        (_mode, _filter) = (mode, filter);
        RefreshLeaderboard();
    }

    private void ShowSolo(bool isOn)
    {
        if (isOn) ChangeType(Mode.Solo, EventMessages.Top);
    }

    private void ShowSquadrons(bool isOn)
    {
        if (isOn) ChangeType(Mode.Squadron, EventMessages.Top);
    }

    /// <summary>Leads to the player's own place, and from there to the first one.</summary>
    private void GoToOtherEnd() => ChangeType(_mode, IsCentered ? EventMessages.Top : EventMessages.Centered);

    private void RefreshLeaderboard()
    {
        leaderboardListRoot.RemoveSource();
        yourRankButton.Object.SetActive(false);
        yourRankButton.Label!.Key = IsCentered ? "EventRankingTop" : "EventRankingOwn";
        if (refreshWrapper is { } wrapper) wrapper(Load);
        else Load();
    }

    private async void Load()
    {
        var number = ++_request;
        var request = _mode == Mode.Solo
            ? EventMessages.Leaderboard(_instanceId, LEADERBOARD_ENTRY_COUNT, _filter)
            : EventMessages.SquadronLeaderboard(_instanceId, LEADERBOARD_ENTRY_COUNT, _filter);
        var reply = await request.SendAsync(lockUI: false);
        // The player may have asked for another one meanwhile.
        if (number != _request || IsDestroyed) return;
        if (reply.IsError)
        {
            leaderboardListRoot.ShowFailure(RefreshLeaderboard);
            return;
        }
        var places = _mode == Mode.Solo ? Captains(reply, out var own) : Squadrons(reply, out own);
        // A short list keeps the player's own place in sight by itself.
        yourRankButton.Object.SetActive(IsCentered || places.Count == LEADERBOARD_ENTRY_COUNT);
        boardBg.Alpha = 0;
        _ = boardBg.TweenAlpha(1, FadeTime);
        var center = IsCentered ? Math.Max(0, places.FindIndex(static place => place.IsOwn)) : 0;
        leaderboardListRoot.SetSourceAndCenterOn(new RankingSource(places, own), center);
    }

    private static List<RankingPlace> Captains(NetMsg.Response reply, out RankingPlace? own)
    {
        var board = Ephemeral.DeserializeResponse<LeaderboardResponse>(reply);
        own = board.player_rank < 1 ? null : new(board.player_rank, Self()) { Points = FormatUtil.FormatAmount(board.player_score), IsOwn = true };
        return board.entries.ConvertAll(static entry => new RankingPlace(entry.rank, entry)
        {
            Points = FormatUtil.FormatAmount(entry.score),
            IsOwn = entry.kelmid == Account.Instance.kelmid,
        });
    }

    private static List<RankingPlace> Squadrons(NetMsg.Response reply, out RankingPlace? own)
    {
        own = null;
        return Ephemeral.DeserializeResponse<SquadronLeaderboardResponse>(reply).entries.ConvertAll(static entry => new RankingPlace(entry.rank, entry.name)
        {
            Points = FormatUtil.FormatAmount(entry.score),
            IsOwn = entry.squad_id == Account.Instance.GetSquadId,
        });
    }

    private static LeaderboardEntry Self()
    {
        var captain = Character.Get;
        return new() { displayName = captain.display_name, level = captain.level, avatar = captain.crewAvatar?.portrait };
    }
}
