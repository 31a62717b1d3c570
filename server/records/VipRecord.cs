using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How far a player has come as a VIP. It stands in the account.</summary>
internal sealed class VipRecord(JsonObject account, Call? call = null) : WireRecord(account, call)
{
    public int Level { get => Json.Int("vip_level"); set => Set("vip_level", value); }
    public int Points { get => Json.Int("vip_points"); set => Set("vip_points", value); }

    public static VipRecord Of(PlayerState player) => new(player.Account);

    public static VipRecord Of(Call call) => new(call.Account, call);
}
