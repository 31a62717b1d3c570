using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Rights to have one offer of a shop for nothing. As a reward they go by the names of world/coupons.json, and can be given wherever
/// rewards are.
/// </summary>
internal static class Coupons
{
    private const string Listing = "listing";

    public static bool IsOne(JsonObject reward) => reward.ContainsKey(Listing);

    /// <summary>A coupon as a reward.</summary>
    public static JsonObject Describe(JsonObject coupon, int quantity) => new()
    {
        ["type"] = "entitlement",
        ["symbol"] = coupon.Text("symbol"),
        [Listing] = coupon.Text(Listing),
        ["name"] = coupon.Text("name"),
        ["flavor"] = coupon.Text("flavor"),
        ["rarity"] = coupon.Int("rarity"),
        ["icon"] = coupon["icon"]!.DeepClone(),
        ["quantity"] = quantity,
    };

    public static void Give(Call call, JsonObject reward)
    {
        for (var i = 0; i < reward.Int("quantity"); i++)
            Give(call, reward.Text(Listing));
    }

    public static void Give(Call call, string offer)
    {
        var rights = call.Account["entitlements"]!.AsObject();
        call.Set(rights, "granted", new JsonArray([.. rights["granted"].Objects().Select(right => right.DeepClone()), Rights.ToGift(offer)]));
    }
}
