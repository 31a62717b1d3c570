using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A level at which a quest can be played, with the player's stars.</summary>
internal sealed class MasteryRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public const int MostStars = 3;

    public bool IsLocked { get => Json.Is("locked"); set => Set("locked", value); }
    public int EnergyCost => Json.Int("energy_cost");
    public JsonNode? Rewards => Json["rewards"];

    /// <summary>How often it was won, up to as often as it takes for all stars.</summary>
    public int Wins { get => Json["progress"].Int("goal_progress", 0); set => Progress = ProgressOf(value, Goals); }
    public int Goals => Json["progress"].Int("goals", 0);

    /// <summary>The same as clients count it.</summary>
    public JsonObject Progress { get => Json["progress"]!.AsObject(); private set => Set("progress", value); }

    public int Stars => MostStars * Wins / Math.Max(1, Goals);
    public bool IsMastered => Goals > 0 && Wins >= Goals;

    /// <summary>What critical successes can win here.</summary>
    public IEnumerable<JackpotRecord> Jackpots => Json["jackpots"].Objects().Select(jackpot => new JackpotRecord(jackpot, Owner));

    public void ForgetOpponent() => Json.Remove("opponent");

    /// <summary>The same level with other rewards.</summary>
    public JsonObject WithRewards(JsonNode? rewards)
    {
        var level = Json.DeepClone().AsObject();
        level["rewards"] = rewards?.DeepClone();
        return level;
    }

    public static JsonObject ProgressOf(int done, int goals) => new() { ["goal_progress"] = done, ["goals"] = goals };
}

/// <summary>What a critical success at a challenge wins once. Its id is that of the challenge.</summary>
internal sealed class JackpotRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public bool IsClaimed { get => Json.Is("claimed"); set => Set("claimed", value); }
    public bool CanBeReclaimed => Json.Is("can_reclaim");
}
