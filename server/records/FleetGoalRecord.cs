using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What a fleet wants to do together on a day.</summary>
internal sealed class FleetGoalRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string List = "fleet_activities", NextDay = "next_fleet_activity_reset";

    public FleetGoalRecord(int id) : this(new JsonObject { ["id"] = id })
    {
    }

    public string Name { set => Set("name", value); }
    public string Description { set => Set("description", value); }

    /// <summary>The kind of the deeds that count for it.</summary>
    public string Category { get => Json.Text("category"); set => Set("category", value); }

    public JsonObject Icon { set => Set("icon", value); }

    /// <summary>The screen that leads to such deeds.</summary>
    public string Area { set => Set("area", value); }
    public int Order { set => Set("sort_priority", value); }

    public int Total { set => Set("total_points", value); }
    public int Points { set => Renew("current_points", value); }

    /// <summary>How many milestones have something to claim.</summary>
    public int Claimable { set => Renew("claims_available_count", value); }

    public IReadOnlyList<MilestoneRecord> Milestones
    {
        get => [.. Json["milestones"].Objects().Select(milestone => new MilestoneRecord(milestone))];
        set => Renew("milestones", new JsonArray([.. value.Select(milestone => milestone.Json)]));
    }

    public static IEnumerable<FleetGoalRecord> Of(Call call) => call.Character[List].Objects().Select(goal => new FleetGoalRecord(goal, call));

    /// <summary>The goals of a sample player.</summary>
    public static void Give(PlayerState player, IEnumerable<FleetGoalRecord> goals, DateTimeOffset nextDay) =>
        (player.Character[List], player.Character[NextDay]) = (new JsonArray([.. goals.Select(goal => goal.Json)]), Moment.CountDown(nextDay));

    /// <summary>Says when the goals of the next day come.</summary>
    public static void SetNextDay(Call call, DateTimeOffset moment) => call.Set(call.Character, NextDay, Moment.CountDown(moment));

    /// <summary>Replaces those of the last day. One that was there before gets new values: a client would lose one that is taken away and given back at once.</summary>
    public static void Replace(Call call, IReadOnlyCollection<FleetGoalRecord> goals)
    {
        foreach (var old in Of(call).Where(old => goals.All(goal => goal.Id != old.Id)).ToList())
            old.Remove();
        foreach (var goal in goals)
        {
            if (Of(call).FirstOrDefault(known => known.Id == goal.Id) is not { } known)
            {
                call.Add(call.Character[List]!.AsArray(), goal);
                continue;
            }
            foreach (var (key, value) in goal.Json)
                known.Renew(key, value?.DeepClone());
        }
    }

    /// <summary>Answers with all of them.</summary>
    public static void Repeat(Call call) => call.Repeat(call.Character, List, NextDay);

    /// <summary>Clients hear only of what is new.</summary>
    private void Renew(string key, JsonNode? value)
    {
        if (!JsonNode.DeepEquals(Json[key], value))
            Set(key, value);
    }
}
