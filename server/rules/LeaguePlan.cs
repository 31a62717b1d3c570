using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A league of the arena, as world/pvp.json has it.</summary>
internal sealed class LeaguePlan(JsonObject json)
{
    public JsonObject Json => json;
    public int Id => json.Int("id");
    public string Symbol => json.Text("symbol");

    /// <summary>The level of the captains who fight there at least.</summary>
    public int FirstLevel => json.Int("from_level");

    /// <summary>For how many months it is known what ranks win.</summary>
    public int Months => json.Int("months");

    public static IEnumerable<LeaguePlan> All(World world) => world["pvp"]["leagues"].Objects().Select(league => new LeaguePlan(league));

    public static LeaguePlan Of(World world, int division) => new(world["pvp"]["leagues"].WithId(division)!);

    /// <summary>What the best win in a month, counted from any: the share of all who get there, in percent, and their rewards.</summary>
    public IEnumerable<(int Percentage, JsonNode Rewards)> PrizesOf(int month)
    {
        var seasons = json["prizes"]!.AsArray();
        return seasons[month % seasons.Count].Objects().Select(tier => (tier.Int("percentage"), tier["rewards"]!));
    }
}
