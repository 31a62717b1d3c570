using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Rights to have one offer of a shop for nothing. As a reward they go by the names of world/coupons.json, and can be given wherever
/// rewards are.
/// </summary>
internal static class Coupons
{
    public static bool IsOne(World world, JsonObject reward) => world.Find("coupons", reward.Text("symbol")) is not null;

    /// <summary>A coupon as a reward.</summary>
    public static JsonObject Describe(JsonObject coupon, int quantity) => new()
    {
        ["type"] = "entitlement",
        ["symbol"] = coupon.Text("symbol"),
        ["name"] = coupon.Text("name"),
        ["flavor"] = coupon.Text("flavor"),
        ["rarity"] = coupon.Int("rarity"),
        ["icon"] = coupon["icon"]!.DeepClone(),
        ["quantity"] = quantity,
    };

    public static void Give(Call call, JsonObject reward)
    {
        for (var i = 0; i < reward.Int("quantity"); i++)
            Give(call, call.World.Find("coupons", reward.Text("symbol"))!.Text("listing"));
    }

    public static void Give(Call call, string offer) => call.Rights.Granted = call.Rights.Granted.Append(Rights.ToGift(offer));
}
