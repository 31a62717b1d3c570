using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A boss as world/bosses.json has it, for all difficulties.</summary>
internal sealed class BossKind(JsonObject json)
{
    public int Id => json.Int("id");
    public string Symbol => json.Text("symbol");
    public string Name => json.Text("name");
    public int Order => json.Int("order");
    public string Place => json.Text("place");
    public string Model => json.Text("model");

    /// <summary>What it can do in a battle.</summary>
    public JsonObject Action => json["action"]!.DeepClone().AsObject();

    /// <summary>The item that lets somebody into its greater battles.</summary>
    public string Access => json.Text("access");

    /// <summary>The symbols of the three things that it gives, the rarest last.</summary>
    public IReadOnlyList<string> Loot => [.. json["loot"].Texts()];

    /// <summary>The traits that its chains often ask for.</summary>
    public JsonNode Trends => json["combo_trending_traits"]!;

    /// <summary>One of its pictures: of the boss itself, or as "plan" or "fallen".</summary>
    public JsonObject Picture(string? of = null) => Records.Picture(of is null ? $"rooms/boss_{Symbol}" : $"rooms/boss_{Symbol}_{of}");

    public static IEnumerable<BossKind> All(World world) => world["bosses"]["groups"].Objects().Select(kind => new BossKind(kind));
}
