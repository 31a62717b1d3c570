using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The mission into the continuum that runs now.</summary>
internal sealed class ContinuumRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Root = "continuum_mission", About = "mission";

    /// <param name="archetype">The mission, as everybody has it.</param>
    /// <param name="rewards">What each level brings, by the level's name.</param>
    public ContinuumRecord(MissionRecord archetype, string portrait, ContinuumPlan plan, IEnumerable<KeyValuePair<string, JsonObject>> rewards, DateTimeOffset end) : this(new JsonObject
    {
        ["id"] = 1,
        [About] = new JsonObject
        {
            ["id"] = archetype.Id,
            ["title"] = archetype.Title,
            ["description"] = archetype.Description,
            ["portrait"] = Records.Picture($"crew_full_body/{portrait}"),
        },
        ["zentrit_cost_by_slot"] = plan.SlotCosts.DeepClone(),
        ["quest_ids"] = new JsonArray([.. archetype.Quests.Select(quest => JsonValue.Create(quest.Id))]),
        ["chain_rewards"] = new JsonObject(rewards.Select(level => KeyValuePair.Create(level.Key, (JsonNode?)new JsonArray(level.Value)))),
        ["zentrits_rewards"] = plan.Points,
        ["character_xp"] = plan.CaptainXp,
        ["active"] = true,
        ["end_time"] = Moment.CountDown(end),
    })
    {
    }

    /// <summary>0 before the first one.</summary>
    public int MissionId => Json[About].Int("id", 0);

    /// <summary>Null before the first one.</summary>
    public DateTimeOffset? End => MomentOf("end_time");

    /// <summary>How many points each slot for equipment of the continuum takes.</summary>
    public IReadOnlyList<int> SlotCosts => [.. Json["zentrit_cost_by_slot"].Ints()];

    public static ContinuumRecord Of(Call call) => new(call.Player[Root], call);

    /// <summary>That of somebody who signs in only after this.</summary>
    public static ContinuumRecord Untold(PlayerState player) => new(player[Root]) { IsUntold = true };

    public IEnumerable<JsonObject> RewardsOf(string level) => Json["chain_rewards"]![level].Objects();

    /// <summary>Makes way for another mission.</summary>
    public void Become(ContinuumRecord other)
    {
        foreach (var (key, value) in other.Json)
            Set(key, value?.DeepClone());
    }

    /// <summary>Answers with all of it.</summary>
    public void Repeat() => Call.Repeat(Json, [.. Json.Select(field => field.Key)]);
}
