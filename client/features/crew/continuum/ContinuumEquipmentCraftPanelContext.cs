using Game.Archetype;
using Game.CrewQuarters;

namespace Game.Continuum;

/// <summary>A part of a piece of continuum equipment that the player is after, and the way back to that piece.</summary>
public sealed class ContinuumEquipmentCraftPanelContext(ContinuumEquipmentArchetype archetype) : CraftPanelContext
{
    public ContinuumEquipmentArchetype archetype { get; } = archetype;
    public EquipPanelContext equipPanelContext { get; set; } = null!;

    public override void Resume() => equipPanelContext.Reopen(controller => ReopenAsync(controller).Forget());

    private async Task ReopenAsync(CrewQuartersEquipmentPanelsController controller)
    {
        // The workshop shows where the part can be won.
        while (ContinuumItemSourceFetcher.IsPopulating) await Loop.NextFrame();
        if (controller.IsDestroyed || !controller.isEntered) return;
        controller.OpenToContinuumEquipmentDetails(equipPanelContext, archetype, hasEquipped: false);
        controller.DoCraftWithContext(this);
    }
}
