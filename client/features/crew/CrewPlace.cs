using Game.Hud;

public sealed class CrewPlace() : GamePlace(typeof(CrewDetailsPanel), "crew", "HomeCrew")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Collections, 50);
    public override IReadOnlyList<string> Tasks => ["crew"];

    public override int Count => HuddyBadger.Get.ActionableCrewCount;
    public override bool CanWait => true;

    /// <summary>Who writes about the crew means whoever has no bunk, if there is somebody.</summary>
    public override void OpenFor(string message) => CrewDetailsPanel.Open(null, selectOverflowCrew: true);
}
