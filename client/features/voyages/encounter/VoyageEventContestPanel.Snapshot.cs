/*
 * Lets the player leave the panel and come back to the same view. CreateSnapshot records which
 * window was open, who was chosen and which boost; Resumer wraps that in an action that opens the
 * panel again. Once the crew has been loaded, LoadAsync asks for the stored snapshot, and
 * RestoreSnapshot rebuilds the view, falling back to the main window where something no longer
 * fits.
 */
using Game;
using Kelm.Scripts.UI.Panels;

/// <remarks>What the player finds again after a look into the shop.</remarks>
public sealed partial class VoyageEventContestPanel
{
    public enum State { MainWindow, PlayerSelected, LossScreen }

    /// <summary>Leads back only while the same phase of the event goes on.</summary>
    public override Action Resumer()
    {
        // Both are taken at once and not inside the action, since OnExit clears the voyage and the
        // crew.
        var (voyage, snapshot) = (_voyage!, CreateSnapshot());
        var phase = GameEventService.FindGameEventByVoyage(voyage)?.CurrentPhase?.index;
        return () =>
        {
            // Somebody who left in phase 0 and returns in phase 1 is sent to the event instead, as
            // is anyone whose event has ended, is being calculated or had no phase when they left.
            if (phase is null || GameEventService.FindGameEventByVoyage(voyage) is not { HasEnded: false, IsCalculatingCurrentPhase: false } running || running.CurrentPhase?.index != phase)
                GameEventService.LeaveForEvent(GameEventService.FindGameEventByVoyage(voyage));
            else UIMgr.Instance.EnsurePanel<VoyageEventContestPanel>(panel =>
            {
                UIMgr.Instance.RegisterSnapshot(panel, snapshot);
                panel.SetVoyage(voyage);
                panel.Open();
            });
        };
    }

    ISnapshot ISnapshotable.CreateSnapshot() => CreateSnapshot();

    void ISnapshotable.RestoreSnapshot(ISnapshot snapshot)
    {
        if (snapshot is not VoyageEventContestPanelSnapshot saved) return;
        // Needs CrewsInfo to be loaded. It is -1 when nobody was chosen or the member is no longer
        // listed.
        var index = CrewsInfo.FindIndex(info => info.crew_id == saved.CrewId);
        if (saved.State == State.LossScreen && index >= 0)
        {
            ResetWindows();
            mainWindow.Object.SetActive(false);
            // This way goes round ShowMainWindow, which would otherwise set the field, so the
            // value still to be saved comes from the snapshot.
            _multiplierBefore = saved.Multiplier;
            lossScreen.Show(CrewsInfo[index], Encounter.revive_cost, saved.Multiplier, Encounter.contest_antimatter_penalty);
            return;
        }
        ShowMainWindow();
        // ShowMainWindow has just looked for the contest anew and may have found none, in which
        // case it has already led away to the details.
        if (saved.State != State.PlayerSelected || index < 0 || CurrentContest is null) return;
        mainWindow.PopulatePlayerDisplay(index);
        // The boost is looked up again by its symbol; if the player no longer has it, null is
        // passed on.
        mainWindow.Restore(saved.SelectedBoostSymbol is { } symbol ? Character.Get.items.Find(item => item.symbol == symbol) : null, saved.BoostSelectionOpened);
    }

    /// <summary>
    /// The loss screen is asked first, so it decides both the state and the crew member even if
    /// somebody is still selected in the main window.
    /// </summary>
    private VoyageEventContestPanelSnapshot CreateSnapshot() => new(
        lossScreen.Object.ActiveSelf ? State.LossScreen : mainWindow.IsPlayerSelected ? State.PlayerSelected : State.MainWindow,
        (lossScreen.Object.ActiveSelf ? lossScreen.Crew : mainWindow.SelectedCrew)?.crew_id ?? -1, mainWindow.Boost?.symbol, mainWindow.IsChoosingBoost, _multiplierBefore);

    /// <param name="CrewId">Whoever was chosen, or has just lost; -1 for nobody.</param>
    /// <param name="BoostSelectionOpened">Whether the player was choosing a boost.</param>
    /// <param name="Multiplier">What can still be saved.</param>
    public sealed record VoyageEventContestPanelSnapshot(State State, int CrewId, string? SelectedBoostSymbol, bool BoostSelectionOpened, float Multiplier) : ISnapshot;
}
