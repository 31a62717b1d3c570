/// <summary>
/// Presents the continuum as a place among the home screen's dailies, existing only while the
/// environment enables its mission. Full containers are counted once the tutorial
/// continuum_mission_2 is completed; before that the count is 0 and the shriek shows as soon as
/// containers are loaded.
/// </summary>
public sealed class ContinuumPlace() : GamePlace(typeof(ContinuumMissionPanel), "ring", "HomeContinuum", "gf_continuum", "ContinuumMissionOpenErrorText")
{
    private static bool KnowsContainers => TutorialStateMachineManager.IsTutorialCompleted("continuum_mission_2");

    public override (HomeArea Area, int Order)? Home => (HomeArea.Dailies, 50);
    public override IReadOnlyList<string> Tasks => ["continuum"];

    public override bool Exists => Account.Instance.environment.continuumMissionEnabled;

    public override int Count => KnowsContainers ? Character.Get.continuumContainers?.FullCount ?? 0 : 0;
    public override bool CanWait => true;

    /// <summary>Until the player has been shown the containers.</summary>
    public override bool HasShriek => !KnowsContainers && Character.Get.continuumContainers is not null;
}
