/// <summary>One of the four places for equipment that a crew member has at its rank.</summary>
public sealed class EquipmentSlot : ISerializable
{
    /// <summary>The level at which it opens.</summary>
    public int level;
    /// <summary>The one item that it takes.</summary>
    public int archetypeId;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("level", ref level);
        s.Serialize("archetype", ref archetypeId);
    }

    /// <summary>0 when the item fits now, the missing level when it will fit later, and -1 when it never does.</summary>
    public int CanEquipLevel(int itemArchetypeId, int crewLevel)
    {
        if (itemArchetypeId != archetypeId) return -1;
        return crewLevel < level ? level : 0;
    }

    /// <summary>What the player can do about the slot while it is empty.</summary>
    public EquipmentSlotPrefab.EquipState EquipState =>
        CanBeFilled(Character.Get) ? EquipmentSlotPrefab.EquipState.EQUIP
        : CanFillViaCraft(ConfigFromServer.RecipeTree) ? EquipmentSlotPrefab.EquipState.BUILD
        : EquipmentSlotPrefab.EquipState.GET;

    public bool CanBeFilled(Character character) => character.GetItemCount(archetypeId) > 0;

    public bool CanFillViaCraft(RecipeTree recipes) => recipes.CanCraftIndirectly(archetypeId);

    public void RemoveUsefulEquipment(ISet<int> candidates) => candidates.Remove(archetypeId);
}
