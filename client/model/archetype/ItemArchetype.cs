/*
 * Holds the data that the kinds of items share, and reads or writes it under fixed keys. Derived
 * types with data of their own extend SerializeFields and call it first. The properties only pass
 * on the public fields, so a change to a field shows through the interfaces at once.
 */
using Game.Archetype.Extensions;

namespace Game.Archetype;

/// <summary>What all stacks of an item have in common.</summary>
public abstract class ItemArchetype : Archetype, IDisplayableItemArchetype, IDisplayableArchetype
{
    public ItemType itemType;
    public string name = "";
    public string shortName = "";
    public ImageRef? icon;
    public string flavor = "";
    public int rarity;

    public int Rarity => rarity;
    public string Name => name;
    public string Flavor => flavor;
    public ImageRef? Icon => icon;

    /// <inheritdoc cref="ArchetypeExtensions.InventoryItem"/>
    public Item? InventoryItem => ArchetypeExtensions.InventoryItem(this);

    protected override void SerializeFields(IStreamSerializer s)
    {
        s.SerializeEnum("item_type", ref itemType);
        s.SerializeOrEmpty("name", ref name);
        s.SerializeOrEmpty("short_name", ref shortName);
        s.Serialize("icon", ref icon);
        s.SerializeOrEmpty("flavor", ref flavor);
        s.Serialize("rarity", ref rarity);
    }
}
