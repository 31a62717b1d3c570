public partial class Crew
{
    private const int ImmortalLevel = 100;

    public bool AreEquipmentSlotsFull => !equipment.Contains(0);
    public bool AtMaxEquipmentRank => equipmentRank == maxEquipmentRank;

    /// <summary>The crew member is fully trained, fused and equipped.</summary>
    public bool IsImmortal => level >= ImmortalLevel && rarity >= maxRarity && AreEquipmentSlotsFull;

    /// <summary>This entry stands for crew members that the player has put into storage.</summary>
    public bool IsFrozen => id == 0 && IsImmortal;

    public bool HasShipBonus => shipBonus is { HasBonus: true };

    /// <inheritdoc cref="EquipmentSlot.CanEquipLevel"/>
    public int CanEquipLevel(int itemArchetypeId, int slot) => equipmentSlots![slot].CanEquipLevel(itemArchetypeId, level);

    /// <summary>As for one slot, for the first empty slot that takes the item.</summary>
    public int CanEquipLevel(int itemArchetypeId)
    {
        for (var slot = 0; slot < equipmentSlots?.Length; slot++)
        {
            if (equipment[slot] == 0 && CanEquipLevel(itemArchetypeId, slot) is not -1 and var missing) return missing;
        }
        return -1;
    }

    /// <summary>Removes the items from the set that one of the slots takes.</summary>
    public void RemoveUsefulEquipment(ISet<int> candidates)
    {
        foreach (var slot in equipmentSlots ?? [])
        {
            if (candidates.Count == 0) return;
            slot.RemoveUsefulEquipment(candidates);
        }
    }
}
