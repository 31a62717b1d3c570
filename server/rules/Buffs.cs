using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The buffs of the player's whole crew, by their source and all together, and what they do for the crew and the ships.</summary>
internal static class Buffs
{
    public const string OfCollections = "crew_collection_buffs";

    private const string OfBridges = "captains_bridge_buffs";
    private const string Together = "all_buffs";

    private static readonly string[] _sources = [OfCollections, "starbase_buffs", OfBridges];
    private static readonly string[] _ofShips = ["hull", "shields", "attack", "accuracy", "evasion"];

    /// <summary>Answers with all buffs as they are.</summary>
    public static void Show(Call call)
    {
        foreach (var list in _sources.Append(Together))
            call.Show(call.Character, list, call.Character[list] ?? new JsonArray());
    }

    /// <summary>Sets the buffs by the levels that the bridges have reached, and with them what the crew and the ships can do.</summary>
    public static void Update(Call call)
    {
        call.Set(call.Character, OfBridges, BuffRecord.List(Bridges.Effects(call.Player, call.World)));
        call.Set(call.Character, Together, FromAll(call.Character));
        foreach (var member in call.Crew)
        {
            if (OnSkills(call.Character, member.BaseSkills) is var skills && !JsonNode.DeepEquals(skills, member.Skills))
                member.Skills = skills;
        }
        foreach (var ship in call.Ships)
        {
            foreach (var (stat, value) in StrengthsOf(call.World, call.Character, ship).Where(strength => strength.Value != ship[strength.Stat]))
                ship[stat] = value;
        }
    }

    public static void Fill(PlayerState player, World world)
    {
        player.Character[OfBridges] = BuffRecord.List(Bridges.Effects(player, world));
        player.Character[Together] = FromAll(player.Character);
        foreach (var member in CrewRecord.Untold(player))
            member.Skills = OnSkills(player.Character, member.BaseSkills);
        FillShips(player, world);
    }

    public static void FillShips(PlayerState player, World world)
    {
        foreach (var ship in ShipRecord.Untold(player))
        {
            foreach (var (stat, value) in StrengthsOf(world, player.Character, ship))
                ship[stat] = value;
        }
    }

    /// <summary>Says how high buffs can rise, by their source and all together.</summary>
    public static void FillLimits(JsonObject character, World world)
    {
        var ofCollections = LimitsOf(Collections.AllBuffs(world));
        var ofBridges = LimitsOf(Bridges.MostEffects(world));
        character["all_buffs_cap_hash"] = Sum(new[] { ofCollections, ofBridges, Starbases.Limits(world) }.SelectMany(limits => limits).Select(limit => (limit.Key, (double)limit.Value!)));
        character["collection_buffs_cap_hash"] = ofCollections;
        character["captains_bridge_buffs_cap_hash"] = ofBridges;
    }

    /// <summary>A value of the game with what the captain's buffs add to it.</summary>
    public static double Apply(JsonObject character, string stat, double value)
    {
        var (increments, share) = (0.0, 1.0);
        foreach (var buff in BuffRecord.All(character[Together]).Where(buff => buff.Stat == stat))
        {
            switch (buff.Operator)
            {
                case BuffOperator.More: increments += buff.Value; break;
                case BuffOperator.Increase: share += buff.Value; break;
                case BuffOperator.Decrease: share -= buff.Value; break;
            }
        }
        return increments + share * value;
    }

    /// <summary>Skills as they are felt in the game.</summary>
    public static JsonObject OnSkills(JsonObject character, JsonObject skills)
    {
        var felt = skills.DeepClone().AsObject();
        foreach (var (skill, value) in felt)
            Ability.Grow(value!, core => (int)Math.Round(Apply(character, $"{skill}_core", core)));
        return felt;
    }

    /// <summary>A ship as the player has it, or would have it: as strong as it enters a battle.</summary>
    public static ShipRecord Ship(Call call, JsonObject archetype, int id, int level)
    {
        var ship = ShipRecord.New(call.World, archetype, id, level);
        foreach (var (stat, value) in StrengthsOf(call.World, call.Character, ship))
            ship[stat] = value;
        return ship;
    }

    private static IEnumerable<(string Stat, int Value)> StrengthsOf(World world, JsonObject character, ShipRecord ship)
    {
        var plain = ShipRecord.New(world, world["ships"].WithId(ship.ArchetypeId)!, ship.Id, ship.Level);
        return _ofShips.Select(stat => (stat, (int)Math.Round(Apply(character, "ship_" + stat, plain[stat]))));
    }

    private static JsonObject LimitsOf(IEnumerable<BuffRecord> buffs) => Sum(buffs.Select(buff => ($"{buff.Stat},{buff.Operator}", buff.Value)));

    private static JsonObject Sum(IEnumerable<(string Buff, double Value)> limits) =>
        new(limits.GroupBy(limit => limit.Buff).Select(same => KeyValuePair.Create(same.Key, (JsonNode?)Math.Round(same.Sum(limit => limit.Value), 4))));

    private static JsonArray FromAll(JsonObject character) => Copy(_sources.SelectMany(source => character[source]?.AsArray() ?? []));

    private static JsonArray Copy(IEnumerable<JsonNode?> buffs) => new([.. buffs.Select(buff => buff!.DeepClone())]);
}
