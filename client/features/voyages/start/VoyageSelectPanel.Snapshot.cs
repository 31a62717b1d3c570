/*
 * Keeps the choices of the panel while the player is elsewhere and puts them back on return.
 * CreateSnapshot gathers voyage, crew, ship and picker into one record. RestoreSnapshot only
 * checks it and lays it in _restored, and Restore applies it later, once OnEnter has built the
 * posts and ships it refers to.
 */
using System.Collections;
using Game;
using Kelm.Scripts.UI.Panels;
using ServerState.Voyage;
using Voyages;

/// <remarks>What the player finds again after a look at the ships, or at somebody's details.</remarks>
public sealed partial class VoyageSelectPanel
{
    private VoyageSelectPanelSnapshot? _restored;

    /// <summary>Comes back with a ship.</summary>
    public static async Task OpenAsync(VoyageSelectPanelSnapshot snapshot, Ship? ship)
    {
        var panel = await UIMgr.Instance.EnsurePanelAsync<VoyageSelectPanel>();
        // Registered before Open, because OnEnter looks for a snapshot.
        UIMgr.Instance.RegisterSnapshot(panel, snapshot with { Ship = ship });
        panel.Open();
    }

    private void OnInfoButtonClicked()
    {
        if (GameEventService.FindGameEventByVoyageDescription(_description) is { } running)
        {
            EventRulesPopup.Open(running);
            return;
        }
        VoyageInfoPanel.Open(null);
    }

    ISnapshot ISnapshotable.CreateSnapshot() => CreateSnapshot();

    void ISnapshotable.RestoreSnapshot(ISnapshot snapshot)
    {
        // The voyage is looked up again by its symbol; if it is no longer found, nothing is taken
        // from the snapshot and OnEnter goes on without it.
        if (snapshot is not VoyageSelectPanelSnapshot saved || VoyageService.Instance.GetVoyageDescription(saved.VoyageDescription.symbol ?? "") is not { } description) return;
        (_description, _eventContent, _restored) = (description, saved.VoyageEventContent, saved);
    }

    private VoyageSelectPanelSnapshot CreateSnapshot() =>
        new(_description!, _eventContent, [.. _posts.Select(post => post.Crew)], SelectedShip, new(crewPicker.Entered, _postToFill is { } post ? _posts.IndexOf(post) : -1, _pickerState));

    /// <summary>Whoever has found something else to do meanwhile doesn't come back.</summary>
    private void Restore()
    {
        if (_restored is not { } saved) return;
        // Crews are matched to posts by position. Only the idle are taken: OnExit has set those
        // who were pending back to idle, so any other status means they are busy.
        foreach (var (post, crew) in _posts.Zip(saved.Crews))
            if (crew is { ActiveStatus: CrewActiveStatus.Idle }) post.SetCrew(crew);
        // Index 0 is already selected by BuildShips, and -1 means the ship isn't in the list any
        // more.
        if (saved.Ship is { } ship && _ships.IndexOf(ship) is > 0 and var index) SelectShip(index, direction: 0);
        if (saved.CrewSelectionState is { isOpen: true, index: >= 0 } selection && selection.index < _posts.Count) StartRoutine(Reopen(selection));
        _restored = null;
    }

    private IEnumerator Reopen(VoyageCrewSelectionState selection)
    {
        // Waits until the next frame, so that OnEnter has finished before the picker opens.
        yield return null;
        _pickerState = selection.selectState;
        ChooseFor(_posts[selection.index], null);
    }

    public sealed record VoyageSelectPanelSnapshot(
        VoyageDescription VoyageDescription, GameEvent.VoyageEventContent? VoyageEventContent, Crew?[] Crews, Ship? Ship, VoyageCrewSelectionState CrewSelectionState) : ISnapshot;

    /// <param name="isOpen">Whether the player was choosing somebody.</param>
    /// <param name="index">For which post.</param>
    /// <param name="selectState">What the player was looking for.</param>
    public sealed record VoyageCrewSelectionState(bool isOpen, int index, SelectCrewPanel.SelectCrewPanelState? selectState);
}
