/*
 * Decides which items can be copied or burnt, and what that gives or takes. Fuel is looked up by
 * item type and rarity in two tables of ReplicatorFuel, and a missing row becomes INVALID_ITEM.
 * The Can methods combine this with the blacklists: an item needs a row and must not have its
 * archetype listed.
 */
using Game.Archetype;

public sealed partial class ConfigFromServer
{
    /// <summary>The replicator makes copies of items and burns others for it.</summary>
    public sealed class ReplicatorConfig : ISerializable
    {
        /// <summary>
        /// Differs from 0, so a row with no fuel still counts as a row. Check for it before adding
        /// values up.
        /// </summary>
        public const int INVALID_ITEM = -1;

        /// <summary>The fuel that an item gives.</summary>
        public ReplicatorFuel[] fuel_values = [];
        /// <summary>The fuel that a copy of an item takes.</summary>
        public ReplicatorFuel[] fuel_costs = [];
        /// <summary>Archetypes that cannot be copied.</summary>
        public int[] target_blacklist = [];
        /// <summary>Archetypes that cannot be burnt.</summary>
        public int[] fuel_blacklist = [];
        /// <summary>What a copy costs beside the fuel, by the rarity of the item.</summary>
        public Cost[] currency_costs = [];

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeArray("fuel_values", ref fuel_values);
            s.SerializeArray("fuel_costs", ref fuel_costs);
            s.SerializeArray("target_blacklist", ref target_blacklist);
            s.SerializeArray("fuel_blacklist", ref fuel_blacklist);
            s.SerializeArray("currency_costs", ref currency_costs);
        }

        /// <summary>
        /// Looks at the type alone, so it can be true for a type whose row is missing at some
        /// rarity.
        /// </summary>
        public bool IsFuel(ItemType type) => Array.Exists(fuel_values, fuel => fuel.item_type == type);

        /// <summary>
        /// The first row that matches both wins; null when there is none.
        /// </summary>
        public static ReplicatorFuel? Find(ReplicatorFuel[] fuels, ItemType type, int rarity) =>
            Array.Find(fuels, fuel => fuel.item_type == type && fuel.rarity == rarity);

        /// <summary>
        /// With 20 fuel in the row, 5 items give 100. Without a row the result is -1, whatever the
        /// quantity.
        /// </summary>
        public int GetFuelValue(ItemType type, int rarity, int quantity) =>
            Find(fuel_values, type, rarity) is { } fuel ? quantity * fuel.fuel : INVALID_ITEM;

        public int GetFuelValue(Item item, int quantity) => GetFuelValue(item.Type, item.rarity, quantity);

        /// <summary>
        /// The cost is for one copy.
        /// </summary>
        public int GetFuelCost(ItemType type, int rarity) => Find(fuel_costs, type, rarity)?.fuel ?? INVALID_ITEM;
        public int GetFuelCost(Item item) => GetFuelCost(item.Type, item.rarity);

        public bool CanReplicate(Item item) => !target_blacklist.Contains(item.ArchetypeId) && GetFuelCost(item) != INVALID_ITEM;

        /// <summary>
        /// For an archetype the player need not own; null cannot be copied.
        /// </summary>
        public bool CanReplicate(ItemArchetype? archetype) =>
            archetype is not null && !target_blacklist.Contains(archetype.id) && GetFuelCost(archetype.itemType, archetype.rarity) != INVALID_ITEM;

        /// <summary>
        /// The quantity of 1 only serves to find out whether there is a row.
        /// </summary>
        public bool CanFuelReplication(Item item) => !fuel_blacklist.Contains(item.ArchetypeId) && GetFuelValue(item, 1) != INVALID_ITEM;

        /// <summary>Sorts the best fuel first.</summary>
        public int HasLesserFuelValue(Item x, Item y) => GetFuelValue(y, 1).CompareTo(GetFuelValue(x, 1));

        /// <summary>
        /// A free copy gets a cost of 0 rather than null. Null means that the table has no entry
        /// for the rarity.
        /// </summary>
        public Cost? GetCurrencyCost(int rarity, bool free) =>
            free ? new(0, Currency.Nonpremium) : currency_costs.ElementAtOrDefault(rarity);
    }

    public sealed class ReplicatorFuel : ISerializable
    {
        /// <summary>
        /// Type and rarity together are the key of a row; the fuel is for a single item.
        /// </summary>
        public ItemType item_type;
        public int rarity;
        public int fuel;

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeEnum("item_type", ref item_type);
            s.Serialize("rarity", ref rarity);
            s.Serialize("fuel", ref fuel);
        }
    }
}
