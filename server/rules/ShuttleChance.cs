using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How likely it is that a shuttle comes back with something. The client shows the same number.</summary>
internal static class ShuttleChance
{
    public static double Of(Call call, JsonObject adventure, JsonObject shuttle, List<JsonObject> crew, JsonObject? boost)
    {
        var config = call.World["config"]["shuttle_adventures"]!;
        var favoured = ShuttleEvents.MissionOf(call, adventure)?["crew_bonuses"];
        var skill = shuttle["slots"].Objects().Zip(crew).Sum(seat => Worth(call.World, seat.First, seat.Second, boost, config.Number("secondary_skill_percentage"))
            * favoured.Number(seat.Second.Text("symbol"), 1));
        var challenge = Math.Max(1, adventure.Int("challenge_rating") * crew.Count + boost.Int("cr_modifier", 0));
        return 1 / (1 + Math.Exp(-config.Number("sigmoid_steepness") * (skill / challenge - config.Number("sigmoid_midpoint"))));
    }

    public static bool Suits(JsonObject slot, JsonObject member) =>
        member.Int("level") >= slot.Int("level") && (slot.Text("required_trait", "") is not { Length: > 0 } trait || CrewSkills.HasTrait(member, trait));

    /// <summary>By how much something raises a skill. Items name what they raise by numbers, whose meaning the settings tell.</summary>
    public static int Bonus(World world, JsonObject? boost, string skill) => boost?["bonuses"]?.AsObject()
        .Where(bonus => world["config"]["stats_config"]!["stat_desc_by_id"]![bonus.Key]!.Text("skill") == skill)
        .Sum(bonus => (int)bonus.Value!) ?? 0;

    // The best group of skills counts, and in it the best skill whole.
    private static double Worth(World world, JsonObject slot, JsonObject member, JsonObject? boost, double others)
    {
        var best = slot["skills"]!.AsArray().Max(group =>
        {
            var names = ((string)group!).Split(',');
            var values = names.Select(name => (double)member["skills"]![name].Int("core", 0)).OrderDescending().ToList();
            return values[0] + values.Skip(1).Sum() * others + names.Sum(name => Bonus(world, boost, name));
        });
        return best + slot["trait_bonuses"]!.AsObject().Where(bonus => CrewSkills.HasTrait(member, bonus.Key)).Sum(bonus => (int)bonus.Value!);
    }
}
