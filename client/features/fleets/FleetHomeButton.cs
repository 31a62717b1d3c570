/*
 * Adds a home button for FleetHubPanel, counting fleet invitations and activity claims together.
 */
using Game.Hud;

public sealed class FleetHomeButton() : HomeButton(HomeArea.Doors, 60, "fleet", "HomeFleet", "gf_fleets", panel: "FleetHubPanel")
{
    public override int Count => HuddyBadger.Get.FleetInviteCount + HuddyBadger.Get.FleetActivityClaimCount;
}
