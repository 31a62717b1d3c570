using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A dispute between factions that the captain is to settle.</summary>
internal sealed class DisputeRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public const string List = "disputes";

    private const string OwnScore = "leaderboard_score";

    public string Symbol => Json.Text("symbol");
    public string Name => Json.Text("name");
    public int Episode => Json.Int("episode");
    public JsonArray Marker => Json["marker"]!.AsArray();

    /// <summary>Under which it is told of when it is over.</summary>
    public int HistoryId => Json.Int("desc_id");
    public bool IsStarted { get => Json.Is("started"); set => Set("started", value); }

    /// <summary>The mission that both sides have in common. The end is a mission of the side that wins.</summary>
    public int FirstMission => Json.Int("first_mission");

    /// <summary>The influence at which a side has all that it strives for.</summary>
    public int MostPoints => Json.Int("min_points");

    /// <summary>What the captain has brought about, for the ranking: the influence of all sides unless it has been set.</summary>
    public int Score { get => Json.Int(OwnScore, Sides.Sum(side => side.Points)); set => Set(OwnScore, value); }

    public IEnumerable<SideRecord> Sides => Json["factions"].Objects().Select(side => new SideRecord(side, Owner));
    public IEnumerable<JsonObject> Rewards => Json["rewards"].Objects();
}

/// <summary>A faction that takes part in a dispute.</summary>
internal sealed class SideRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public string Symbol => Json.Text("symbol");
    public string Name => Json.Text("name");

    /// <summary>Its influence.</summary>
    public int Points { get => Json.Int("points"); set => Set("points", value); }
    public int LastMission => Json.Int("resolution_mission_id");
    public JsonObject Reward { get => Json["reward"]!.AsObject(); set => Set("reward", value); }
}

/// <summary>A dispute that is over. Its missions can still be played for their stars.</summary>
internal sealed class DisputeHistoryRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public IEnumerable<int> Missions => Json["mission_ids"].Ints();
    public int Stars { get => Json.Int("stars_earned"); set => Set("stars_earned", value); }
    public int MostStars { get => Json.Int("total_stars"); set => Set("total_stars", value); }

    public static JsonObject Of(DisputeRecord dispute, SideRecord winner) => new()
    {
        ["id"] = dispute.HistoryId,
        ["symbol"] = dispute.Symbol,
        ["name"] = dispute.Name,
        ["episode"] = dispute.Episode,
        ["marker"] = dispute.Marker.DeepClone(),
        ["completed"] = true,
        ["faction_id"] = winner.Id,
        ["mission_ids"] = new JsonArray(dispute.FirstMission, winner.LastMission),
        ["exclude_from_timeline"] = false,
        ["stars_earned"] = 0,
        ["total_stars"] = 0,
    };
}
