using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>An event that sets objectives, as a player takes part in it.</summary>
internal sealed class ObjectiveEventRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Root = "objective_event_root", List = "statuses", OfPlayer = "objectives";

    /// <summary>One that no player has yet.</summary>
    public ObjectiveEventRecord(int id, DateTimeOffset announced, DateTimeOffset begin, DateTimeOffset end) : this(new JsonObject
    {
        ["id"] = id,
        ["announce_at"] = Moment.CountDown(announced),
        ["start_at"] = Moment.CountDown(begin),
        ["end_at"] = Moment.CountDown(end),
    }) => IsUntold = true;

    public DateTimeOffset Begin => MomentOf("start_at")!.Value;
    public DateTimeOffset End => MomentOf("end_at")!.Value;

    public string Name { set => Set("name", value); }
    public string Description { set => Set("description", value); }
    public int MinLevel { get => Json.Int("level_gate"); set => Set("level_gate", value); }
    public JsonObject Picture { set => Set("image", value); }

    /// <summary>What whoever completes all objectives finds there, and whether the captain has it.</summary>
    public IEnumerable<JsonObject> Rewards { set => Set("rewards", new JsonArray([.. value])); }
    public bool IsCompletionClaimed { get => Json.Is("completion_rewards_claimed"); set => Set("completion_rewards_claimed", value); }

    /// <summary>The same for everybody who has taken part.</summary>
    public IEnumerable<JsonObject> ParticipationRewards { get => Json["participation_rewards"].Objects(); set => Set("participation_rewards", new JsonArray([.. value])); }
    public bool IsParticipationClaimed { get => Json.Is("participation_rewards_claimed"); set => Set("participation_rewards_claimed", value); }

    /// <summary>Whether the captain has looked at it since it began. Only then it counts.</summary>
    public bool IsOpened { get => Json.Is("opened"); set => Set("opened", value); }

    public IEnumerable<int> Archetypes { get => Json["objective_archetype_ids"].Ints(); set => Set("objective_archetype_ids", new JsonArray([.. value.Select(id => JsonValue.Create(id))])); }

    public IReadOnlyList<ObjectiveRecord> Objectives
    {
        get => [.. Json[OfPlayer].Objects().Select(objective => new ObjectiveRecord(objective, Owner) { IsUntold = IsUntold })];
        set => Set(OfPlayer, new JsonArray([.. value.Select(objective => objective.Json)]));
    }

    /// <summary>Which objectives are closed behind which others.</summary>
    public JsonNode Locks { set => Set("prerequisites", value); }

    public static IReadOnlyList<ObjectiveEventRecord> Of(PlayerState player, Call? call = null) => [.. ListOf(player).Objects().Select(running => new ObjectiveEventRecord(running, call))];

    public static void Add(Call call, ObjectiveEventRecord next) => call.Add(ListOf(call.Player), next);

    /// <summary>Gives them to somebody who signs in only after this.</summary>
    public static void Fill(PlayerState player, params IEnumerable<ObjectiveEventRecord> events)
    {
        foreach (var each in events)
            ListOf(player).Add(each.Json);
    }

    public bool Runs(DateTimeOffset now) => Begin <= now && now < End;

    /// <summary>The symbols of those that have to be complete before an objective counts.</summary>
    public IEnumerable<string> NeededFor(string objective) => Json["prerequisites"].Objects().Where(each => each.Text("dependent") == objective).SelectMany(each => each["dependencies"].Texts());

    /// <summary>Puts one in the place of another. Clients take back no count.</summary>
    public void Replace(ObjectiveRecord old, ObjectiveRecord other)
    {
        old.Remove();
        Add(OfPlayer, other);
    }

    /// <summary>Answers how the captain stands to it.</summary>
    public void Repeat() => Call.Repeat(Json, "opened", "completion_rewards_claimed", "participation_rewards_claimed");

    private static JsonArray ListOf(PlayerState player)
    {
        var root = player[Root];
        if (!root.ContainsKey(List))
            (root["id"], root[List]) = (9500, new JsonArray());
        return root[List]!.AsArray();
    }
}
