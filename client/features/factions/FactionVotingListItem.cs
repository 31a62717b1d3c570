/// <summary>The factions between which an event decides, by what the captains do for them. Their points go on while they are seen.</summary>
public sealed class FactionVotingListItem : Component
{
    private readonly List<VotingFaction> factionSlots = [];
    private readonly EventGoalProgressPoller progressPoller = null!;

    /// <param name="goals">In the order in which they are shown; without them, all of the present phase.</param>
    public void Init(GameEvent shown, IReadOnlyList<GameEvent.PhaseGoal>? goals = null)
    {
        goals ??= shown.CurrentPhaseGoals ?? [];
        for (var i = 0; i < factionSlots.Count; i++) factionSlots[i].Show(goals.ElementAtOrDefault(i)?.faction);
        progressPoller.Set(shown, goals);
        progressPoller.PollingEnabled = true;
    }
}
