namespace Pvp;

/// <summary>A battle of the arena. It ends in the league in which it began, also for whoever gives it up.</summary>
public sealed class ArenaContext(Division division) : QuestContext
{
    /// <summary>Those who fight for the player there.</summary>
    public IReadOnlyList<Crew?> Crew => division.setup?.Inflate(Character.Get).roster.ToArray() ?? [];

    public void Resume() => PVPMatchPanel.Open(division);

    public void OnCancel() => Resume();
}
