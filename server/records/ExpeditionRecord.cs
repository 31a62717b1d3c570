using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What the phase of an event is about when it is an expedition.</summary>
internal sealed class ExpeditionRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Weight = "vote_weight", OtherVotes = "other_votes";

    public int MissionId => Json.Int("mission_id");

    /// <summary>When the attempt ends that is under way; null between attempts.</summary>
    public DateTimeOffset? AttemptEnds { get => MomentOf("attempt_ends_in"); set => Set("attempt_ends_in", value is { } end ? Moment.CountDown(end) : null); }

    /// <summary>The share of their skills that each challenge takes from somebody.</summary>
    public double WearPerChallenge => Json.Number("modifier_per_debuff");
    public int Stars { get => Json.Int("total_stars", 0); set => Set("total_stars", value); }

    /// <summary>What the captain has voted for in this phase; null before that.</summary>
    public string? Vote { get => (string?)Json["vote"]; set => Set("vote", value); }

    /// <summary>As how many votes the captain's own one counts.</summary>
    public int OwnWeight { get => Json.Int(Weight, 1); set => Set(Weight, value); }

    private IEnumerable<JsonObject> Worn => Json["crew_debuffs"].Objects();

    /// <summary>Makes what the world's data says of a phase one that nobody has played.</summary>
    public void Begin()
    {
        (AttemptEnds, Stars) = (null, 0);
        Set("crew_debuffs", new JsonArray());
    }

    /// <summary>Says in a new phase what was decided at the end of the last one.</summary>
    public void TellResult(string result) => Json["completed_phases"]!.AsArray()[^1]!["vote_result"] = result;

    public int VotesFor(string vote) => ((int?)Json[OtherVotes]?[vote] ?? 0) + (Vote == vote ? OwnWeight : 0);

    public void AddVotes(string vote, int count)
    {
        var votes = Json[OtherVotes]?.DeepClone().AsObject() ?? [];
        votes[vote] = votes.Int(vote, 0) + count;
        Set(OtherVotes, votes);
    }

    /// <summary>How often somebody has been worn out.</summary>
    public int WearOf(int crew) => Json["crew_debuffs"].WithId(crew).Int("debuffs", 0);

    public void SetWear(int crew, int times)
    {
        if (Json["crew_debuffs"].WithId(crew) is { } worn)
            Call.Set(worn, "debuffs", times);
        else
            Call.Add(Json["crew_debuffs"]!.AsArray(), new() { ["id"] = crew, ["debuffs"] = times });
    }

    public void Rest()
    {
        foreach (var worn in Worn.ToList())
            Call.Set(worn, "debuffs", 0);
    }
}
