/*
 * Keeps the screen of a single boss in line with the battle records. OpenFor stores the battle's
 * symbol, and OnEnter subscribes the refreshes: RefreshBattle fetches the battle by that symbol
 * and repaints everything, UpdateTimer runs with each passing second, and the action button also
 * follows the player's items. Both RefreshBattle and UpdateTimer leave the panel once the battle
 * is completed or gone. A press on the main button hands the current battle to the static
 * PerformAction, which decides between attacking and starting.
 */
using System.Globalization;
using Game.FleetBossBattles.UI.Announcements;
using Game.FleetBossBattles.UI.Widgets;

namespace Game.FleetBossBattles.UI;

/// <summary>One boss: what is left of it and how long, what the fleet has done, and the way to attack it.</summary>
public sealed partial class FleetBossBattlesBossInfoPanel : UIPanel
{
    private const int ActionButtonTxtFontSizeWithoutCost = 65, ActionButtonTxtFontSizeWithCost = 50;

    private readonly Text bossName = null!;
    private readonly Text battleName = null!;
    private readonly DifficultyStars difficultyStars = null!;
    private readonly SceneObject _creatorGroup = null!;
    private readonly Text _creatorNameText = null!;
    private readonly WebSprite _bossBackground = null!;
    private readonly SceneObject timer = null!;
    private readonly Text timerText = null!;
    private readonly BossHealthBar healthProgressBar = null!;
    private readonly FleetBossUnlockCurrencyButton fleetBossUnlockCurrencyButton = null!;
    private readonly LeaderboardPreview leaderboardPreview = null!;
    private readonly ComboStatusWidget comboStatus = null!;
    private readonly BuyButton actionButton = null!;
    private readonly SceneObject _battleStartRestrictedByRankGroup = null!;

    /// <summary>
    /// The battle as last fetched by RefreshBattle; OnExit sets it to null, so handlers have to
    /// allow for that.
    /// </summary>
    private FleetBossBattle? _battle;
    /// <summary>
    /// The lasting key of the panel: the battle object is replaced at each refresh, the symbol only
    /// by OpenFor.
    /// </summary>
    private string _battleSymbol = "";
    /// <summary>
    /// Number of the latest button update, by which ShowUnlockIcon knows whether its picture is
    /// still wanted.
    /// </summary>
    private int _icons;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>The piece of the captain's bridge that is built from this boss.</summary>
    public string? bgMusic { get; private set; }

    /// <summary>
    /// A battle that can't be found counts as completed, so the panel closes for it too.
    /// </summary>
    private bool IsBattleCompleted => _battle is null or { State: FleetBossBattleState.WaitingForCompletion or FleetBossBattleState.PendingReward or FleetBossBattleState.Blocked };

    public static void OpenFor(string battleSymbol) => UIMgr.Instance.EnsurePanel<FleetBossBattlesBossInfoPanel>(panel =>
    {
        // Has to be set before Open, because OnEnter looks the battle up by it.
        panel._battleSymbol = battleSymbol;
        panel.Open();
    });

    public override void OpenSample() => OpenFor(PanelAction.Sample().Symbol!);

    public override Action Resumer()
    {
        // Copied to a local so that the returned action reopens this boss even if the panel has
        // since shown another.
        var symbol = _battleSymbol;
        return () => OpenFor(symbol);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        PanelToReturn = typeof(FleetBossBattlesPanel);
        actionButton.OnClick.Add(PerformAction);
    }

    protected override void OnEnter()
    {
        // Without this, the bar would start from the value of the last visit, and a lower value
        // with the same maximum would be played as a hit.
        healthProgressBar.Forget();
        bgMusic = FleetBossBattlesRoot.Get().GetBattle(_battleSymbol)?.GroupSymbol;
        ScreenMusic.Play("music_bridge", bgMusic, this);
        Follow(RefreshBattle, Records<FleetBossBattlesRoot>.Changed, Account.Instance.fleetInfo.OnFleetLoaded);
        // RefreshBattle may have sent the player away by now; then the timer, the tutorial event
        // and the combo animation must not start.
        if (!isEntered) return;
        Follow(UpdateTimer, Seconds.Passed);
        Follow(UpdateIconForActionButton, Character.Get.ItemsChanged, Character.Get.ItemCountChanged);
        TutorialStateMachineManager.Instance.FireEvent("enter_fleet_boss_battles_start");
        PanelAction.CloseOnFleetExit(this);
        FleetBossBattlesAnnouncementPanel.PlayComboAnimationIfNeeded(_battle);
    }

