/*
 * Presents the outcome of a finished battle and claims its reward. OpenFor lets through only
 * battles whose reward is pending and sets the battle before opening, because OnEnter and Claim
 * both use it without a null check. OnEnter fills the texts and reward lists from the battle's
 * entitlement; Claim sends the message, drops the popup and goes on to the list of battles.
 */
namespace Game.FleetBossBattles.UI;

/// <summary>A battle is over: what the player has done, how much of the boss was destroyed, and what both have earned.</summary>
public sealed class FleetBossBattlesClaimRewardPopup : UIPanel
{
    private readonly WebSprite bossPicture = null!;
    private readonly Text damageDoneText = null!;
    private readonly Text damageRewardTitle = null!;
    private readonly RewardScrollView damageRewardItems = null!;
    private readonly Text destructionPercentText = null!;
    private readonly Text destructionRewardTitle = null!;
    private readonly RewardScrollView destructionRewardItems = null!;
    private readonly Button claimButton = null!;
    private FleetBossBattle? battle;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;
    public override bool IsOnce => true;

    public static void OpenFor(FleetBossBattle battle)
    {
        // A battle in any other state is ignored silently, so callers needn't check first.
        if (battle.State != FleetBossBattleState.PendingReward) return;
        UIMgr.Instance.EnsurePanel<FleetBossBattlesClaimRewardPopup>(panel =>
        {
            panel.battle = battle;
            panel.Open();
        });
    }

    public override void OpenSample() => OpenFor(FleetBossBattlesRoot.Get().Battles.First(battle => battle.State == FleetBossBattleState.PendingReward));

    /// <summary>Until it is claimed, the reward waits here.</summary>
    public override Action Resumer() => Open;

    protected override void OnEnter()
    {
        var part = battle!.RewardEntitlement;
        var (damage, destruction) = (battle.ClaimableDamageReward, battle.ClaimableDestructionReward);
        var boss = FleetBossBattlesRoot.Get().GetGroup(battle.GroupSymbol);
        // The fallen picture needs 100 percent or more. At 99, or without an entitlement, where
        // the comparison with null is false, the ordinary one is shown.
        bossPicture.ImageRef = part?.DestructionPercent >= 100 ? boss?.FallenImage : boss?.BackgroundImage;
        damageDoneText.Value = FormatUtil.FormatAmount(part?.DamageDone ?? 0);
        damageRewardTitle.Key = damage is null ? "FleetBossBattlesClaimRewardDamageRewardMissing" : "FleetBossBattlesClaimRewardDamageReward";
        damageRewardItems.Set(damage, doAni: true, preview: false);
        destructionPercentText.Value = FormatUtil.Percent(part?.DestructionPercent ?? 0);
        destructionRewardTitle.Key = destruction is null ? "FleetBossBattlesClaimRewardDestructionRewardMissing" : "FleetBossBattlesClaimRewardDestructionReward";
        destructionRewardItems.Set(destruction, doAni: true, preview: false);
        claimButton.Key = damage is null ? "Okay" : "Claim";
        PanelAction.CloseOnFleetExit(this);
    }

    private async void Claim()
    {
        var reply = await FleetBossBattlesMessages.ClaimReward(battle!.DescriptionId).SendAsync(lockUI: true);
        // A failed claim may mean that the local state is out of step with the server, so it is
        // asked for anew. The steps below run after success and failure alike.
        if (reply.IsError) FleetBossBattlesMessages.Refresh().Send();
        UIMgr.Instance.Forget(this);
        UIMgr.Instance.GotoPanel<FleetBossBattlesPanel>();
        // Comes after the change of panel, so an error is handled with the list of battles already
        // asked for.
        ErrorPanel.TryHandleError(reply);
    }
}
