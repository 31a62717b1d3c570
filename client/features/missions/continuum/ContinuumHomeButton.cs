/*
 * Offers the continuum on the home screen while its feature is enabled. Until the tutorial
 * continuum_mission_2 is completed the count stays 0, and the shriek shows instead once the
 * containers are loaded.
 */
using Game;

public sealed class ContinuumHomeButton() : HomeButton(HomeArea.Dailies, 50, "ring", "HomeContinuum", "gf_continuum", panel: "ContinuumMissionPanel")
{
    private static bool KnowsContainers => TutorialStateMachineManager.IsTutorialCompleted("continuum_mission_2");

    public override bool IsOffered => base.IsOffered && FeatureUnlocks.FeatureIsEnabled(FeatureUnlocks.GfContinuum);

    public override int Count => KnowsContainers ? Character.Get.continuumContainers?.FullCount ?? 0 : 0;

    /// <summary>Until the player has been shown the containers.</summary>
    public override bool HasShriek => !KnowsContainers && Character.Get.continuumContainers is not null;
}
