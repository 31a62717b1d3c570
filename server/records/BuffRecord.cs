using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What makes a captain's whole crew, the ships or something else better.</summary>
internal sealed class BuffRecord(JsonObject json) : WireRecord(json, call: null)
{
    public string Symbol { get => Json.Text("symbol"); set => Set("symbol", value); }

    /// <summary>The bridge that it comes from; 0 for none.</summary>
    public int BridgeId { set => Set("bridge_id", value); }
    public string Name { set => Set("name", value); }
    public string ShortName { set => Set("short_name", value); }
    public string Flavor { set => Set("flavor", value); }
    public JsonObject Icon { set => Set("icon", value); }

    /// <summary>What it makes better, such as "ship_hull", and how: one of <see cref="BuffOperator"/>.</summary>
    public string Stat { get => Json.Text("stat"); set => Set("stat", value); }
    public string Operator { get => Json.Text("operator"); set => Set("operator", value); }

    /// <summary>Those of one kind are shown as one.</summary>
    public (string Stat, string Operator) Kind => (Stat, Operator);

    public double Value { get => Json.Number("value"); set => Set("value", Math.Round(value, 4)); }

    public static IEnumerable<BuffRecord> All(JsonNode? buffs) => buffs.Objects().Select(buff => new BuffRecord(buff));

    /// <summary>Copies, for another list.</summary>
    public static JsonArray List(IEnumerable<BuffRecord> buffs) => new([.. buffs.Select(buff => buff.Json.DeepClone())]);

    /// <summary>The same, to be changed.</summary>
    public BuffRecord Copy() => new(Json.DeepClone().AsObject());
}

internal static class BuffOperator
{
    public const string More = "increment";

    /// <summary>By a share, where 0.01 is a hundredth.</summary>
    public const string Increase = "percent_increase";
    public const string Decrease = "percent_decrease";
}
