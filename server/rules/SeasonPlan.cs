using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What a season is about, as world/seasons.json has it.</summary>
internal sealed class SeasonPlan(JsonObject json)
{
    public string Symbol => json.Text("symbol");
    public string Title => json.Text("title");
    public string Description => json.Text("description");

    /// <summary>The symbols of those who come with it.</summary>
    public IEnumerable<string> Crew => json["crew"].Texts();
}
