/*
 * Describes the fleet panel as a place on the home screen, whose count adds fleet invitations to
 * claimable activities.
 */
using Game.Hud;

public sealed class FleetPlace() : GamePlace(typeof(FleetHubPanel), "fleet", "HomeFleet", "gf_fleets", "FleetsOpenErrorText")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Doors, 60);
    public override IReadOnlyList<string> Tasks => ["fleet"];

    public override int Count => HuddyBadger.Get.FleetInviteCount + HuddyBadger.Get.FleetActivityClaimCount;
}
