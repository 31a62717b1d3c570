using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The equipment of crew members: four items for each rank, which suit their skills.</summary>
internal static class Equipment
{
    public const int SlotCount = 4;
    public const int MaxRank = 9;
    public const int MaxPieces = (MaxRank + 1) * SlotCount;

    private const int LevelsPerRank = 10;

    private static readonly int[] _levels = [1, 4, 7, 10];

    /// <summary>The rank that a crew member has when it has worn all that the levels before offered.</summary>
    public static int RankAt(int level) => (level - 1) / LevelsPerRank;

    public static JsonArray Slots(World world, JsonObject archetype, int rank) => new([.. _levels.Select((level, slot) => new JsonObject
    {
        ["level"] = rank * LevelsPerRank + level,
        ["archetype"] = For(world, archetype, slot).Int("id"),
    })]);

    /// <summary>Something in every slot.</summary>
    public static JsonArray All(JsonArray slots) => new([.. slots.Objects().Select((slot, place) => new JsonArray(place, slot.Int("archetype")))]);

    public static bool IsFull(JsonObject member) => member["equipment"]!.AsArray().Count == SlotCount;

    /// <summary>Changes what a crew member wears. Clients keep what is in a slot until they hear of that slot.</summary>
    public static void Wear(Call call, JsonObject member, JsonArray pieces)
    {
        call.Set(member, "equipment", pieces);
        call.Show(member, "equipment", new JsonArray([.. Enumerable.Range(0, SlotCount)
            .Select(slot => new JsonArray(slot, pieces.FirstOrDefault(piece => (int)piece![0]! == slot)?[1]!.DeepClone() ?? 0))]));
    }

    /// <summary>Opens the slots of the next rank. What was worn in the others stays with the crew member.</summary>
    public static void RankUp(Call call, JsonObject member)
    {
        var rank = member.Int("equipment_rank") + 1;
        call.Set(member, "equipment_rank", rank);
        call.Set(member, "equipment_slots", Slots(call.World, call.World["crew"].WithId(member.Int("archetype_id"))!, rank));
        Wear(call, member, []);
    }

    public static bool HasRanksLeft(JsonObject member) => member.Int("equipment_rank") < member.Int("max_equipment_rank");

    /// <summary>The skill that an item raises, and by how much.</summary>
    public static (string Skill, int Bonus) BonusOf(World world, JsonObject item)
    {
        var (stat, value) = item["bonuses"]!.AsObject().First();
        return (world["config"]["stats_config"]!["stat_desc_by_id"]![stat]!.Text("skill"), (int)value!);
    }

    /// <summary>What the first pieces of a crew member's life add up to, by skill.</summary>
    public static Dictionary<string, int> Bonuses(World world, JsonObject archetype, int pieces)
    {
        var bonuses = archetype["skills"]!.AsObject().ToDictionary(skill => skill.Key, _ => 0);
        for (var slot = 0; slot < SlotCount; slot++)
        {
            var (skill, bonus) = BonusOf(world, For(world, archetype, slot));
            // Each rank has the same four.
            bonuses[skill] += bonus * ((pieces + SlotCount - 1 - slot) / SlotCount);
        }
        return bonuses;
    }

    private static JsonObject For(World world, JsonObject archetype, int slot)
    {
        var skills = archetype["skills"]!.AsObject();
        var skill = skills.ElementAt(slot % skills.Count).Key;
        return world["items"].Objects().First(item => item.Text("type") == "Equipment" && BonusOf(world, item).Skill == skill);
    }
}
