using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What the equipment of a crew member does for the ship, as long as the station asks for a skill that its wearer has.</summary>
internal static class ShipBonuses
{
    public static JsonObject Of(World world, CrewRecord member)
    {
        var bonuses = new JsonObject { ["accuracy"] = 0, ["evasion"] = 0, ["crit_chance"] = 0, ["crit_bonus"] = 0 };
        var worn = member.Equipment.Select(piece => (int)piece![0]!).ToHashSet();
        foreach (var (place, slot) in member.Slots.Index())
        {
            // Each rank before had the same four.
            var pieces = member.EquipmentRank + (worn.Contains(place) ? 1 : 0);
            var (skill, _) = Equipment.BonusOf(world, ItemKind.Find(world, slot.Item)!);
            var (stat, bonus) = world["battles"]["equipment"]![skill]!.AsObject().Single();
            bonuses[stat] = bonuses.Int(stat) + pieces * (int)bonus!;
        }
        return bonuses;
    }
}
