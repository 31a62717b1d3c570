using Game;
using Game.Archetype;

/// <summary>The tile with which every screen shows a reward, an item, a buff or a crew member.</summary>
public sealed class ItemDisplay : Component
{
    public int amount { get; set; }
    public bool claimed { get; set; }

    public void Set(Reward? reward, bool useDefaultClickHandler = true, Action? onClick = null) { }
    public void Set(Item? item, bool useDefaultClickHandler = true, Action? onClick = null, int quantityDisplayLowerBound = 1, bool flash = false) { }
    public void Set(Buff? buff) { }
    public void Set(ICrew? crew, bool useMaxRarity = false) { }
    public void Set(IDisplayableItemArchetype? archetype, bool useDefaultClickHandler = true, Action? onClick = null) { }
}
