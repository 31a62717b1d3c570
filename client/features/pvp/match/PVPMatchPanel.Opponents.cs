using Pvp;

/// <remarks>Those who can be challenged: the server offers several, of which the screen shows some at a time.</remarks>
public sealed partial class PVPMatchPanel
{
    private const double Interval = 0.09, LightTime = 0.5;

    private readonly CanvasGroup opponentsGroup = null!;
    private readonly List<ArenaOpponent> opponents = [];
    private readonly Button refreshBtn = null!;
    private readonly LoadingServerPrefab searching = null!;
    private readonly SceneObject nobodyFound = null!;

    private Opponent[]? _pvpOpponents;
    private int _opponentIndex;
    private double _opponentsStaleAfter;
    private bool _fetchingOpponents;
    private bool _hasFailed;
    private bool _isTurning;
    private Obstacle? _obstacle;

    private bool OpponentsAreStale => Clock.UnscaledTime > _opponentsStaleAfter;
    private bool NeedOpponents => GetOpponent(_opponentIndex) is null;
    private bool IsValidTimeForOpponents => _pvpTickets is not { spendIn.IsIncomplete: true } && _pvpTimer is not { pvpAllowed: false };
    private bool ShouldRefreshOpponents => !_startingBattle && NeedOpponents && IsValidTimeForOpponents;

    private Opponent? GetOpponent(int index) => _pvpOpponents?.ElementAtOrDefault(index);

    /// <summary>The next few. After the last ones, and after a search that has failed, others are searched for.</summary>
    private async void OnNextOpponentClick()
    {
        if (_fetchingOpponents || _isTurning) return;
        _isTurning = true;
        foreach (var (i, opponent) in opponents.Index())
            if (opponent.Object.ActiveSelf) opponent.Glide(isComing: false, i * Interval / 3);
        await Loop.Delay(ArenaOpponent.LeaveTime + Interval);
        _isTurning = false;
        if (!isEntered) return;
        _opponentIndex += opponents.Count;
        ShowOpponents(isComing: true);
        if (NeedOpponents) Refresh();
    }

    private async void Refresh()
    {
        var division = _division!;
        (_fetchingOpponents, _hasFailed, refreshBtn.Interactable) = (true, false, false);
        UpdateOverlays();
        var reply = await PvpMessages.Opponents(division.id).SendAsync(lockUI: false);
        // Those of another league are of no use here.
        if (division != (_division ?? _lastDivision)) return;
        _fetchingOpponents = false;
        if (!reply.IsError)
        {
            var offer = new OpponentsResponse();
            reply.DeserializeInto(offer);
            (_pvpOpponents, _opponentIndex) = (offer.pvpOpponents, 0);
            _opponentsStaleAfter = Clock.UnscaledTime + ConfigFromServer.Instance.pvp.matchStaleSeconds;
        }
        if (!isEntered) return;
        // It isn't asked again by itself, or one error would follow the other.
        _hasFailed = reply.IsError || NeedOpponents;
        refreshBtn.Interactable = true;
        ShowOpponents(isComing: true);
        UpdateOverlays();
        if (reply.IsError) ErrorPanel.DoStandardError(reply);
    }

    private void ShowOpponents(bool isComing)
    {
        var (shown, own) = (opponents.Select((_, i) => GetOpponent(_opponentIndex + i)).ToList(), _setup?.ship);
        // One scale for all, so that they can be compared.
        var all = shown.OfType<Opponent>().Select(ArenaOpponent.StrengthsOf).Concat(own is null ? [] : [ArenaOpponent.StrengthsOf(own)]).ToList();
        var scale = Enumerable.Range(0, 5).Select(i => all.Count == 0 ? 1 : Math.Max(1, all.Max(strengths => strengths[i]) * 10 / 9)).ToList();
        for (var i = 0; i < opponents.Count; i++)
        {
            opponents[i].Set(shown[i], own, scale);
            if (isComing && shown[i] is not null) opponents[i].Glide(isComing: true, i * Interval);
        }
    }
}
