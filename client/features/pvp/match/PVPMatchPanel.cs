/*
 * Shows a league's main screen and decides what stands in the light: opponents, a search for them,
 * or a notice that says why nobody can be challenged. Open sets _division before OnEnter, which
 * loads the setup, tickets and timer and follows the rank and the clock; both lead to
 * UpdateOverlays, which compares Current with the _obstacle last shown. OnExit lets go of the
 * league's data but keeps the offered opponents, which a return to the same league can use again.
 * The search and the launch of a battle share these fields.
 */
using Pvp;

/// <summary>A league of the arena, seen from the tunnel: the player's ship in the dark, and in the light those whom it can challenge.</summary>
public sealed partial class PVPMatchPanel : UIPanel
{
    private const string SomebodyWaits = "crew_full_body/";
    private const int HintCount = 10;

    private static readonly ImageRef FIRST_PLACE_IMG = new(SomebodyWaits + "ilka_voss");
    private static readonly ImageRef BATTLE_TIMEOUT_IMG = new(SomebodyWaits + "orun_keth");
    private static readonly ImageRef REWARD_TIMEOUT_IMG = new(SomebodyWaits + "brannoch_ire");

    private readonly ArenaStage stage = null!;
    private readonly WebSprite tierIcon = null!;
    private readonly Text divisionName = null!;
    private readonly PVPShipInfo playerShip = null!;
    private readonly SceneObject emptySetup = null!;
    private readonly SceneObject rankGroup = null!;
    private readonly Text rankTxt = null!;
    private readonly Button battleStationsBtn = null!;
    private readonly CanvasGroup notice = null!;
    private readonly WebSprite informationPortrait = null!;
    private readonly Text noticeTitle = null!;
    private readonly Text noticeTxt = null!;
    private readonly Text timeTxt = null!;

    private Division? _division;
    /// <summary>
    /// Set on exit. OnEnter compares it with the new league to see whether the offered opponents
    /// still belong here, and Refresh falls back on it while _division is null, to keep a reply
    /// that comes after the player has left.
    /// </summary>
    private Division? _lastDivision;
    private InflatedShipSetup? _setup;
    private Character.Tickets? _pvpTickets;
    private RewardTimer? _pvpTimer;

    /// <summary>What keeps the player from fighting, if anything does.</summary>
    private enum Obstacle { None, Closed, First, Waiting }

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>
    /// The first that applies wins: at rank 1, with the wait for a ticket still running, it is
    /// First, and if the arena is closed as well it is Closed.
    /// </summary>
    private Obstacle Current => _pvpTimer is { pvpAllowed: false } ? Obstacle.Closed
        : _division?.rank == 1 ? Obstacle.First
        : _pvpTickets is { spendIn.IsIncomplete: true } ? Obstacle.Waiting
        : Obstacle.None;

    public static void Open(Division? division)
    {
        if (division is null)
        {
            Log.Error("cannot open match panel for null division");
            return;
        }
        UIMgr.Instance.EnsurePanel<PVPMatchPanel>(panel =>
        {
            panel._division = division;
            panel.Open();
        });
    }

    public override void OpenSample() => Open(Character.Get.pvpDivisions!.Find(division => division.rank > 1) ?? Character.Get.pvpDivisions![0]);

    public override Action Resumer()
    {
        // Copied now, since OnExit sets the field to null.
        var division = _division;
        return () => Open(division);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Made once and used for all launches of this panel: OnEnter resets it and OnExit stops
        // it.
        _launch = new(this, ShowLaunch, PutBack, loadingBar);
        playerShip.ActionPressed.Add(GoToBattleStations);
        foreach (var opponent in opponents) opponent.Challenged.Add(OnOpponentClick);
    }

    protected override void OnEnter()
    {
        var (captain, division) = (Character.Get, _division!);
        // Offered opponents hold for one league, and for matchStaleSeconds after their arrival.
        // Without them ShouldRefreshOpponents can ask for others below.
        if (division != _lastDivision || OpponentsAreStale) _pvpOpponents = null;
        (_pvpTickets, _pvpTimer, _hasFailed, _obstacle) = (captain.pvpTickets, captain.pvpTimer, false, null);
        (tierIcon.ImageRef, divisionName.Value, stage.Tone) = (division.GetDivisionImage(), division.name, division.GetDivisionColor());
        tierIcon.Color = divisionName.Color = division.GetDivisionColor();
        hintTxt.SetTextLocalized($"hintString{Chance.Range(0, HintCount)}");
        _launch.Reset();
        // Comes before the opponents, whose cards compare themselves with the ship in _setup.
        ShowSetup();
        stage.LightUp();
        if (Current != Obstacle.Closed) UISoundMgr.PlayClip(Sounds.Get(Current == Obstacle.First ? "crowd_cheers" : "crowd"));
        ShowOpponents(isComing: true);
        if (ShouldRefreshOpponents) Refresh();
        Follow(UpdatePlayerRank, division.RankChanged);
        Follow(UpdateRefreshTimer, Seconds.Passed);
    }

