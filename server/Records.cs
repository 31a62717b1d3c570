/*
 * Builds the JSON that describes crew, avatars, items, ships and factions from the archetypes in
 * the world's data. The archetypes are shared, so each method copies what it takes and changes
 * only the copy. Crew and Avatar both start from CrewTexts, and Ship adds the owner's values to
 * ShipTexts. A JSON node can have only one parent, which is why nodes are cloned before they are
 * put into a second place.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Makes the records that a player owns from the archetypes of the world.</summary>
internal static class Records
{
    public const int MaxCrewLevel = 100;

    /// <summary>
    /// Ship computes these from the archetype and the level, and so replaces the base values that
    /// came with the copy.
    /// </summary>
    private static readonly string[] _growingStats = ["shields", "hull", "attack", "evasion", "accuracy", "crit_chance", "shield_regen", "antimatter"];

    /// <summary>
    /// The order of steps matters here: Levels.Fill and ShipBonuses.Of are handed the unfinished
    /// record, and find in it only the fields that were set before them.
    /// </summary>
    public static JsonObject Crew(World world, JsonObject archetype, int id, int rarity, int level)
    {
        var crew = CrewTexts(archetype);
        // Inserting at 0 puts the id before the texts in the JSON, where a plain assignment would
        // put it last.
        crew.Insert(0, "id", id);
        crew["archetype_id"] = archetype.Int("id");
        crew["rarity"] = rarity;
        crew["favorite"] = false;
        crew["level"] = level;
        crew["max_level"] = MaxCrewLevel;
        crew["xp"] = Levels.ExperienceFor(level);
        crew["max_xp"] = Levels.ExperienceFor(MaxCrewLevel);
        Levels.Fill(crew);
        crew["in_buy_back_state"] = false;
        crew["skills"] = CrewSkills.At(world, archetype, rarity, level);
        // The same node can't be assigned twice: it already belongs to the record, and a second
        // parent throws an exception.
        crew["base_skills"] = crew["skills"]!.DeepClone();
        crew["traits"] = archetype["traits"]!.DeepClone();
        crew["traits_hidden"] = archetype["traits_hidden"]?.DeepClone() ?? new JsonArray();
        crew["antimatter_bonus"] = archetype["antimatter_bonus"]?.DeepClone() ?? 0;
        crew["action"] = CrewActions.Of(world, archetype, id).Json;
        crew["voice_over"] = archetype.Text("symbol");
        crew["equipment_rank"] = Equipment.RankAt(level);
        crew["max_equipment_rank"] = Equipment.RankAt(MaxCrewLevel);
        crew["equipment_slots"] = Equipment.Slots(world, archetype, Equipment.RankAt(level));
        crew["equipment"] = new JsonArray();
        crew["ship_battle"] = ShipBonuses.Of(world, new(crew));
        // Only the keys of "fuses_with" are listed. An archetype without it gets an empty list.
        crew["cross_fuse_targets"] = new JsonArray([.. (archetype["fuses_with"]?.AsObject() ?? []).Select(other => JsonValue.Create(other.Key))]);
        crew["zentrits"] = 0;
        crew["passive_status"] = "Idle";
        crew["active_status"] = "Idle";
        return crew;
    }

    /// <summary>
    /// An avatar has no id of its own and bears that of its archetype.
    /// </summary>
    public static JsonObject Avatar(JsonObject archetype)
    {
        var avatar = CrewTexts(archetype);
        avatar.Remove("flavor");
        avatar.Insert(0, "id", archetype.Int("id"));
        avatar["background"] = null;
        avatar["material"] = null;
        return avatar;
    }

    /// <summary>
    /// The copy brings along whatever fields the archetype has, except those removed here. Its "id"
    /// is that of the archetype until it is overwritten with the record's own, and "archetype_id"
    /// keeps the former.
    /// </summary>
    public static JsonObject Item(JsonObject archetype, int id, int quantity)
    {
        var item = archetype.DeepClone().AsObject();
        item.Remove("ship");
        item.Remove("xp_value");
        item.Remove("recipe");
        item.Remove("jackpot");
        item.Remove("definition");
        item["id"] = id;
        item["archetype_id"] = archetype.Int("id");
        item["icon"] = Picture($"items/{archetype.Text("symbol")}");
        item["quantity"] = quantity;
        return item;
    }

    /// <summary>A ship of the player's. Its level counts from 0.</summary>
    public static JsonObject Ship(World world, JsonObject archetype, int id, int level)
    {
        var ship = ShipTexts(archetype);
        ship["id"] = id;
        ship["archetype_id"] = archetype.Int("id");
        ship["level"] = level;
        // Each level adds a tenth of the base value, not of the level before, and the cast cuts
        // off the fraction: 15 becomes 16 at level 1 (16.5) and 30 at level 10.
        foreach (var stat in _growingStats)
            ship[stat] = (int)(archetype.Int(stat) * (1 + 0.1 * level));
        // The schematic is read from the archetype, since ShipTexts has removed it from the copy.
        // It must name an item of the world, or this throws.
        ship["schematic_id"] = world.Find("items", archetype.Text("schematic"))!.Int("id");
        ship["schematic_icon"] = Picture($"items/{archetype.Text("schematic")}");
        // The cost grows with the level: with a "schematic_cost" of 50 it is 50 at level 0 and 150
        // at level 2. At the highest level there is no next one, which -1 tells.
        ship["schematic_gain_cost_next_level"] = level < archetype.Int("max_level") ? archetype.Int("schematic_cost") * (1 + level) : -1;
        ship["battle_stations"] = new JsonArray([.. archetype["battle_stations"]!.AsArray().Select(s => new JsonObject { ["skill"] = s!.DeepClone() })]);
        ship["passive_status"] = "idle";
        return ship;
    }

    /// <summary>The values of a ship at its first level, whoever owns it.</summary>
    public static JsonObject ShipTexts(JsonObject archetype)
    {
        var ship = archetype.DeepClone().AsObject();
        ship.Remove("schematic");
        ship.Remove("schematic_cost");
        ship.Remove("battle_stations");
        ship["icon"] = Picture($"ships/{archetype.Text("symbol")}");
        ship["traits_hidden"] = archetype["traits_hidden"]?.DeepClone() ?? new JsonArray();
        // These actions belong to the copy, so the new icons don't get into the world's data.
        foreach (var action in ship["actions"].Objects())
            action["icon"] = new JsonObject { ["file"] = $"ship_action_{action.Text("symbol")}", ["atlas_info"] = "atlas_qvm_icons2_info" };
        return ship;
    }

    public static JsonObject Faction(JsonObject archetype)
    {
        // One picture serves three fields: the first takes the node itself, the other two take
        // clones.
        var picture = Picture($"factions/{archetype.Text("symbol")}");
        return new JsonObject
        {
            ["id"] = archetype.Int("id"),
            ["name"] = archetype.Text("name"),
            ["reputation"] = 10,
            ["icon"] = picture,
            ["representative_icon"] = Picture($"crew/{archetype.Text("representative")}"),
            ["representative_full_body"] = Picture($"crew_full_body/{archetype.Text("representative")}"),
            ["reputation_icon"] = picture.DeepClone(),
            ["reputation_item_icon"] = picture.DeepClone(),
            ["home_system"] = archetype.Text("home_system"),
            ["shop_layout"] = FactionShops.LayoutOf(archetype.Text("symbol")),
            ["discovered"] = true,
        };
    }

    public static JsonObject CrewTexts(JsonObject archetype) => new()
    {
        ["symbol"] = archetype.Text("symbol"),
        ["name"] = archetype.Text("name"),
        ["short_name"] = archetype.Text("short_name"),
        ["flavor"] = archetype.Text("flavor"),
        ["icon"] = Picture($"crew/{archetype.Text("symbol")}"),
        ["portrait"] = Picture($"crew/{archetype.Text("symbol")}"),
        ["full_body"] = Picture($"crew_full_body/{archetype.Text("symbol")}"),
        ["max_rarity"] = archetype.Int("max_rarity"),
    };

    /// <summary>
    /// Makes a new node on each call, so the result can be put into a record without a clone.
    /// </summary>
    public static JsonObject Picture(string file) => new() { ["file"] = file };
}
