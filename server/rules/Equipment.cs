using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The equipment of crew members: four items for each rank, which suit their skills. Every second rank brings better ones.</summary>
internal static class Equipment
{
    public const int SlotCount = 4;
    public const int MaxRank = 9;
    public const int MaxPieces = (MaxRank + 1) * SlotCount;

    private const int LevelsPerRank = 10, RanksPerGrade = 2;

    // Every rank asked for the same items once, which raised a skill as much as those of the middle grade do.
    private const int MiddleGrade = 3;
    // Hardly anybody wears all that the level allows.
    private const double UsuallyWorn = 0.75;

    private const string HasGrades = "equipment_grades";

    private static readonly int[] _levels = [1, 4, 7, 10];

    // The items of the world by the skill that they raise and their grade, which is their rarity.
    private static readonly ConditionalWeakTable<JsonNode, Dictionary<(string Skill, int Grade), (int Id, int Bonus)>> _known = [];

    /// <summary>The rank that a crew member has when it has worn all that the levels before offered.</summary>
    public static int RankAt(int level) => (level - 1) / LevelsPerRank;

    public static JsonArray Slots(World world, JsonObject archetype, int rank) =>
        new([.. _levels.Select((level, slot) => new EquipmentSlotRecord(rank * LevelsPerRank + level, For(world, SkillOf(archetype, slot), GradeAt(rank)).Id).Json)]);

    /// <summary>Something in every slot.</summary>
    public static JsonArray All(CrewRecord member) => new([.. member.Slots.Select((slot, place) => new JsonArray(place, slot.Item))]);

    public static bool IsFull(JsonObject member) => new CrewRecord(member).Equipment.Count == SlotCount;

    /// <summary>Changes what a crew member wears. Clients keep what is in a slot until they hear of that slot.</summary>
    public static void Wear(CrewRecord member, JsonArray pieces)
    {
        member.Equipment = pieces;
        member.ShowEquipment(new([.. Enumerable.Range(0, SlotCount)
            .Select(slot => new JsonArray(slot, pieces.FirstOrDefault(piece => (int)piece![0]! == slot)?[1]!.DeepClone() ?? 0))]));
    }

    /// <summary>Opens the slots of the next rank. What was worn in the others stays with the crew member.</summary>
    public static void RankUp(World world, CrewRecord member)
    {
        member.EquipmentRank++;
        member.EquipmentSlots = Slots(world, member.Archetype(world), member.EquipmentRank);
        Wear(member, []);
    }

    public static bool HasRanksLeft(CrewRecord member) => member.EquipmentRank < member.MaxEquipmentRank;

    /// <summary>The skill that an item raises, and by how much.</summary>
    public static (string Skill, int Bonus) BonusOf(World world, JsonObject item)
    {
        var (stat, value) = new ItemKind(item).Bonuses!.First();
        return (SkillStat.Find(world, stat).Skill, (int)value!);
    }

    /// <summary>What the first pieces of a crew member's life add up to, by skill.</summary>
    public static Dictionary<string, int> Bonuses(World world, JsonObject archetype, int pieces)
    {
        var bonuses = new CrewRecord(archetype).Skills.ToDictionary(skill => skill.Key, _ => 0);
        for (var piece = 0; piece < pieces; piece++)
        {
            var skill = SkillOf(archetype, piece % SlotCount);
            bonuses[skill] += For(world, skill, GradeAt(piece / SlotCount)).Bonus;
        }
        return bonuses;
    }

    /// <summary>
    /// What experience is worth more in the midst of a crew member's life, so that strength grows evenly: each grade raises a skill by one more
    /// than the last, so what was worn until then falls behind the middle one by so much.
    /// </summary>
    public static int MadeUpFor(JsonObject archetype, string skill, int level)
    {
        var ranks = (double)level / LevelsPerRank;
        return (int)(Enumerable.Range(0, SlotCount).Count(slot => SkillOf(archetype, slot) == skill) * ranks * (MaxRank + 1 - ranks) / (2 * RanksPerGrade) * UsuallyWorn);
    }

    /// <summary>A new player's crew has had no other equipment than there is now.</summary>
    /// <summary>Has a crew from before there were grades keep what all its equipment was worth, and go on with what its ranks ask for now.</summary>
    public static void Renew(World world, PlayerState player)
    {
        if (player.Hidden.ContainsKey(HasGrades))
            return;
        foreach (var member in CrewRecord.Untold(player))
        {
            var (archetype, rank) = (member.Archetype(world), member.EquipmentRank);
            var worn = member.Equipment.ToDictionary(piece => (int)piece![0]!, piece => (int)piece![1]!);
            var kept = Bonuses(world, archetype, rank * SlotCount).ToDictionary(skill => skill.Key, skill => -skill.Value - MadeUpFor(archetype, skill.Key, member.Level));
            foreach (var slot in Enumerable.Repeat(Enumerable.Range(0, SlotCount), rank).SelectMany(slots => slots).Concat(worn.Keys))
                kept[SkillOf(archetype, slot)] += For(world, SkillOf(archetype, slot), MiddleGrade).Bonus;
            foreach (var (skill, bonus) in worn.Values.Select(piece => BonusOf(world, ItemKind.Find(world, piece)!)))
                kept[skill] -= bonus;
            member.Kept = new JsonObject(kept.Where(skill => skill.Value > 0).Select(skill => KeyValuePair.Create(skill.Key, (JsonNode?)skill.Value)));
            member.EquipmentSlots = Slots(world, archetype, rank);
            foreach (var (slot, piece) in worn)
                member.Slots.ElementAt(slot).Item = piece;
        }
        player.Hidden[HasGrades] = true;
    }

    private static int GradeAt(int rank) => 1 + rank / RanksPerGrade;

    private static string SkillOf(JsonObject archetype, int slot)
    {
        var skills = new CrewRecord(archetype).Skills;
        return skills.GetAt(slot % skills.Count).Key;
    }

    private static (int Id, int Bonus) For(World world, string skill, int grade) => _known.GetValue(world["items"], _ =>
        ItemKind.All(world).Where(item => item.Type == ItemType.Equipment).ToDictionary(item => (BonusOf(world, item).Skill, item.Rarity), item => (item.Id, BonusOf(world, item).Bonus)))[(skill, grade)];
}
