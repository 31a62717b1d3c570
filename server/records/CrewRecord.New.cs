/*
 * Builds the JSON that stands for a crew member in different places: the full record of somebody
 * who joins, a captain's look, a reward preview and a description for clients. Texts lays down the
 * fields they share, in a new object, and the callers then add, remove or reorder fields in it.
 * The world's archetype is only read, so nodes taken from it are cloned: a JsonNode can have one
 * parent, and attaching it a second time throws.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

internal sealed partial class CrewRecord
{
    /// <summary>As high as anybody can rise.</summary>
    public const int HighestLevel = 100;

    /// <summary>Somebody who comes aboard, without any equipment.</summary>
    public static CrewRecord New(World world, JsonObject archetype, int id, int rarity, int level)
    {
        // Two objects are in play: crew is the new JSON being filled, while kind wraps the world's
        // own archetype and must only be read.
        var (crew, kind) = (Texts(archetype), new CrewRecord(archetype));
        crew.Insert(0, "id", id);
        crew["archetype_id"] = kind.Id;
        crew["rarity"] = rarity;
        crew["favorite"] = false;
        crew["level"] = level;
        crew["max_level"] = HighestLevel;
        // Starts at the threshold of the level, so xp equals xp_for_current_level and no progress
        // is carried in.
        crew["xp"] = Levels.ExperienceFor(level);
        crew["max_xp"] = Levels.ExperienceFor(HighestLevel);
        // The Level setter caps xp_for_next_level at MaxXp, so max_xp has to be there already; at
        // level 100 both are equal. From here member and crew share one JSON object, and a write
        // through either shows in both.
        var member = new CrewRecord(crew) { Level = level };
        crew["in_buy_back_state"] = false;
        crew["skills"] = CrewSkills.At(world, archetype, rarity, level);
        crew["base_skills"] = crew["skills"]!.DeepClone();
        crew["traits"] = archetype["traits"]!.DeepClone();
        crew["traits_hidden"] = archetype["traits_hidden"]?.DeepClone() ?? new JsonArray();
        crew["antimatter_bonus"] = kind.Antimatter;
        crew["action"] = CrewActions.Of(world, archetype, id).Json;
        crew["voice_over"] = kind.Symbol;
        // Qualified because Equipment alone means this class's property. The rank must be set
        // before the slots, which are chosen by it.
        crew["equipment_rank"] = LocalServer.Equipment.RankAt(level);
        crew["max_equipment_rank"] = LocalServer.Equipment.RankAt(HighestLevel);
        member.EquipmentSlots = LocalServer.Equipment.Slots(world, archetype, member.EquipmentRank);
        member.Equipment = [];
        crew["ship_battle"] = ShipBonuses.Of(world, member);
        // Takes only the keys, the partners; the values, which FusedWith returns, stay out.
        // Without any fusions the list is empty.
        crew["cross_fuse_targets"] = new JsonArray([.. (archetype[Fusions]?.AsObject() ?? []).Select(other => JsonValue.Create(other.Key))]);
        crew["zentrits"] = 0;
        crew["passive_status"] = "Idle";
        crew["active_status"] = CrewStatus.Idle;
        return member;
    }

    /// <summary>The look of a captain who has chosen that of a crew member.</summary>
    public static JsonObject Avatar(JsonObject archetype)
    {
        var avatar = Texts(archetype);
        avatar.Remove("flavor");
        avatar.Insert(0, "id", archetype.Int("id"));
        avatar["background"] = null;
        avatar["material"] = null;
        return avatar;
    }

    /// <summary>What lists show of it.</summary>
    public static JsonNode AvatarIcon(JsonObject avatar) => avatar["icon"]!.DeepClone();

    /// <summary>As a reward shows somebody, who has no level yet.</summary>
    public static JsonObject Preview(JsonObject archetype)
    {
        var texts = Texts(archetype);
        texts.Remove("short_name");
        texts.Remove("max_rarity");
        return texts;
    }

    /// <summary>As clients ask for somebody whom they have met.</summary>
    public static JsonObject Describe(World world, JsonObject archetype)
    {
        var (crew, kind) = (Texts(archetype), new CrewRecord(archetype));
        crew["type"] = "crew";
        crew["id"] = kind.Id;
        crew["traits"] = archetype["traits"]!.DeepClone();
        crew["traits_hidden"] = archetype["traits_hidden"]?.DeepClone() ?? new JsonArray();
        // Only the names of the skills; the numbers follow for rarity 1 at level 1, then the
        // highest at rarity 1 and at the greatest rarity.
        crew["skills"] = new JsonArray([.. kind.Skills.Select(skill => skill.Key)]);
        crew["base_skills"] = CrewSkills.At(world, archetype, rarity: 1, level: 1);
        crew["max_skills"] = CrewSkills.Highest(world, archetype, rarity: 1);
        crew["max_fully_fused_skills"] = CrewSkills.Highest(world, archetype, kind.MaxRarity);
        crew["ship_action"] = CrewActions.Of(world, archetype, crewId: 0).Json;
        crew["antimatter_bonus"] = kind.Antimatter;
        return crew;
    }

    private static JsonObject Texts(JsonObject archetype) => new()
    {
        ["symbol"] = archetype.Text("symbol"),
        ["name"] = archetype.Text("name"),
        ["short_name"] = archetype.Text("short_name"),
        ["flavor"] = archetype.Text("flavor"),
        ["icon"] = Records.Picture($"crew/{archetype.Text("symbol")}"),
        ["portrait"] = Records.Picture($"crew/{archetype.Text("symbol")}"),
        ["full_body"] = Records.Picture($"crew_full_body/{archetype.Text("symbol")}"),
        ["max_rarity"] = archetype.Int("max_rarity"),
    };
}