    protected override void OnExit()
    {
        _battle = null;
        ScreenMusic.Stop(this);
    }

    private void RefreshBattle()
    {
        _battle = FleetBossBattlesRoot.Get().GetBattle(_battleSymbol);
        if (IsBattleCompleted || _battle is not { } battle)
        {
            GoWhenAnswered(Return);
            return;
        }
        var group = FleetBossBattlesRoot.Get().GetGroup(battle.GroupSymbol);
        (bossName.Value, battleName.Value) = (group?.Name ?? "", battle.Difficulty?.Name ?? "");
        battleName.Color = battle.Difficulty?.Color ?? Color.White;
        difficultyStars.Display(battle.Difficulty);
        _bossBackground.ImageRef = group?.BackgroundImage;
        // One that sleeps has only its lamps lit.
        _bossBackground.Color = battle.CanStart ? new(0.42f, 0.44f, 0.56f) : Color.White;
        _creatorGroup.SetActive(battle.CreatorCharacter is not null);
        _creatorNameText.SetTextLocalized("FleetBossBattlesCreatorLabel", battle.CreatorCharacter?.name);
        fleetBossUnlockCurrencyButton.Initialize(battle);
        leaderboardPreview.Setup(battle);
        // A battle that has yet to start is drawn with a full bar, whatever its status holds.
        healthProgressBar.Show(battle.CanStart ? battle.MaxHp : battle.Status.Hp, battle.MaxHp);
        UpdateTimer();
        comboStatus.Setup(battle);
        UpdateActionButton(battle);
    }

    private void UpdateTimer()
    {
        // Tested with each second too, as a battle can run out of time without any record
        // changing.
        if (IsBattleCompleted || _battle is not { } battle)
        {
            GoWhenAnswered(Return);
            return;
        }
        timer.SetActive(battle.CanAttack);
        timerText.Value = battle.Status.EndsIn.FormatSecondsFromNow();
    }

    private void UpdateActionButton(FleetBossBattle battle)
    {
        // Rank matters only for starting; once a battle can be attacked, the button is lit for
        // every member.
        var isRestricted = !battle.CanAttack && BattleStartRestrictedByRank();
        // Who may not start it can press all the same, and is told why.
        actionButton.SetMain(!isRestricted, Theme.Color("quiet"), Theme.Color("lit"));
        _battleStartRestrictedByRankGroup.SetActive(isRestricted);
        UpdateIconForActionButton();
    }

    private void UpdateIconForActionButton()
    {
        if (_battle is not { } battle) return;
        var title = LanguageManager.Get(battle.CanAttack ? "FleetBossBattlesAttackAction" : "FleetBossBattlesStartAction");
        actionButton.Object.GetInChildren<Text>()!.Size = battle.NeedsAccess ? ActionButtonTxtFontSizeWithCost : ActionButtonTxtFontSizeWithoutCost;
        // Counted up before the cases split, so that even an update without a picture makes an
        // earlier lookup stale.
        var icon = ++_icons;
        if (!battle.NeedsAccess) actionButton.Set(title, null);
        else if (UnlockItems.Find(battle.UnlockItemSymbol) is { } item)
        {
            // An owned unlock item is shown as a price of 1 with its own icon. If that icon isn't
            // there yet, the button stands without it until ShowUnlockIcon has found one.
            actionButton.SetManual(title, "1", item.icon);
            if (item.icon is null) ShowUnlockIcon(title, battle.UnlockItemSymbol!, icon).Forget();
        }
        else actionButton.SetManual(title, (battle.UnlockItemCost?.amount ?? 0).ToString(CultureInfo.CurrentCulture), battle.UnlockItemCost?.CurrencyIconRef);
    }

    private async Task ShowUnlockIcon(string title, string symbol, int number)
    {
        var icon = await UnlockItems.FindIconAsync(symbol);
        // Drops the picture if the panel was left or the button updated during the wait; otherwise
        // an old title and icon could overwrite the newer ones.
        if (isEntered && number == _icons) actionButton.SetManual(title, "1", icon);
    }

    private void PerformAction()
    {
        if (_battle is { } battle) PerformAction(battle);
    }

    private void ShowRewards() => FleetBossBattlesBossRewardsListPanel.OpenFor(_battleSymbol);

    private void ShowInfo() => SimpleInfoPopupPanel.OpenFor(LanguageManager.Get("FleetBossBattlesBossInfoPanelInfoTitle"), LanguageManager.Get("FleetBossBattlesBossInfoPanelInfoText"));
}
