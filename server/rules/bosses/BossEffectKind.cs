using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What the chains of world/bosses.json can do for ships.</summary>
internal sealed class BossEffectKind(JsonObject json)
{
    public string Icon => json.Text("icon");
    public string Color => json.Text("color");
    public string Description => json.Text("description");

    /// <summary>The ship's number that it raises, by between so many and so many percent.</summary>
    public string Stat => json.Text("stat");
    public double Least => json.Number("min");
    public double Most => json.Number("max");
}
