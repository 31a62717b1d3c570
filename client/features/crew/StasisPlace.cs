/*
 * Makes the stasis vault a place among the home's collections, counting claimable milestones.
 */
using Game.Hud;

public sealed class StasisPlace() : GamePlace(typeof(StasisVaultPanel), "freeze", "HomeStasis")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Collections, 20);

    public override int Count => HuddyBadger.Get.ClaimableCollectionMilestones;
}
