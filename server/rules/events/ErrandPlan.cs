using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>An errand of an event, or its great one, as the world's data has it.</summary>
internal sealed class ErrandPlan(JsonObject json)
{
    public string Title => json.Text("title");
    public string Description => json.Text("description");
    public JsonObject Icon => Records.Picture(json.Text("icon"));

    /// <summary>Counts from 1.</summary>
    public int Level => json.Int("level");

    /// <summary>What it asks for, and how many of the skills somebody needs at least.</summary>
    public JsonNode Traits => json["traits"]!;
    public JsonNode Skills => json["skills"]!;
    public int Needed => json.Int("needed", 1);

    /// <summary>What the great one brings.</summary>
    public JsonNode Rewards => json["rewards"]!;
}
