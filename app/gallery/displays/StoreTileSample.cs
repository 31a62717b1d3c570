using CorvaneEngine;

namespace App;

/// <summary>What a store can sell: for a price, for coupons, for two prices, not any more, and not yet.</summary>
internal sealed class StoreTileSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        if (Character.Get.items.Find(static item => item.rarity > 1) is not { } item) return;
        Reward reward = new() { type = Reward.Type.item, id = item.ArchetypeId, symbol = item.symbol, name = item.name, icon = item.icon, rarity = item.rarity, quantity = 5 };
        CurrencyAmount price = new() { currency_type = "Nonpremium", amount = 900 };
        Add("StoreTile_1x1", Sell("sample_price", new() { cost = price, gameItem = reward }));
        Add("StoreTile_1x1", Sell("sample_coupon", new() { cost = new() { currency_type = "coupon", amount = 3 }, gameItem = reward }, "offerV2"));
        Add("StoreTile_1x1", Sell("sample_sold", new() { cost = price, gameItem = reward, purchase_avail = 0 }));
        Add("StoreTile_1x1", Sell("sample_locked", new() { cost = price, gameItem = reward }), isLocked: true);
        Add("StoreTile_2x1", Sell("sample_once", new() { cost = price, gameItem = reward, timeSecondsRemain = Timestamp.FromOffset(3000) }, "offerV2"),
            Sell("sample_thrice", new() { cost = new() { currency_type = "Honor", amount = 40 }, gameItem = reward }, "offerV2"));
    }

    private static StoreLayoutGridContent Sell(string symbol, Offer offer, string type = "offer") =>
        new() { symbol = symbol, action_type = type, offer = offer, title = offer.gameItem!.name, amount = offer.gameItem.quantity };

    private void Add(string template, StoreLayoutGridContent first, StoreLayoutGridContent? second = null, bool isLocked = false) => Add<StoreContentPrefab>(template)
        .Set(new() { format = template, primary_content = first, secondary_content = second, primary_click_action = isLocked ? null : new() { action = "purchase" } }, "gallery", 0, null);
}
