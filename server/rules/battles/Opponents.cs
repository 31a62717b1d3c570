using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Whom quests' battles are fought against. They grow with the captain.</summary>
internal static class Opponents
{
    // A wreck isn't spared.
    private const double Least = 0.3;

    private const string Behavior = "behavior", Pace = "attacks_per_second", Hurry = "attacks_against_better_ships";

    private static readonly string[] _enduring = ["shields", "hull"];

    /// <summary>The levels of a battle quest as the player has them, with those whom the player would meet.</summary>
    public static IEnumerable<MasteryRecord> Levels(Call call, QuestRecord entry) => [.. entry.Levels.Select((own, mastery) =>
    {
        var level = own.Copy();
        level.Opponent = At(call.World, call.Player.Level, call.CurrentShip, Known(call.World, entry, mastery), mastery);
        return level;
    })];

    /// <summary>As the world has them, for any captain.</summary>
    public static JsonObject Known(World world, QuestRecord entry, int mastery) => QuestRecord.Listed(world, entry.Id)!.Level(mastery).Opponent;

    /// <summary>
    /// The opponent as the captain meets them. The world has them as equals of a certain ship. They grow with the captain's own one, so that
    /// how one fights decides, and with his level. All difficulties grow alike: who is stronger in the world's data is so for every captain.
    /// </summary>
    public static JsonObject At(World world, int level, ShipRecord ship, JsonObject opponent, int mastery)
    {
        var (rules, grown) = (world["battles"], opponent.DeepClone().AsObject());
        var equal = new ShipRecord(world.Find("ships", rules.Text("equal_of"))!);
        var (ofLevel, fit) = (1 + (level - 1) * rules.Number("growth_per_captain_level"), rules.Number("fit"));
        // Each station more makes a crew that much stronger.
        Grow("attack", ship.Endurance / equal.Endurance * Math.Pow(rules.Number("worth_of_station"), ship.Stations.Count - rules.Int("stations")));
        Grow("accuracy", (double)ship.Evasion / equal.Evasion);
        Grow("evasion", (double)ship.Accuracy / equal.Accuracy);
        foreach (var stat in (string[])[.. _enduring, "shield_regen"])
            Grow(stat, ship.Firepower / equal.Firepower);
        // How they are commanded is their own affair.
        grown.Remove(Behavior);
        // Who was met with the first ship would be beaten by a better one alone, without a hand on its cards.
        if (ship.Rarity > equal.Rarity && opponent[Hurry] is { } hurry)
            grown[Pace] = hurry.DeepClone();
        grown.Remove(Hurry);
        grown["crit_chance"] = (int)(opponent.Int("crit_chance") * ofLevel);

        var lasts = (grown.Int("shields") + grown.Int("hull")) * (double)grown.Int("evasion") / ship.Attack / ship.Accuracy;
        foreach (var stat in _enduring)
            grown[stat] = (int)(grown.Int(stat) * Math.Max(1, (int)rules["endurance"]![mastery]! / lasts));
        return grown;

        void Grow(string stat, double ofShip) =>
            grown[stat] = (int)(opponent.Int(stat) * Math.Pow(Math.Max(Least, ofShip), fit) * Math.Pow(ofLevel, 1 - fit));
    }

    /// <summary>How the opponent is commanded: at first without much thought, unless their ways need some.</summary>
    public static string BehaviorOf(JsonObject opponent, int mastery) => opponent.Text(Behavior, mastery == 0 ? BattleBehavior.Basic : BattleBehavior.WithCombos);
}
