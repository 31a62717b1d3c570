using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What a closed chain does for all ships, or the next one would.</summary>
internal sealed class BossEffect(JsonObject json)
{
    /// <param name="kind">Its place among those of world/bosses.json.</param>
    public BossEffect(int kind, int multiplier) : this(new JsonObject { ["kind"] = kind, ["multiplier"] = multiplier })
    {
    }

    public JsonObject Json => json;
    public int Kind => json.Int("kind");

    /// <summary>In percent, each time as often as the multiplier says.</summary>
    public double Value { get => json.Number("value"); set => json["value"] = value; }
    public int Multiplier { get => json.Int("multiplier"); set => json["multiplier"] = value; }

    /// <summary>How many links its chain had.</summary>
    public int Links { get => json.Int("links"); set => json["links"] = value; }
}
