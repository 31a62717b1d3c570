using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Rights to have one offer of a shop for nothing. As a reward they go by the names of world/coupons.json, and can be given wherever
/// rewards are.
/// </summary>
internal static class Coupons
{
    public static bool IsOne(World world, RewardRecord reward) => world.Find("coupons", reward.Symbol) is not null;

    /// <summary>A coupon as a reward.</summary>
    public static JsonObject Describe(JsonObject coupon, int quantity) => new RewardRecord(RewardType.Right, coupon.Text("symbol"), quantity)
    {
        Name = coupon.Text("name"),
        Flavor = coupon.Text("flavor"),
        Rarity = coupon.Int("rarity"),
        Icon = coupon["icon"]!.DeepClone(),
    };

    public static void Give(Call call, RewardRecord reward)
    {
        for (var i = 0; i < reward.Quantity; i++)
            Give(call, call.World.Find("coupons", reward.Symbol)!.Text("listing"));
    }

    public static void Give(Call call, string offer) => call.Rights.Granted = call.Rights.Granted.Append(Rights.ToGift(offer));
}
