using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Somebody in the list of a fleet's members.</summary>
/// <param name="json">A captain as lists show one.</param>
internal sealed class MemberRecord(JsonObject json) : WireRecord(json, call: null)
{
    public string Rank { get => Json.Text("rank"); set => Set("rank", value); }
    public string SquadRank { get => Json.Text("squad_rank"); set => Set("squad_rank", value); }

    /// <summary>0 without one.</summary>
    public int SquadId { get => Json.Int("squad_id"); set => Set("squad_id", value); }

    public JsonNode Avatar { set => Set("crew_avatar", value); }
    public int StarbaseActivity { set => Set("starbase_activity", value); }

    /// <summary>Today's points for the fleet's goals.</summary>
    public int Activity { set => Set("daily_activity", value); }

    /// <summary>The place in the latest event.</summary>
    public int EventRank { set => Set("event_rank", value); }

    public void SetTasks(int done, int goal) => Set("daily_meta_progress", new JsonObject { ["progress"] = done, ["goal"] = goal });
}
