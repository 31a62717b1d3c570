using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What each step of a bridge's buff or each level of a starbase's room does, as the world's data has it.</summary>
internal sealed class EffectPlan(JsonObject json)
{
    public string Name => json.Text("name");
    public string Flavor => json.Text("flavor");
    public string Stat => json.Text("stat");

    /// <summary>One of <see cref="BuffOperator"/>.</summary>
    public string Operator => json.Text("operator");

    /// <summary>Null where it has the look of what it belongs to.</summary>
    public JsonObject? Icon => (string?)json["icon"] is { } icon ? Records.Icon(icon) : null;

    public double At(int level) => Math.Round(json.Number("value") * level, 4);

    /// <summary>The same as players read it.</summary>
    public string TextAt(int level) => $"{Name} +{(Operator == BuffOperator.More ? $"{At(level)}" : $"{Math.Round(At(level) * 100)}%")}";
}
