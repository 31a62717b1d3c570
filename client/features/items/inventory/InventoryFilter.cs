/*
 * Narrows the inventory to one kind of thing. For gives the filters of a tab, and the panel makes
 * one toggle of each and remembers the chosen one by its index. The two Includes then decide,
 * thing by thing, what stays in the list.
 */
using Game.Archetype;

/// <summary>One way to see less of the inventory.</summary>
/// <param name="Key">How it is called.</param>
/// <param name="Icon">What stands beside it.</param>
internal sealed record InventoryFilter(string Key, string Icon, ItemType Type = ItemType.None, Type? Keystones = null)
{
    /// <summary>
    /// Must stay above the lists: static fields are set in the order of the text, so lists built
    /// earlier would hold null here. With neither Type nor Keystones set, it lets every keystone
    /// through, and every item but buffs.
    /// </summary>
    public static readonly InventoryFilter All = new("FilterNone", "grid");

    /// <summary>
    /// The order is that of the toggles. All comes first because the panel starts each tab with
    /// index 0.
    /// </summary>
    private static readonly List<InventoryFilter> _items =
    [
        All,
        new("Equipment", "uniform", ItemType.Equipment),
        new("CrewExperienceTraining", "train", ItemType.CrewExperienceTraining),
        new("ShuttleToken", "ticket", ItemType.ShuttleToken),
        new("Component", "puzzle", ItemType.Component),
        new("ShipSchematic", "schematic", ItemType.ShipSchematic),
        new("ShuttleModification", "boost", ItemType.ShuttleConsumable),
        new("ReplicatorRation", "refresh", ItemType.ReplicatorRation),
        new("HonorableCitation", "medal", ItemType.HonorableCitation),
        new("StarbaseComponent", "starbase", ItemType.StarbaseComponent),
        new("VoyageConsumable", "voyage", ItemType.VoyageConsumable),
    ];

    private static readonly List<InventoryFilter> _continuum = [All, new("ContinuumRelikit", "hourglass", ItemType.Relikit), new("ContinuumRelikitComponents", "atom", ItemType.Gizmo)];

    private static readonly List<InventoryFilter> _keystones =
    [
        All,
        new("CrewCraftingTraits", "person", Keystones: typeof(KeystoneArchetype.TraitFilter)),
        new("CrewCraftingRarity", "star", Keystones: typeof(KeystoneArchetype.RarityFilter)),
        new("CrewCraftingSkills", "science", Keystones: typeof(KeystoneArchetype.SkillFilter)),
    ];

    /// <summary>
    /// Crates get an empty list, upon which the panel hides the filters and falls back to All.
    /// </summary>
    public static List<InventoryFilter> For(ItemsInventoryPanel.PanelState state) => state switch
    {
        ItemsInventoryPanel.PanelState.Items => _items,
        ItemsInventoryPanel.PanelState.Continuum => _continuum,
        ItemsInventoryPanel.PanelState.Keystones => _keystones,
        _ => [],
    };

    /// <summary>
    /// Buffs are left out even without a filter. A voyage consumable with a crit bonus passes two
    /// filters, VoyageConsumable and ShuttleModification.
    /// </summary>
    public bool Includes(Item item) => Type switch
    {
        ItemType.None => item.Type != ItemType.Buff,
        // Some supplies of voyages make shuttles luckier as well.
        ItemType.ShuttleConsumable => item.Type == ItemType.ShuttleConsumable || item is { Type: ItemType.VoyageConsumable, HasCritBonus: true },
        _ => item.Type == Type,
    };

    /// <summary>
    /// Compares exact types, so a class derived from TraitFilter would not pass as one. A keystone
    /// without a filter shows only under All.
    /// </summary>
    public bool Includes(KeystoneArchetype keystone) => Keystones is null || keystone.Filter?.GetType() == Keystones;
}
