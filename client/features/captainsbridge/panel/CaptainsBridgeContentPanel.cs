/*
 * Runs one bridge's room while it is entered. SetUp gives the symbol and must come first, since
 * everything else looks the bridge up by it. OnEnter draws the present state and follows the
 * bridge's signals, which redraw buffs and rewards and animate a new level. The rewards are shown
 * either as a track or as a list, and ShowRewards keeps the visible one up to date.
 */
using Core.GameServer.Net;
using Core.Service;
using Game.CaptainsBridge.UI.Widgets;
using Kelm.Scripts.Utility.UISystem.Recyclable;
using VirtualList;

namespace Game.CaptainsBridge.UI;

/// <summary>One bridge: its room, which gains something with each level, its buffs at both sides, and the rewards of its level below.</summary>
public sealed class CaptainsBridgeContentPanel : UIReactionRoot
{
    private const string Tutorial = "captains_bridge";

    private readonly CaptainsBridgeLevelElements[] bridgeElements = [];
    // At the left and at the right.
    private readonly RecyclerList[] buffsList = [];
    private CaptainsBridgeRewardsTrack rewardsTrack = null!;
    private CaptainsBridgeRewardList rewardList = null!;
    private Button bonusesButton = null!;
    private Button toggleButton = null!;
    private string _currentSymbol = "";
    /// <summary>
    /// The state at entry, compared at exit to tell whether the tutorial was finished during this
    /// visit.
    /// </summary>
    private bool tutorialCompleteOnEnter;
    private int _shownLevel;

    public string? bgMusic { get; set; }

    /// <summary>
    /// Looked up at each use rather than kept, so it is the definition that the root holds now.
    /// </summary>
    private CaptainsBridgeDefinition captainsBridge => CaptainsBridgeRoot.Get(_currentSymbol);

    public void SetUp(string symbol)
    {
        _currentSymbol = symbol;
        // Includes inactive pieces, or those hidden now would lack their picture when they appear
        // later.
        foreach (var piece in Object.GetAllInChildren<BridgePicture>(includeInactive: true)) piece.Show(symbol);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        bonusesButton.OnClick.Add(ShowClaimedBuffs);
        toggleButton.OnClick.Add(ToggleRewardList);
    }

    protected override void OnEnter()
    {
        ScreenMusic.Play("music_bridge", bgMusic, this);
        // Has to be set before AnimateElements is followed: its first call then finds no
        // difference and returns, instead of animating a level reached earlier.
        _shownLevel = captainsBridge.level;
        this.Follow(AnimateElements, captainsBridge.LevelChanged);
        this.Follow(ShowRewards, captainsBridge.LevelChanged, captainsBridge.RewardsInfoChanged);
        this.Follow(SetupBuffs, captainsBridge.LevelChanged);
        // Puts the room straight into the state of the present level; animation is left to level
        // changes during the visit.
        SetupElements(withAnimation: false);
        SetActiveRewardList(false);
        tutorialCompleteOnEnter = TutorialStateMachineManager.IsTutorialCompleted(Tutorial);
        TutorialStateMachineManager.Instance.FireEvent("open_captains_bridge");
    }

    protected override void OnExit()
    {
        ScreenMusic.Stop(this);
        // Notifies only if the tutorial was open at entry and is complete now, so later visits
        // stay silent.
        if (!tutorialCompleteOnEnter && TutorialStateMachineManager.IsTutorialCompleted(Tutorial)) EventBuffer.TryNotify(typeof(TutorialState));
    }

    private static void ShowClaimedBuffs() => UIMgr.Instance.EnsurePanel<CaptainsBridgeClaimedBuffsPopup>(panel => panel.Open());

    /// <summary>What a level brings arrives when nothing lies over the room any more.</summary>
    private async void AnimateElements()
    {
        // While the content is entered this is called once without any change.
        if (_shownLevel == captainsBridge.level) return;
        // Noted before the wait, so another signal for the same level doesn't start a second
        // animation.
        _shownLevel = captainsBridge.level;
        // The upgrade popup usually still covers the room here, so the loop below checks at short
        // intervals. Leaving the room ends the wait without animation, and the next entry draws
        // the new level at once.
        var panel = Object.GetInParents<CaptainsBridgePanel>()!;
        while (!IsDestroyed && isEntered && !UIMgr.Instance.IsPanelHighestShown(panel)) await Loop.Delay(0.1);
        if (!IsDestroyed && isEntered) SetupElements(withAnimation: true);
    }

    private void SetupElements(bool withAnimation)
    {
        foreach (var group in bridgeElements) group.Enable(captainsBridge.level, withAnimation);
    }

    private void ShowRewards()
    {
        SetupRewardsTrack();
        // A hidden list isn't filled. It catches up when SetActiveRewardList shows it.
        if (rewardList.Object.ActiveSelf) rewardList.Setup(captainsBridge, _currentSymbol);
    }

    private void SetupRewardsTrack() =>
        rewardsTrack.Setup(new(captainsBridge.level, captainsBridge.Progress, captainsBridge.claimedRewardsPositions), _currentSymbol);

    private void SetupBuffs()
    {
        // Rounded up, so the first side gets the odd one: five buffs give 3 per side, the first
        // list takes 0 to 2 and the second 3 and 4.
        var perSide = (captainsBridge.buffs.Count + 1) / 2;
        foreach (var (side, list) in buffsList.Index())
            list.SetSource(new SimpleSource<CaptainsBridgeBuff, CaptainsBridgeBuffCard>([.. captainsBridge.buffs.Skip(side * perSide).Take(perSide)]));
    }

    private void SetActiveRewardList(bool value)
    {
        toggleButton.Key = value ? "HideAllRewards" : "ShowAllRewards";
        rewardList.Object.SetActive(value);
        rewardsTrack.Object.SetActive(!value);
        // Must follow SetActive, because ShowRewards asks whether the list is active.
        ShowRewards();
    }

    private void ToggleRewardList() => SetActiveRewardList(!rewardList.Object.ActiveSelf);
}
