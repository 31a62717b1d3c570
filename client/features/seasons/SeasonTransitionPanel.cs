using Game.Activities.SeasonTransition;

namespace Game.Activities;

/// <summary>An album: the first page of a season that begins, or the last one of a season that is over.</summary>
public sealed class SeasonTransitionPanel : UIPanel
{
    private readonly SeasonStartDisplay seasonStartDisplay = null!;
    private readonly SeasonCompleteDisplay seasonCompleteDisplay = null!;

    private Season.Season? _season;
    private Action? _continueAction;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Panel;

    /// <summary>Rewards that still wait are claimed before a season's end is shown.</summary>
    /// <param name="continueAction">Runs after the player has seen it.</param>
    public static void OpenWith(Season.Season season, Action? continueAction)
    {
        if (season is { IsComplete: true, HasUnclaimedRewards: true }) season.Claim(Show);
        else Show();

        void Show() => UIMgr.Instance.EnsurePanel<SeasonTransitionPanel>(panel =>
        {
            (panel._season, panel._continueAction) = (season, continueAction);
            panel.Open();
        });
    }

    public override void OpenSample()
    {
        var seasons = Character.Get.seasonManager;
        // Closed again, one that the captain hasn't been told of would come once more.
        if (seasons is { SeasonToConclude: null, CurrentSeason.IsUnacknowledged: true }) SeasonsPanel.Open();
        else
        {
            _season = seasons.SeasonToConclude ?? seasons.CurrentSeason;
            Open();
        }
    }

    public override Action Resumer()
    {
        var (season, goOn) = (_season, _continueAction);
        return () =>
        {
            (_season, _continueAction) = (season, goOn);
            Open();
        };
    }

    protected override void OnEnter()
    {
        if (_season is null or { IsUpcoming: true })
        {
            Close();
            return;
        }
        var isOver = _season.IsComplete;
        if (isOver) seasonStartDisplay.Hide();
        else seasonStartDisplay.Show(this, _season);
        if (isOver) seasonCompleteDisplay.Show(this, _season);
        else seasonCompleteDisplay.Hide();
    }

    protected override void OnExit()
    {
        var hasBegun = seasonStartDisplay.Object.ActiveSelf;
        (_season, _continueAction) = (null, null);
        seasonStartDisplay.Hide();
        seasonCompleteDisplay.Hide();
        UIMgr.Instance.ClosePanel<SeasonsPanel>();
        if (hasBegun) SeasonsPanel.Open();
    }

    private void Continue()
    {
        var goOn = _continueAction;
        CloseForGood();
        goOn?.Invoke();
    }
}
