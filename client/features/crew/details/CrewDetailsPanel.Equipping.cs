using Game;
using Game.Archetype;
using Game.CrewQuarters;

/// <remarks>A piece of equipment with one press, whether it lies in the hold or has to be built first.</remarks>
public sealed partial class CrewDetailsPanel
{
    private static Task<ItemArchetype?> FetchItem(Crew crew, int slot) => ArchetypeCache.Get.FetchByIdAsync<ItemArchetype>(crew.equipmentSlots![slot].archetypeId);

    /// <summary>Builds what the slot takes, with the parts that are still missing, and puts it on.</summary>
    private async Task BuildAndEquip(Crew crew, int slot)
    {
        var item = await FetchItem(crew, slot);
        if (IsDestroyed || crew != _selectedCrew || item is not ICraftableItemArchetype craftable) return;
        // Somebody has to be chosen who helps.
        if (craftable.Recipe is { RequiresCrew: true }) OpenSlot(slot);
        else PurchasePopupPanel.Build().Cost(await CraftingPanel.CostWithParts(item.id)).OnCompletion(Build).Show();

        async void Build()
        {
            var request = ItemMessages.Craft(item.id, crewBuffId: -1, consumableId: 0, oneTap: !craftable.CanCraft(directly: true), craftable.Recipe?.validityHash ?? "");
            if (!ErrorPanel.TryHandleError(await request.SendAsync(lockUI: true))) await EquipItemPanel.Equip(crew, slot, item.id);
        }
    }
}
