using Game;
using Game.Archetype;
using Game.CrewQuarters;

/// <summary>Something that is made for an order, with whoever makes it.</summary>
public sealed class SpecialistCraftPanelContext : CraftPanelContext
{
    public SpecialistCraftPanelContext(GatherPanelContext gatherPanelContext, GatherAdventure adventure, int slotIndex, ItemArchetype archetype) =>
        (this.gatherPanelContext, this.adventure, this.slotIndex, breadcrumbs) = (gatherPanelContext, adventure, slotIndex, [archetype]);

    public GatherPanelContext gatherPanelContext { get; }
    public GatherAdventure adventure { get; }

    /// <summary>Which of the order's demands it is for.</summary>
    public int slotIndex { get; }

    /// <summary>Who makes it, and what helps, when the player comes back.</summary>
    public Crew? crew { get; set; }
    /// <inheritdoc cref="crew"/>
    public Item? item { get; set; }

    public Demands.Demand Demand => adventure.demands[slotIndex];

    public override int? EventInstanceId => gatherPanelContext.eventInstanceId;

    public override void Resume() => GatherQuestPanel.Open(gatherPanelContext, this);
}
