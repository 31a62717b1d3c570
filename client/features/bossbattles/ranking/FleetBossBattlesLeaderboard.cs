/*
 * Ranks the damage done to one boss and lets the player switch between the running battle and the
 * one before. OpenFor sets the battle before the panel opens, and OnEnter picks the mode and ties
 * DisplayEntries to updates. DisplayEntries fetches the ranking and passes the matching entries to
 * Display, which turns them into rows for the nested Source. Replies can come late, so they are
 * checked against _asked; Wait empties the list on entering, on leaving and when the mode changes.
 */
using Game.FleetBossBattles.UI.Widgets;
using VirtualList;

namespace Game.FleetBossBattles.UI;

/// <summary>Who of the fleet has done how much to a boss, now or in the battle before.</summary>
public sealed class FleetBossBattlesLeaderboard : UIPanel
{
    private readonly RankingList rankingsList = null!;
    private readonly Text titleTxt = null!;
    private readonly Text bossTxt = null!;
    private readonly WebSprite bossPicture = null!;
    private readonly Button switchModeButton = null!;
    private FleetBossBattle? battle;
    private Mode activeMode;
    private Source? _source;
    /// <summary>
    /// Number of the latest request. If request 3 is still under way when request 4 starts, the
    /// reply to 3 finds 4 here and is dropped.
    /// </summary>
    private int _asked;

    public enum Mode
    {
        /// <summary>The battle that runs.</summary>
        Current,
        /// <summary>The one before it.</summary>
        Previous,
    }

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public static void OpenFor(FleetBossBattle battle) => UIMgr.Instance.EnsurePanel<FleetBossBattlesLeaderboard>(panel =>
    {
        // Looked up again by DescriptionId, so a panel resumed later shows the record that the
        // root holds then, not the one that was captured.
        panel.battle = FleetBossBattlesRoot.Get().GetBattle(battle.DescriptionId);
        panel.Open();
    });

    public override void OpenSample() => OpenFor(PanelAction.Sample());

    public override Action Resumer()
    {
        // Copied to a local because OnExit sets the field to null, perhaps before the action runs.
        var shown = battle!;
        return () => OpenFor(shown);
    }

    protected override void OnEnter()
    {
        // A missing battle also leads to Previous. The switch button is shown only when the panel
        // starts on Current, so otherwise there is no way over from here.
        activeMode = battle is { IsActive: true } ? Mode.Current : Mode.Previous;
        switchModeButton.Object.SetActive(activeMode == Mode.Current);
        var group = FleetBossBattlesRoot.Get().GetGroup(battle?.GroupSymbol);
        bossTxt.Value = $"{group?.Name} · {battle?.Difficulty?.Name}";
        bossPicture.ImageRef = group?.BackgroundImage;
        Wait();
        Follow(DisplayEntries, FleetBossBattlesRoot.Get().Leaderboards.OnLeaderboardUpdated, Records<FleetBossBattlesRoot>.Changed);
        PanelAction.CloseOnFleetExit(this);
    }

    protected override void OnExit()
    {
        // Outdates any request under way, so that its reply can't fill the list after the panel
        // has closed.
        _asked++;
        Wait();
        battle = null;
    }

    private void SwitchMode()
    {
        activeMode = activeMode == Mode.Current ? Mode.Previous : Mode.Current;
        Wait();
        DisplayEntries();
    }

    private void Wait()
    {
        // Without a source the next Display can't refill in place, even if the other mode happens
        // to have as many entries.
        _source = null;
        rankingsList.RemoveSource();
    }

    private void DisplayEntries()
    {
        if (battle is null) return;
        // The mode is captured with the number, so the reply picks its entries by the mode it was
        // asked for.
        var (mode, number) = (activeMode, ++_asked);
        titleTxt.Key = mode == Mode.Current ? "FleetBossBattlesLeaderboardsTitleCurrent" : "FleetBossBattlesLeaderboardsTitlePrevious";
        switchModeButton.Key = mode == Mode.Current ? "FleetBossBattlesLeaderboardsSwitchModeToPrevious" : "FleetBossBattlesLeaderboardsSwitchModeToCurrent";
        FleetBossBattlesRoot.Get().Leaderboards.FetchAnd(battle, ranking =>
        {
            if (number == _asked) Display(mode == Mode.Current ? ranking.Entries : ranking.ArchivedEntries);
        }, failed: () =>
        {
            if (number == _asked) rankingsList.ShowFailure(DisplayEntries);
        });
    }

    private void Display(IReadOnlyList<LeaderboardEntry> entries)
    {
        var own = Account.Instance.kelmid;
        // The rank is the position after sorting, so equal damage still gets different ranks: 500,
        // 900, 900 become 900 at 1, 900 at 2 and 500 at 3. The player's own row and entries with
        // playerId 0 get no press action.
        List<DamageTopEntry.Place> places = [.. entries.OrderByDescending(entry => entry.Damage).Select((entry, i) => new DamageTopEntry.Place(new(i + 1, entry)
        {
            Points = FormatUtil.FormatAmount(entry.Damage),
            IsOwn = entry.kelmid == own,
            OnPressed = entry.kelmid == own || entry.playerId == 0 ? null : () => LoginMessages.PlayerInspectFlow.Execute(entry.playerId, lockUi: true, _ => { }).Forget(),
        }, entry.ActivatedCombo))];
        // Whoever reads on isn't taken away from there.
        if (_source?.Count == places.Count)
        {
            _source.Places = places;
            rankingsList.Invalidate();
        }
        else rankingsList.SetSource(_source = new() { Places = places });
    }

    private void ShowInfo() => SimpleInfoPopupPanel.OpenFor(LanguageManager.Get("FleetBossBattlesLeaderboardInfoTitle"), LanguageManager.Get("FleetBossBattlesLeaderboardInfoText"));

    private sealed class Source : IRankingSource
    {
        public List<DamageTopEntry.Place> Places { get; set; } = [];

        public int Count => Places.Count;
        /// <summary>
        /// FindIndex gives -1 when the player has no entry in the ranking.
        /// </summary>
        public int OwnIndex => Places.FindIndex(place => place.Ranking.IsOwn);

        public void SetItem(SceneObject view, int index) => view.Get<DamageTopEntry>()!.Set(Places[index]);
    }
}
