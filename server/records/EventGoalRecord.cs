using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What all captains gather points for in a phase, together or for a faction.</summary>
internal sealed class EventGoalRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    /// <summary>The faction of a goal that is everybody's.</summary>
    public const int Everybody = -1;

    public EventGoalRecord(int id) : this(new JsonObject { ["id"] = id }) => IsUntold = true;

    public int FactionId { get => Json.Int("faction_id"); set => Set("faction_id", value); }
    public string Flavor { set => Set("flavor", value); }

    /// <summary>Everybody's points, and the player's part in them.</summary>
    public int Points { get => Json.Int("victory_points"); set => Set("victory_points", value); }
    public int OwnPoints { get => Json.Int("own_points", 0); set => Set("own_points", value); }

    public IReadOnlyList<StepRecord> Steps { get => StepRecord.All(Json["rewards"]); set => Set("rewards", StepRecord.List(value)); }
    public int ClaimedPoints { get => Json.Int("claimed_reward_points", 0); set => Set("claimed_reward_points", value); }

    /// <summary>How the faction thanks everybody when it wins.</summary>
    public JsonObject? Thanks { get => Json["winner_rewards"] as JsonObject; set => Set("winner_rewards", value); }

    public bool IsHelpedFor(int faction) => FactionId == Everybody || FactionId == faction;
}
