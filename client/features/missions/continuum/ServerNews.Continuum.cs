/*
 * Reacts to server pushes about the continuum. Refresh pushes make the client ask again for the
 * mission or the containers, provided the environment enables the continuum, and an expired
 * Relikit is refreshed through ItemMessages. When a mission is over, its local state is cleared
 * before the next one is requested.
 */
using CorvaneEngine;

/// <summary>The missions of the continuum, and what comes from there.</summary>
internal static partial class ServerNews
{
    [News("CONTINUUM_MISSION.REFRESH")]
    private static void OnContinuumMission() => AskForContinuum("mission/continuum_mission_info");

    [News("CONTINUUM_CONTAINERS.REFRESH")]
    private static void OnContainers() => AskForContinuum("continuum/containers");

    [News("RELIKIT.EXPIRED")]
    private static void OnRelikitExpired(NotificationMsg push) => ItemMessages.RefreshRelikit(push.Number(0), push.Number(1)).Send();

    [News("CONTINUUM_MISSION.COMPLETED")]
    private static void OnContinuumMissionOver()
    {
        if (!Account.Instance.environment.continuumMissionEnabled) return;
        EndContinuumMission();
        Ask("mission/continuum_mission_info");
    }

    private static void AskForContinuum(string path)
    {
        if (Account.Instance.environment.continuumMissionEnabled) Ask(path);
    }

    private static void EndContinuumMission()
    {
        var character = Character.Get;
        var panels = UIMgr.Instance;
        // Only a player who is in the continuum is interrupted: in one of its conflicts, on one of
        // its two panels, or on an entered panel of the Continuum style.
        if (character.activeConflict is { IsContinuum: true } || panels.IsPanelOpen<ContinuumMissionPanel>() || panels.IsPanelOpen<ContinuumContainersPanel>()
            || panels.AllPanels.Any(panel => panel is UIPanelStyle { isEntered: true, Style: UIPanelStyle.PanelStyle.Continuum }))
        {
            ErrorPanel.DoStandardError(LanguageManager.Get("ContinuumMissionNewStartedTitle"), LanguageManager.Get("ContinuumMissionNewStartedDesc"),
                panels.ReturnToHUD);
        }
        // Follows the check above, which still needs the old conflict. A conflict from elsewhere
        // is left alone.
        if (character.activeConflict is { IsContinuum: true }) character.activeConflict = null;
        character.ContinuumMissionProgress = null;
    }
}
