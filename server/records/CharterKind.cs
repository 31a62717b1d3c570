using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The item that brings a mission of a faction, as the settings name it.</summary>
internal sealed class CharterKind(JsonObject json) : WireRecord(json, call: null)
{
    public string Symbol => Json.Text("symbol");
    public int FactionId => Json.Int("faction_id");

    public static IEnumerable<CharterKind> All(World world) => world["config"]["tokens"].Objects().Select(token => new CharterKind(token));
}
