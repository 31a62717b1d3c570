using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What all errands of an event together lead to, again and again.</summary>
internal sealed class GreatErrandRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public string Title { set => Set("title", value); }
    public string Description { set => Set("description", value); }
    public JsonObject Icon { set => Set("icon", value); }

    /// <summary>Counts from 1.</summary>
    public int Level { get => Json.Int("level"); set => Set("level", value); }
    public int Points { get => Json.Int("victory_points_reward"); set => Set("victory_points_reward", value); }

    /// <summary>In percent.</summary>
    public int Progress { get => Json.Int("progress"); set => Set("progress", value); }

    /// <summary>Whether the last errand has done more for it than usual, and how many before it didn't.</summary>
    public bool HasBonus { set => Set("bonus", value); }
    public int Failures { get => Json.Int("bonus_failures"); set => Set("bonus_failures", value); }
}
