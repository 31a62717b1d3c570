using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How likely it is that a shuttle comes back with something. The client shows the same number.</summary>
internal static class ShuttleChance
{
    public static double Of(Call call, JsonObject adventure, JsonObject shuttle, List<JsonObject> crew, JsonObject? boost)
    {
        var config = call.World["config"]["shuttle_adventures"]!;
        var favoured = Favoured(call, adventure);
        var skill = shuttle["slots"].Objects().Zip(crew).Sum(seat => Worth(call.World, seat.First, seat.Second, boost, (double)config["secondary_skill_percentage"]!)
            * (favoured?[seat.Second.Text("symbol")]?.GetValue<double>() ?? 1));
        var challenge = Math.Max(1, adventure.Int("challenge_rating") * crew.Count + (boost?["cr_modifier"]?.GetValue<int>() ?? 0));
        return 1 / (1 + Math.Exp(-(double)config["sigmoid_steepness"]! * (skill / challenge - (double)config["sigmoid_midpoint"]!)));
    }

    public static bool Suits(JsonObject slot, JsonObject member) =>
        member.Int("level") >= slot.Int("level") && (slot["required_trait"]?.GetValue<string>() is not { Length: > 0 } trait || HasTrait(member, trait));

    // The best group of skills counts, and in it the best skill whole.
    private static double Worth(World world, JsonObject slot, JsonObject member, JsonObject? boost, double others)
    {
        var best = slot["skills"]!.AsArray().Max(group =>
        {
            var names = group!.GetValue<string>().Split(',');
            var values = names.Select(name => (double)(member["skills"]?[name]?["core"]?.GetValue<int>() ?? 0)).OrderDescending().ToList();
            return values[0] + values.Skip(1).Sum() * others + names.Sum(name => Bonus(world, boost, name));
        });
        return best + slot["trait_bonuses"]!.AsObject().Where(bonus => HasTrait(member, bonus.Key)).Sum(bonus => bonus.Value!.GetValue<int>());
    }

    // Items name what they raise by numbers, whose meaning the settings tell.
    private static int Bonus(World world, JsonObject? boost, string skill) => boost?["bonuses"]?.AsObject()
        .Where(bonus => world["config"]["stats_config"]!["stat_desc_by_id"]![bonus.Key]!.AsObject().Text("skill") == skill)
        .Sum(bonus => bonus.Value!.GetValue<int>()) ?? 0;

    private static bool HasTrait(JsonObject member, string trait) =>
        new[] { "traits", "traits_hidden" }.Any(list => member[list]?.AsArray().Any(own => own!.GetValue<string>() == trait) == true);

    private static JsonObject? Favoured(Call call, JsonObject adventure)
    {
        if (adventure.Int("token_archetype_id") != 0)
            return null;
        var token = call.Character["factions"].WithId(adventure.Int("faction_id"))?["shuttle_token_id"]?.GetValue<int>();
        return call.Character["events"].Objects().SelectMany(e => e["content"] is JsonObject content ? content["shuttles"].Objects() : [])
            .FirstOrDefault(mission => mission["token"]?.GetValue<int>() == token)?["crew_bonuses"]?.AsObject();
    }
}
