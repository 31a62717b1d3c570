using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A season of a captain's, with what its tiers bring.</summary>
internal sealed class SeasonRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string List = "seasons";

    /// <summary>One that no player has yet.</summary>
    public SeasonRecord(int id, string title, string description, DateTimeOffset end) : this(new JsonObject
    {
        ["id"] = id,
        ["title"] = title,
        ["description"] = description,
        ["start_at"] = null,
        ["end_at"] = Moment.CountDown(end),
    })
    {
    }

    public DateTimeOffset End { get => MomentOf("end_at")!.Value; set => Set("end_at", Moment.CountDown(value)); }

    /// <summary>Those who come with it, as the world knows them.</summary>
    public IEnumerable<JsonObject> Crew
    {
        set => Set("exclusive_crew", new JsonArray([.. value.Select(member => new JsonObject
        {
            ["name"] = member.Text("name"),
            ["max_rarity"] = member.Int("max_rarity"),
            ["full_body"] = Records.Picture($"crew_full_body/{member.Text("symbol")}"),
            ["archetype_id"] = member.Int("id"),
        })]));
    }

    public int Points { get => Json.Int("points"); set => Set("points", value); }

    public IEnumerable<SeasonTierRecord> Tiers
    {
        get => Json["tiers"].Objects().Select(tier => new SeasonTierRecord(tier));
        set => Set("tiers", new JsonArray([.. value.Select(tier => tier.Json)]));
    }

    /// <summary>Those that the captain's points have reached.</summary>
    public IEnumerable<SeasonTierRecord> Reached => Tiers.TakeWhile(tier => tier.Points <= Points);

    /// <summary>Where the right to a paid track is sold, and what it is called.</summary>
    public (string Store, string Right) Sale
    {
        set
        {
            Set("premium_tier_offer_store_symbol", value.Store);
            Set("premium_tier_entitlement_symbol", value.Right);
        }
    }

    /// <summary>Whether the captain has looked at it, and at how it ended.</summary>
    public bool IsAcknowledged { get => Json.Is("acknowledged"); set => Set("acknowledged", value); }
    public bool IsConcluded { get => Json.Is("concluded"); set => Set("concluded", value); }

    /// <summary>What it costs to reach a tier at once, and how many points that is.</summary>
    public int TierPrice { get => Json.Int("tier_glimmerite_cost"); set => Set("tier_glimmerite_cost", value); }
    public int PointsPerTier { get => Json.Int("points_per_tier"); set => Set("points_per_tier", value); }

    public static bool HasAny(PlayerState player) => player.Character.ContainsKey(List);

    /// <summary>The latest last.</summary>
    public static IReadOnlyList<SeasonRecord> Of(PlayerState player, Call? call = null) => [.. player.Character[List].Objects().Select(season => new SeasonRecord(season, call))];

    /// <summary>Gives them to somebody who signs in only after this.</summary>
    public static void Fill(PlayerState player, params IEnumerable<SeasonRecord> seasons) => player.Character[List] = new JsonArray([.. seasons.Select(season => season.Json)]);

    public static void Add(Call call, SeasonRecord season) => call.Add(call.Character[List]!.AsArray(), season);

    /// <summary>Opens the list of a captain who has come to his first one.</summary>
    public static void Begin(Call call)
    {
        if (!HasAny(call.Player))
            call.Set(call.Character, List, new JsonArray());
    }

    /// <summary>The points up to which the captain has claimed what a track brings.</summary>
    public int ClaimedOn(SeasonTrack track) => Json.Int(track.Claimed, 0);
    public void SetClaimed(SeasonTrack track, int points) => Set(track.Claimed, points);

    /// <summary>What the right to a paid track of this season is about.</summary>
    public string RightTo(string track) => $"{track}_{Id}";

    public void NameRightTo(string track) => Set($"{track}_tier_entitlement_specialization", RightTo(track));

    /// <summary>Answers how far the captain is.</summary>
    public void Repeat() => Call.Repeat(Json, ["end_at", "points", .. SeasonTrack.All.Select(track => track.Claimed), "acknowledged", "concluded"]);
    public void RepeatPoints() => Call.Repeat(Json, "points");
}

/// <summary>What so many points of a season bring, on each of its tracks.</summary>
internal sealed class SeasonTierRecord(JsonObject json) : WireRecord(json, call: null)
{
    public SeasonTierRecord(int points) : this(new JsonObject { ["points"] = points })
    {
    }

    public int Points => Json.Int("points");

    public IEnumerable<JsonObject> RewardsOn(SeasonTrack track) => Json[track.Rewards].Objects();
    public void SetRewards(SeasonTrack track, params IEnumerable<JsonObject> rewards) => Set(track.Rewards, new JsonArray([.. rewards]));
}

/// <summary>A row of rewards that a season's tiers bring.</summary>
/// <param name="Rewards">The key under which tiers have them, and the world's data what they are.</param>
/// <param name="Claimed">That of the points up to which they have been claimed.</param>
/// <param name="Name">Of a paid one.</param>
internal sealed record SeasonTrack(string Rewards, string Claimed, string? Name)
{
    public const string Premium = "premium", Supremium = "supremium";

    public static readonly SeasonTrack Free = new("rewards", "redeemed_points", null);

    public static readonly IReadOnlyList<SeasonTrack> All =
    [
        Free,
        new("premium_rewards", "redeemed_premium", Premium),
        new("supremium_rewards", "redeemed_supremium", Supremium),
    ];
}
