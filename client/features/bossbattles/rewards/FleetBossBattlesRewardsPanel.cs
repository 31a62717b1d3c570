/*
 * Shows the result of one attack: the boss's state, four statistics with bars, and the loot. A
 * Builder carries the data and becomes _shown before the panel opens; OnEnter fills the fixed
 * parts and starts Reveal, which runs the bars and the rewards side by side. Confirm lets the
 * announcement panel go first and passes Leave as the continuation, which closes the panel and
 * moves on to level rewards or the caller's action. OnExit stops the routines and puts an empty
 * builder in place.
 */
using System.Collections;
using Game.FleetBossBattles.UI.Announcements;
using Game.FleetBossBattles.UI.Widgets;
using Kelm.Scripts.Utility;
using ShipBattle.Stats;

namespace Game.FleetBossBattles.UI;

/// <summary>What an attack has done to the boss, and what it has brought.</summary>
public sealed partial class FleetBossBattlesRewardsPanel : UIPanel
{
    private const double StatPause = 0.5, FadeTime = 0.25;

    private readonly Text successTxt = null!;
    private readonly Text bossName = null!;
    private readonly Text difficultyText = null!;
    private readonly DifficultyStars difficultyStars = null!;
    private readonly WebSprite bossShipImage = null!;
    private readonly List<AttackStat> playerPVPStats = [];
    private readonly CanvasGroup itemRewardGroup = null!;
    private readonly RewardScrollView rewardsScroller = null!;
    private Builder _shown = Build();

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public Sound? successSound { get; set; }

    public override void OpenSample()
    {
        var own = new ShipStats.Reporter();
        own.ReportDamageDealt(184_200);
        own.ReportShieldsRecovered(12_600);
        own.ReportFinalHull(2, 5);
        Build().BossName(FleetBossBattlesRoot.Get().Groups[^1].Name).Difficulty(Character.Get.fbbDifficulties[^1])
            .Battle(PanelAction.Sample()).BattleStats(new(own.Collect(), new())).Rewards(new() { loot = RewardSamples.Loot() }).Show();
    }

    public override Action Resumer()
    {
        // Held in a local because OnExit replaces the field; resuming goes through Show again with
        // the same data.
        var shown = _shown;
        return () => shown.Show();
    }

    protected override void OnEnter()
    {
        difficultyStars.Display(_shown._difficulty);
        difficultyText.Value = _shown._difficulty?.Name ?? "";
        difficultyText.Color = _shown._difficulty?.Color ?? Color.White;
        bossName.Value = _shown._bossName;
        var boss = FleetBossBattlesRoot.Get().GetGroup(_shown._battle?.GroupSymbol);
        // Without statistics the comparison with null is false, so the boss is shown as fallen.
        var isAlive = _shown._battleStats?.enemy.PercentHullRemaining > 0;
        bossShipImage.ImageRef = isAlive ? boss?.BackgroundImage : boss?.FallenImage;
        successTxt.Key = isAlive ? "FleetBossBattlesComplete" : "Success";
        UISoundMgr.PlayClip(successSound);
        // Hidden until Reveal finds something to show; without loot it stays so.
        itemRewardGroup.SetVisible(false);
        rewardsScroller.Reset();
        ShowStats();
        StartRoutine(Reveal());
        TutorialStateMachineManager.Instance.FireEvent("enter_fleet_boss_battles_complete");
    }

    protected override void OnExit()
    {
        StopRoutines();
        _shown = Build();
        Character.Get.ClearAllTiredCrew();
    }

    private void ShowStats()
    {
        var own = _shown._battleStats?.player;
        // The list must hold at least four entries, in this order: damage, hull, shields, hits.
        // Amounts have no upper limit to measure against, so their bars are either full or empty,
        // while a percentage of 40 fills its bar to 0.4.
        playerPVPStats[0].Set(FormatUtil.FormatAmount(own?.DamageDealt ?? 0), own?.DamageDealt > 0 ? 1 : 0);
        playerPVPStats[1].Set(FormatUtil.Percent(own?.PercentHullRemaining ?? 0), (own?.PercentHullRemaining ?? 0) / 100f);
        playerPVPStats[2].Set(FormatUtil.FormatAmount(own?.ShieldsRecovered ?? 0), own?.ShieldsRecovered > 0 ? 1 : 0);
        playerPVPStats[3].Set(FormatUtil.Percent(own?.HitPercentage ?? 0), (own?.HitPercentage ?? 0) / 100f);
    }

    /// <summary>The bars fill one after the other, while the rewards come; the great ones of them are shown alone.</summary>
    private IEnumerator Reveal()
    {
        // Started as a routine of its own, so the rewards needn't wait for the last bar.
        StartRoutine(FillBars());
        yield return Wait.Seconds(StatPause);
        // Ends here when the rewards are null, the loot is null or empty, or there is nothing to
        // see.
        if (_shown._rewards is not { loot: { Count: > 0 } loot } rewards || RewardsPanel.IsNothingToSee(rewards)) yield break;
        // Sorts a copy, so loot itself keeps its order, which the popups below follow.
        List<Reward> sorted = [.. loot];
        RewardsUtils.Sort(sorted);
        itemRewardGroup.SetUsable(true);
        itemRewardGroup.TweenAlpha(1, FadeTime);
        rewardsScroller.Set(sorted, doAni: true, preview: true);
        // ToList takes a snapshot, since the loop pauses at each popup and a change to loot
        // meanwhile would break a live enumeration.
        foreach (var reward in loot.Where(reward => reward.type is Reward.Type.crew or Reward.Type.ship or Reward.Type.Event).ToList())
            yield return SpecialRewardPopup.Await(popup => popup.ShowReward(reward, displayTime: 1));
    }

    /// <summary>
    /// The bars start about 0.5 seconds apart. Fill takes 0.5 seconds times the share, so even a
    /// full bar is done by the time the next one starts.
    /// </summary>
    private IEnumerator FillBars()
    {
        foreach (var stat in playerPVPStats)
        {
            yield return Wait.Seconds(StatPause);
            stat.Fill();
        }
    }

    /// <summary>A chain that has closed is told of first, so that nothing opens behind the news.</summary>
    private void Confirm() => FleetBossBattlesAnnouncementPanel.PlayComboAnimationIfNeeded(_shown._battle, Leave);

    private void Leave()
    {
        // Taken before closing, because OnExit swaps _shown for an empty builder and the level
        // rewards and the confirm action would be gone.
        var shown = _shown;
        CloseForGood();
        RewardsPanel.ShowLevelUpOrNext(shown._levelRewards, shown._onConfirm);
    }
}
