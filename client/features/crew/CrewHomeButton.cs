/*
 * Opens CrewDetailsPanel from the home screen and counts actionable crew.
 */
using Game.Hud;

public sealed class CrewHomeButton() : HomeButton(HomeArea.Collections, 50, "crew", "HomeCrew", panel: "CrewDetailsPanel")
{
    public override int Count => HuddyBadger.Get.ActionableCrewCount;
}
