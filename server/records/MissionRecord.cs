using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A mission with its quests, as the player is on it or as the world has it for everybody.</summary>
internal sealed class MissionRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public const string List = "accepted_missions";

    private const string Place = "marker";

    public string Symbol => Json.Text("symbol", "");

    /// <summary>One of <see cref="MissionType"/>.</summary>
    public string Type => Json.Text("type", "");

    /// <summary>One of <see cref="MissionState"/>.</summary>
    public string State { get => Json.Text("state", ""); set => Set("state", value); }

    /// <summary>Its own title, or the name of what it begins with.</summary>
    public string Title => (string?)Json["episode_title"] ?? Quests.First().Name;
    public string Description => Json.Text("description");
    public JsonArray Marker { get => Json[Place]!.AsArray(); set => Set(Place, value.DeepClone()); }
    public JsonNode Icon => Json["marker_icon"]!;

    public IEnumerable<QuestRecord> Quests => Json["quests"].Objects().Select(quest => new QuestRecord(quest, Owner) { IsUntold = IsUntold });

    /// <summary>The quest that is next, with all that it takes to play it; null when the mission is over.</summary>
    public QuestRecord? Next { get => Json["current_quest"] is JsonObject quest ? new(quest, Owner) { IsUntold = IsUntold } : null; set => Set("current_quest", value?.Json); }

    /// <summary>0 for a mission of no dispute.</summary>
    public int DisputeId => Json.Int("dispute_id", 0);

    /// <summary>The event that an expedition belongs to.</summary>
    public int EventId { get => Json.Int("event_id", 0); set => Set("event_id", value); }

    /// <summary>The phase of the event in which an expedition can be played.</summary>
    public int Phase
    {
        set
        {
            Set("event_phase", value);
            Set("event_phase_max", value);
        }
    }

    /// <summary>Null for a mission that counts none.</summary>
    public int? MostStars => Json["total_stars"]?.GetValue<int>();
    public int Stars { get => Json.Int("stars_earned", 0); set => Set("stars_earned", value); }

    /// <summary>What its end teaches the captain, and what else it brings.</summary>
    public int CaptainXp => Json.Int("character_xp_reward");
    public IEnumerable<JsonObject> Loot => Json["loot_rewards"].Objects();

    /// <summary>Takes over where it stands on the list of missions, which may have changed since.</summary>
    public void Renew(JsonObject known)
    {
        foreach (var key in (string[])[Place, "episode"])
            if (known[key] is { } value)
                Set(key, value.DeepClone());
    }

    /// <summary>One of the world's.</summary>
    public static MissionRecord? Find(World world, string symbol) => world.Find("missions", symbol) is { } mission ? new(mission) : null;

    /// <summary>Those of the world.</summary>
    public static IEnumerable<MissionRecord> All(World world) => world["missions"].Objects().Select(mission => new MissionRecord(mission));

    /// <summary>What it costs to win its critical rewards again.</summary>
    public int ResetCost => Json.Int("rewards_reset_cost");
}

internal static class MissionType
{
    public const string Standard = "Standard";
    public const string Cadet = "Cadet";
    public const string Expedition = "Expedition";
    public const string Continuum = "Continuum";
}

internal static class MissionState
{
    /// <summary>Somebody has only looked at it.</summary>
    public const string Unstarted = "Unstarted";
    public const string Started = "Started";
    public const string Completed = "Completed";
}
