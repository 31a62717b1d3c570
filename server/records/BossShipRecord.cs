using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A boss as the opponent of a ship battle. It has no shields, and strikes hard when it strikes.</summary>
internal sealed class BossShipRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <param name="kind">The boss as the world's data has it.</param>
    public BossShipRecord(JsonObject kind, int rarity, long hull, int attack, int accuracy, ActionRecord action) : this(new JsonObject
    {
        ["name"] = kind.Text("name"),
        ["symbol"] = kind.Text("symbol"),
        ["icon"] = Face(kind),
        ["model"] = kind.Text("model"),
        ["rarity"] = rarity,
        ["shields"] = 0,
        ["hull"] = hull,
        ["attack"] = attack,
        ["accuracy"] = accuracy,
        ["evasion"] = accuracy / 4,
        ["crit_chance"] = 600,
        ["crit_bonus"] = 3000,
        ["attacks_per_second"] = 0.7,
        ["shield_regen"] = 0,
        ["actions"] = new JsonArray(action.Json),
        ["traits"] = new JsonArray(),
        ["traits_hidden"] = new JsonArray(),
    })
    {
    }

    public static JsonObject Face(JsonObject kind) => Records.Picture($"rooms/boss_{kind.Text("symbol")}_face");
}
