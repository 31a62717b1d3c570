/*
 * Leads from home to the stasis vault, counting claimable collection milestones.
 */
using Game.Hud;

public sealed class StasisHomeButton() : HomeButton(HomeArea.Collections, 20, "freeze", "HomeStasis", panel: "StasisVaultPanel")
{
    public override int Count => HuddyBadger.Get.ClaimableCollectionMilestones;
}
