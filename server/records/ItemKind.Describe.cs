/*
 * Turns a kind of item into the description that a client gets. Fields common to all kinds come
 * first, then the kind's own details, then what its client type needs, and a later step overwrites
 * an equal key.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

internal sealed partial class ItemKind
{
    /// <summary>
    /// Ship parts share "component" with components, so they get sources and recipes too. A type
    /// without an entry here makes Describe throw.
    /// </summary>
    private static readonly Dictionary<string, string> _types = new()
    {
        [ItemType.Buff] = "buff",
        [ItemType.Component] = "component",
        [ItemType.Training] = "crew_experience_training",
        [ItemType.Equipment] = "equipment",
        [ItemType.BossAccess] = "fbb_unlock_item",
        [ItemType.Gizmo] = "gizmo",
        [ItemType.Citation] = "citation",
        [ItemType.Relikit] = "continuum_equipment",
        [ItemType.Ration] = "replicator_ration",
        [ItemType.ShipPart] = "component",
        [ItemType.Schematic] = "schematic",
        [ItemType.ShuttleBoost] = "shuttle_consumable",
        [ItemType.ShuttleToken] = "shuttle_token",
        [ItemType.StarbaseComponent] = "starbase_component",
        [ItemType.VoyageBoost] = "voyage_consumable",
    };

    /// <summary>As clients ask for a kind that they have met.</summary>
    public JsonObject Describe(World world)
    {
        var type = _types[Type];
        // The short name is the last word of the name: "Basic Steel Casing" gives "Casing".
        var item = new JsonObject
        {
            ["type"] = type,
            ["id"] = Id,
            ["symbol"] = Symbol,
            ["item_type"] = Type,
            ["name"] = Name,
            ["short_name"] = Name.Split(' ')[^1],
            ["icon"] = Icon,
            ["flavor"] = Flavor,
            ["rarity"] = Rarity,
        };
        // Values are cloned because a node that already has a parent can't be added to another.
        // Without details nothing is added.
        foreach (var (key, value) in Json[Details]?.AsObject() ?? [])
            item[key] = value?.DeepClone();
        switch (type)
        {
            case "component" or "gizmo" or "equipment" or "continuum_equipment":
                Copy(Effects);
                item["item_sources"] = new JsonArray([.. ItemSources.Of(world, Id).Select(source => source.Json)]);
                if (Recipe is not null)
                    item["recipe"] = Recipes.Describe(world, Json);
                break;
            case "crew_experience_training":
                Copy(Xp);
                break;
            case "schematic":
                // A schematic must name a ship that the world has, or this throws.
                item["ship_archetype_id"] = world.Find("ships", Ship!)!.Int("id");
                break;
            case "shuttle_consumable":
                Copy(Effects, Time, Challenge, Rewards);
                break;
        }
        return item;

        void Copy(params string[] keys)
        {
            // A key that the kind lacks is left out of the answer, not sent as null.
            foreach (var key in keys.Where(Json.ContainsKey))
                item[key] = Json[key]!.DeepClone();
        }
    }
}
