/// <summary>One of the factions among which the captain chooses in a phase: who speaks for it, what it wants, and how many points it has.</summary>
public sealed class EventFactionItem : Component
{
    private readonly Text title = null!;
    private readonly Text description = null!;
    private readonly WebSprite icon = null!;
    private readonly WebSprite representative = null!;
    private readonly Text victoryPoints = null!;

    private GameEvent.PhaseGoal? _goal;

    public Signal<GameEvent.PhaseGoal> Chosen { get; } = new();

    public void Set(GameEvent.PhaseGoal goal)
    {
        _goal = goal;
        this.Follow(Show, goal.OnVictoryPointsChanged);
    }

    private void Show()
    {
        var faction = _goal!.faction;
        title.Value = faction?.name ?? "";
        description.Value = _goal.flavor ?? "";
        icon.ImageRef = faction?.icon;
        representative.ImageRef = faction?.representative_full_body;
        victoryPoints.Value = FormatUtil.FormatAmount(_goal.victory_points);
    }

    private void Choose() => Chosen.Raise(_goal!);
}
