namespace Pvp;

/// <summary>A battle of the arena. It ends in the league in which it began, also for whoever gives it up.</summary>
public sealed class ArenaContext(Division division) : QuestContext
{
    public void Resume() => PVPMatchPanel.Open(division);

    public void OnCancel() => Resume();
}
