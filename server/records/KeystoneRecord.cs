using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How many a player has of a keystone, a crate or the market's money. Its id is that of their kind.</summary>
internal sealed class KeystoneRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public const string Count = "quantity";

    public KeystoneRecord(int kind, int quantity) : this(new JsonObject { ["id"] = kind, [Count] = quantity })
    {
    }

    public int Kind => Json.Int("id");
    public int Quantity { get => Json.Int(Count); set => Set(Count, value); }

    /// <summary>Null for whom there is none.</summary>
    public static KeystoneRecord? Find(Call call, int kind) => List(call).WithId(kind) is { } item ? new(item, call) : null;

    public static IEnumerable<KeystoneRecord> All(Call call) => List(call).Objects().Select(item => new KeystoneRecord(item, call));

    public static void Add(Call call, KeystoneRecord keystone) => call.Add(List(call), keystone);

    private static JsonArray List(Call call) => call.Player["zarod_root"]["items"]!.AsArray();
}
