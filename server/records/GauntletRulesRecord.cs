using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What counts in a gauntlet, what it brings, and the captain's five who stand in it.</summary>
internal sealed class GauntletRulesRecord : WireRecord
{
    public GauntletRulesRecord(JsonObject json) : base(json, call: null) => IsUntold = true;

    /// <summary>The skill that counts more often than the others.</summary>
    public string FeaturedSkill => Json.Text("featured_skill");

    /// <summary>The two that count now.</summary>
    public (string First, string Second) Skills
    {
        get => (Json.Text("primary_skill"), Json.Text("secondary_skill"));
        set
        {
            Set("primary_skill", value.First);
            Set("secondary_skill", value.Second);
        }
    }

    /// <summary>With each of these traits somebody has a higher chance of a critical roll, by so many percent.</summary>
    public IEnumerable<string> Traits => Json["traits"].Texts();
    public int ChancePerTrait => Json.Int("crit_chance_per_trait");

    public IReadOnlyList<ContestantRecord> Team
    {
        get => [.. Json["selected_crew"].Objects().Select(member => new ContestantRecord(member))];
        set => Set("selected_crew", new JsonArray([.. value.Select(member => member.Json)]));
    }

    public static GauntletRulesRecord Of(JsonObject day, JsonNode rules) => new(new JsonObject
    {
        ["featured_skill"] = day.Text("featured_skill"),
        ["primary_skill"] = day.Text("featured_skill"),
        ["secondary_skill"] = day.Text("featured_skill") == "command_skill" ? "diplomacy_skill" : "command_skill",
        ["selected_crew"] = null,
        ["traits"] = day["traits"]!.DeepClone(),
        ["ranked_rewards"] = rules["ranked_rewards"]!.DeepClone(),
        ["contest_rewards"] = rules["contest_rewards"]!.DeepClone(),
        ["crit_chance_per_trait"] = rules.Int("crit_chance_per_trait"),
    });

    /// <summary>What a place in the ranking wins; null for one that wins nothing.</summary>
    public GauntletPrizeRecord? PrizeOf(int rank) =>
        Json["ranked_rewards"].Objects().Where(each => each.Int("first") <= rank && rank <= each.Int("last")).Select(each => new GauntletPrizeRecord(each)).FirstOrDefault();

    /// <summary>The rarity of the box for so many wins in a row.</summary>
    public int BoxFor(int wins) => Json["contest_rewards"].Objects().Where(prize => IsFor(prize, wins)).Select(prize => new GauntletPrizeRecord(prize).Rarity).DefaultIfEmpty(1).Max();

    /// <summary>Some boxes come at one number of wins, others again and again after it.</summary>
    private static bool IsFor(JsonObject prize, int wins) => wins - prize.Int("streak_required") is var more
        && (prize.Int("win_interval") is > 0 and var interval ? more > 0 && more % interval == 0 : more == 0);
}

/// <summary>Boxes that are won in a gauntlet.</summary>
internal sealed class GauntletPrizeRecord(JsonObject json) : WireRecord(json, call: null)
{
    public int Rarity => Json.Int("loot_box_rarity");
    public int Quantity => Json.Int("quantity");
}
