using BattleStations;
using Game.PinnedCrew;

/// <summary>The battle stations of a ship in a skirmish. Its crew is kept for each difficulty, apart from those who serve on the captain's ship every day.</summary>
public sealed class SkirmishBattleStationsDisplay : BattleStationsDisplay
{
    private GameEvent? _gameEvent;

    protected override Feature PinFeature => Feature.SkirmishEvent;

    private GameEvent.SkirmishEventContent? Content => _gameEvent?.SkirmishContent;

    /// <summary>Whether there is no run any more that a ship could be prepared for.</summary>
    public static bool HasPhaseChanged(GameEvent? gameEvent) =>
        gameEvent is not { IsPhaseOpen: true, SkirmishContent: { currentProgress: not GameEvent.SkirmishEventContent.ProgressAvailable, Ship: not null } };

    public void Set(Ship ship, GameEvent gameEvent)
    {
        _gameEvent = gameEvent;
        var roster = new Roster(ship.battleStations.Length);
        foreach (var seat in Content?.BattleStations ?? []) roster.AddCrew(Character.Get.FindCrew(seat.crewID), seat.shipSlot);
        Init(ship, roster, ValidateCrew, usePinMode: true);
    }

    /// <summary>The event has been refreshed.</summary>
    public void Follow(GameEvent gameEvent) => _gameEvent = gameEvent;

    protected override bool HasBonus(Crew crew) => Content?.CrewHasBonus(crew) == true;

    protected override void PressAgain() => OnCloseClick();

    protected override void OnCrewSelectClosedSync() { }

    protected override void OnCrewSelectedSync(SeatChange change) => Send((content, running) =>
        BattleStationsMessages.AddCrewForEvent(change.Crew.id, change.Slot, running.instance_id, running.opened_phase, content.currentDifficulty), change.Undo);

    protected override void OnRemoveSync(Crew crew, int index) => Send((content, running) =>
        BattleStationsMessages.RemoveCrewForEvent(crew.id, running.instance_id, running.opened_phase, content.currentDifficulty), roster => roster.AddCrew(crew, index));

    private async void Send(Func<GameEvent.SkirmishEventContent, GameEvent, NetMsg.Builder> request, Action<Roster> undo)
    {
        var (roster, running) = (Roster!, _gameEvent);
        var reply = HasPhaseChanged(running) ? null : await request(Content!, running!).SendAsync(lockUI: true);
        if (reply is { IsError: false })
        {
            UpdateCardDecoration();
            return;
        }
        undo(roster);
        // Whoever was refused can be chosen again.
        CloseCrewSelect();
        if (reply is not null)
        {
            running!.ShowRefusal(reply, CloseParentPanel);
            return;
        }
        CloseParentPanel();
        GameEvent.ShowPhaseComplete(running);
    }

    private void CloseParentPanel() => Object.GetInParents<SkirmishBattleStartPanel>()?.Close();
}
