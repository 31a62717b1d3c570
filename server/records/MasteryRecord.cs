using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A level at which a quest can be played, with the player's stars.</summary>
internal sealed class MasteryRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public const int MostStars = 3;

    private const string Enemy = "opponent";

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
    public IEnumerable<JackpotRecord> Jackpots => Json["jackpots"].Objects().Select(jackpot => new JackpotRecord(jackpot, Owner) { IsUntold = IsUntold });

    /// <summary>The ship against which a battle is fought.</summary>
    public JsonObject Opponent { get => Json[Enemy]!.AsObject(); set => Set(Enemy, value); }

    public void ForgetOpponent() => Json.Remove(Enemy);

    /// <summary>The same, to be changed.</summary>
    public MasteryRecord Copy() => new(Json.DeepClone().AsObject());

    /// <summary>The same level with other rewards.</summary>
    public MasteryRecord WithRewards(JsonNode? rewards)
    {
        var level = Copy();
        level.Set("rewards", rewards?.DeepClone());
        return level;
    }

    /// <summary>What a victory has changed, as its end shows it.</summary>
    public static JsonObject Change(JsonNode level, JsonObject before, JsonObject after) => new() { ["level"] = level, ["before"] = before, ["after"] = after };

    public static JsonObject ProgressOf(int done, int goals) => new() { ["goal_progress"] = done, ["goals"] = goals };
}

/// <summary>What a critical success at a challenge wins once. Its id is that of the challenge.</summary>
internal sealed class JackpotRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public bool IsClaimed { get => Json.Is("claimed"); set => Set("claimed", value); }
    public bool CanBeReclaimed => Json.Is("can_reclaim");
}