    protected override void OnExit()
    {
        _launch.Stop();
        stage.ShowShip(null);
        playerShip.Clear();
        // An empty scale will do: without an opponent, Set returns before it reads one.
        foreach (var opponent in opponents) opponent.Set(null, null, []);
        informationPortrait.ImageRef = null;
        (_lastDivision, _division, _setup, _pvpTickets, _pvpTimer) = (_division, null, null, null, null);
        // A reply for a league since left returns before it clears this, and the flag would then
        // hold up the timer's next search.
        _fetchingOpponents = false;
    }

    private void GoToDivisions()
    {
        UIMgr.Instance.GotoPanel<PvpDivisionsPanel>();
        Close();
    }

    private void GoToBattleStations()
    {
        PVPBattleStationsPanel.Open(_division);
        Close();
    }

    private void ShowSetup()
    {
        // Ends up null when the league has no setup, or one whose ship is gone or not allowed; a
        // press on an opponent then leads to the battle stations.
        _setup = _division!.setup?.Inflate(Character.Get);
        // The ship may have gone since.
        if (_setup is { ship: null } || _setup is not null && !_division.CanUseShip(_setup.ship!)) _setup = null;
        emptySetup.SetActive(_setup is null);
        // The counterpart of the fight buttons, which are main only when there is a ship.
        battleStationsBtn.SetMain(_setup is null);
        if (_setup is null) playerShip.Clear();
        else playerShip.Set(_setup);
        stage.ShowShip(_setup?.ship?.model);
    }

    private void UpdatePlayerRank()
    {
        var division = _division!;
        rankGroup.SetActive(division.HasFetchedRank && _setup is not null);
        rankTxt.Value = division.rank > 0 ? $"#{FormatUtil.FormatAmount(division.rank)}" : LanguageManager.Get("Unranked");
        UpdateOverlays();
    }

    private void UpdateRefreshTimer()
    {
        // Between the end of the month and the server's word on it nobody can be challenged.
        opponentsGroup.Interactable = _pvpTimer is not { Stale: true };
        _pvpTimer?.CheckForRefresh();
        // After a failure the timer starts nothing more; that is left to the player's press or the
        // next visit.
        if (!_fetchingOpponents && !_hasFailed && ShouldRefreshOpponents) Refresh();
        UpdateOverlays();
    }

    /// <summary>The opponents, or somebody who says why there are none.</summary>
    private void UpdateOverlays()
    {
        var now = Current;
        // This runs every second, so the notice is set up and faded in only on a change, while the
        // time below is written on each call.
        if (now != _obstacle) ShowObstacle(now);
        timeTxt.Value = now switch
        {
            Obstacle.Closed => _pvpTimer!.changesAt.FormatSecondsFromNow(),
            Obstacle.Waiting => _pvpTickets!.spendIn.FormatSecondsFromNow(),
            _ => "",
        };
        // Searching and nobody found exclude each other: _hasFailed picks which of them is shown.
        var isSearching = now == Obstacle.None && NeedOpponents;
        searching.Object.SetActive(isSearching && !_hasFailed);
        if (isSearching && !_hasFailed && !searching.IsAnimating) searching.Play(showText: true, showBackground: true, LanguageManager.Get("pvpSearchingOpponents"));
        nobodyFound.SetActive(isSearching && _hasFailed);
    }

    private void ShowObstacle(Obstacle obstacle)
    {
        // OnEnter sets _obstacle to null, so the first level of light is set at once and later
        // ones are eased over half a second.
        var isFirst = _obstacle is null;
        _obstacle = obstacle;
        var isFree = obstacle == Obstacle.None;
        var life = obstacle switch { Obstacle.Closed => 0.1f, Obstacle.Waiting => 0.5f, _ => 1 };
        if (isFirst) stage.Life = life;
        else Tween.To(stage, static stage => stage.Life, static (stage, value) => stage.Life = value, life, LightTime).For(Object);
        opponentsGroup.Object.SetActive(isFree);
        refreshBtn.Object.SetActive(isFree);
        notice.Object.SetActive(!isFree);
        informationPortrait.ImageRef = obstacle switch
        {
            Obstacle.Closed => REWARD_TIMEOUT_IMG,
            Obstacle.First => FIRST_PLACE_IMG,
            Obstacle.Waiting => BATTLE_TIMEOUT_IMG,
            _ => null,
        };
        if (isFree) return;
        // The enum's names are part of the keys: Waiting gives ArenaWaitingTitle and
        // ArenaWaitingText, so renaming a member means renaming its texts.
        noticeTitle.SetTextLocalized($"Arena{obstacle}Title");
        noticeTxt.SetTextLocalized($"Arena{obstacle}Text");
        notice.Alpha = 0;
        notice.TweenAlpha(1, LightTime);
    }
}
