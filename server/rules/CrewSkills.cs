using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// What crew members can do. Experience and fusion bring the larger part of it, and each piece of equipment adds what it says;
/// those of earlier ranks stay. Who has had everything reaches the values of the archetype.
/// </summary>
internal static class CrewSkills
{
    public static readonly string[] All = ["command_skill", "diplomacy_skill", "engineering_skill", "security_skill", "medicine_skill", "science_skill"];

    /// <summary>Whether a crew member or an archetype has a trait, shown or hidden.</summary>
    public static bool HasTrait(JsonObject crew, string trait) => crew["traits"].Texts().Contains(trait) || crew["traits_hidden"].Texts().Contains(trait);

    /// <summary>Without equipment beyond that of the earlier ranks.</summary>
    public static JsonObject At(World world, JsonObject archetype, int rarity, int level) =>
        Of(world, archetype, rarity, level, Equipment.RankAt(level) * Equipment.SlotCount);

    /// <summary>With all equipment that there is.</summary>
    public static JsonObject Highest(World world, JsonObject archetype, int rarity) =>
        Of(world, archetype, rarity, CrewRecord.HighestLevel, Equipment.MaxPieces);

    /// <summary>Writes what follows from the level, the stars and the equipment of a crew member.</summary>
    public static void Update(Call call, CrewRecord member)
    {
        var skills = For(call.World, member);
        member.Skills = Buffs.OnSkills(call.Character, skills);
        member.BaseSkills = skills;
        member.ShipBonus = ShipBonuses.Of(call.World, member);
    }

    public static JsonObject For(World world, CrewRecord member)
    {
        var skills = Of(world, member.Archetype(world), member.Rarity, member.Level, member.EquipmentRank * Equipment.SlotCount);
        var worn = member.Equipment.Select(piece => Equipment.BonusOf(world, ItemKind.Find(world, (int)piece![1]!)!));
        foreach (var (skill, bonus) in worn.Concat(member.Kept?.AsObject().Select(kept => (kept.Key, (int)kept.Value!)) ?? []))
        {
            if (skills[skill] is { } value)
                Ability.Grow(value, core => core + bonus);
        }
        Relikits.Add(world, member, skills);
        return skills;
    }

    private static JsonObject Of(World world, JsonObject archetype, int rarity, int level, int pieces)
    {
        var kind = new CrewRecord(archetype);
        var share = (0.1 + 0.9 * level / CrewRecord.HighestLevel) * (1 - 0.12 * (kind.MaxRarity - rarity));
        var (all, worn) = (Equipment.Bonuses(world, archetype, Equipment.MaxPieces), Equipment.Bonuses(world, archetype, pieces));
        return new JsonObject(kind.Abilities.Select(ability =>
        {
            var (skill, highest) = ability;
            var core = Part(highest.Core - all[skill]) + Equipment.MadeUpFor(archetype, skill, level) + worn[skill];
            return KeyValuePair.Create(skill, (JsonNode?)new Ability(core, Part(highest.Min), Part(highest.Max)).ToJson());
        }));

        int Part(int whole) => (int)Math.Ceiling(whole * share);
    }
}
