using Game.Archetype;
using Game.Continuum;

namespace Game.CrewQuarters;

/// <summary>A slot of a crew member for which the player looks for equipment, and the way back to it.</summary>
public class EquipPanelContext : QuestContext
{
    public EquipPanelContext(Crew crew, int index)
    {
        (this.crew, this.index) = (crew, index);
        slot = crew.equipmentSlots?.ElementAtOrDefault(index);
        equippedArchetype = crew.equipment[index];
    }

    /// <param name="crew">Somebody who wears the equipment of the continuum.</param>
    /// <param name="index">The slot.</param>
    /// <param name="wearable">What of it suits this crew member.</param>
    public EquipPanelContext(Crew crew, int index, List<ContinuumEquipmentArchetype> wearable) => (this.crew, this.index, filteredContinuumArchetypes) = (crew, index, wearable);

    public Crew crew { get; }
    public int index { get; }

    /// <summary>What belongs there; null for those whose slots nobody tells.</summary>
    public EquipmentSlot? slot { get; }

    /// <summary>What is worn there; 0 for nothing.</summary>
    public int equippedArchetype { get; set; }

    /// <summary>Null for ordinary equipment.</summary>
    public List<ContinuumEquipmentArchetype>? filteredContinuumArchetypes { get; }

    public virtual void Resume() => Reopen(_ => { });

    public virtual void OnCancel() => Resume();

    public CrewQuartersCraftPanelContext CreateCraftPanelContext(ItemArchetype archetype) => new(this, archetype);

    /// <param name="archetype">The piece that is to be made.</param>
    /// <param name="part">What is missing for it.</param>
    public ContinuumEquipmentCraftPanelContext CreateContinuumCraftPanelContext(ContinuumEquipmentArchetype archetype, ItemArchetype part) =>
        new(archetype) { equipPanelContext = this, breadcrumbs = [part] };

    /// <summary>Opens the crew member with the slot, and goes on there.</summary>
    internal void Reopen(Action<CrewQuartersEquipmentPanelsController> then) => CrewDetailsPanel.Open(crew).Then(panel =>
    {
        var controller = ((CrewDetailsPanel)panel).CrewQuartersEquipmentPanelsController;
        controller.OpenEquipmentPanel(this);
        then(controller);
    });
}
