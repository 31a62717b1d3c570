using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How often a player uses the replicator in a day. It stands in the account.</summary>
internal sealed class ReplicatorRecord(JsonObject account, Call? call = null) : WireRecord(account, call)
{
    public const string Count = "replicator_uses_today";

    public int Uses { get => Json.Int(Count); set => Set(Count, value); }
    public int Limit { get => Json.Int("replicator_limit"); set => Set("replicator_limit", value); }

    public static ReplicatorRecord Of(Call call) => new(call.Account, call);
}
