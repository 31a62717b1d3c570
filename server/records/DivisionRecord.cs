using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A league of the arena, and how the player stands there.</summary>
internal sealed class DivisionRecord(JsonObject json, Call? call = null) : LimitedBattlesRecord(json, call)
{
    private const string List = "pvp_divisions", Prizes = "reward_tiers_by_month";

    // What only the server knows of a league.
    private static readonly string[] _rules = ["symbol", "from_level", "months", "prizes"];

    /// <summary>One as a player gets it, who may have fought there before.</summary>
    /// <param name="rules">The league as the world's data has it.</param>
    public DivisionRecord(JsonObject rules, DivisionRecord? before) : this(new JsonObject(rules.Where(field => !_rules.Contains(field.Key)).Select(field => KeyValuePair.Create(field.Key, field.Value?.DeepClone()))))
    {
        Set(Chosen, before?.Json[Chosen]?.DeepClone());
        Rank = before?.Rank ?? 0;
    }

    public string Name => Json.Text("name");

    /// <summary>The player's place; 0 without one.</summary>
    public int Rank { get => Json.Int("rank", 0); set => Set("rank", value); }

    /// <summary>How many fight there.</summary>
    public int Total { set => Set("total", value); }

    /// <summary>What ranks win in this month and those that are known already: the share of all who get there, in percent, and their rewards.</summary>
    public void SetPrizes(IEnumerable<IEnumerable<(int Percentage, IEnumerable<JsonObject> Rewards)>> months) => Set(Prizes, Describe(months));

    /// <summary>Answers with the same.</summary>
    public void ShowPrizes(IEnumerable<IEnumerable<(int Percentage, IEnumerable<JsonObject> Rewards)>> months) => Call.Show(Json, Prizes, Describe(months));

    public static IEnumerable<DivisionRecord> Of(PlayerState player, Call? call = null) => player.Character[List].Objects().Select(division => new DivisionRecord(division, call) { IsUntold = call is null });

    public static void Give(PlayerState player, IEnumerable<DivisionRecord> divisions) => player.Character[List] = new JsonArray([.. divisions.Select(division => division.Json)]);

    private static JsonArray Describe(IEnumerable<IEnumerable<(int Percentage, IEnumerable<JsonObject> Rewards)>> months) => new([.. months.Select(tiers => new JsonObject
    {
        ["tiers"] = new JsonArray([.. tiers.Select(tier => new JsonObject { ["percentage"] = tier.Percentage, ["rewards"] = new JsonArray([.. tier.Rewards]) })]),
    })]);
}
