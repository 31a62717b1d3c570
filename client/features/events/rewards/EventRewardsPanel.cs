using System.Collections;

/// <summary>The rewards that the player has just claimed, when there are several, and what a battle of a skirmish has brought.</summary>
public sealed partial class EventRewardsPanel : UIPanel
{
    private const double RevealDelay = 1;

    private readonly SceneObject plainGroup = null!;
    private readonly WebSprite splashImage = null!;
    private readonly Text headerTxt = null!;
    private readonly RewardScrollView rewardList = null!;

    private GameEvent? _gameEvent;
    private IReadOnlyList<Reward> _rewards = [];
    private bool _isFromSeason;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <param name="resumer"><inheritdoc cref="UIPanel.OpenBefore" path="/param[@name='back']"/></param>
    /// <param name="gameEvent">Whose picture is behind them; null for a season, which has its own.</param>
    public static void Open(IReadOnlyList<Reward> rewards, Action? resumer, bool isFromSeason, GameEvent? gameEvent) => UIMgr.Instance.EnsurePanel<EventRewardsPanel>(panel =>
    {
        (panel._rewards, panel._isFromSeason, panel._gameEvent, panel._isSkirmish) = (rewards, isFromSeason, gameEvent, false);
        panel.OpenBefore(resumer);
    });

    public override void OpenSample() => Open(RewardSamples.Loot(), null, isFromSeason: false, Character.Get.Events.Find(static e => e.IsRunning));

    /// <summary>Also what has come out of the containers stands there again.</summary>
    public override Action Resumer()
    {
        var (shown, drawn, hasWon) = ((_rewards, _isFromSeason, _gameEvent, _isSkirmish), _drawn, IsBattleSuccess);
        return () => UIMgr.Instance.EnsurePanel<EventRewardsPanel>(panel =>
        {
            (panel._rewards, panel._isFromSeason, panel._gameEvent, panel._isSkirmish) = shown;
            (panel._drawn, panel.IsBattleSuccess) = (drawn, hasWon);
            panel.Open();
        });
    }

    protected override void OnEnter()
    {
        plainGroup.SetActive(!_isSkirmish);
        skirmishGroup.SetActive(_isSkirmish);
        if (_isSkirmish)
        {
            ShowSkirmish();
            return;
        }
        headerTxt.SetTextLocalized(_isFromSeason ? "SeasonsRewardsClaimed" : "YourEventRewards");
        splashImage.ImageRef = _isFromSeason ? new("rooms/season_mountain") : _gameEvent?.CurrentPhase?.splash_image;
        rewardList.Set(_rewards, doAni: true, preview: false);
        StartRoutine(Reveal(_rewards));
    }

    protected override void OnExit()
    {
        StopRoutines();
        rewardList.Reset();
        EndSkirmish();
        (_rewards, _gameEvent) = ([], null);
    }

    /// <summary>Crew and ships are worth a moment of their own.</summary>
    internal static IEnumerator Reveal(IReadOnlyList<Reward> rewards)
    {
        yield return Wait.Seconds(RevealDelay);
        foreach (var reward in rewards.Where(static reward => reward.type is Reward.Type.crew or Reward.Type.ship))
            yield return SpecialRewardPopup.Await(popup => popup.ShowReward(reward, displayTime: 1));
    }
}
