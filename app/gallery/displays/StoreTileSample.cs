/*
 * Makes one reward from an item that the captain owns and offers it in a small tile and in a wide
 * one with two offers. Sell turns the reward and a price into the content of an offer, and the
 * private Add puts one or two of these into a layout for the template. Without an item of a rarity
 * above 1 the sample stays empty.
 */
using CorvaneEngine;

namespace App;

/// <summary>What the factions don't sell, but events do: for coupons, and in two ways. The other states are in the factions' shops.</summary>
internal sealed class StoreTileSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        if (Character.Get.items.Find(static item => item.rarity > 1) is not { } item) return;
        Reward reward = new() { type = Reward.Type.item, id = item.ArchetypeId, symbol = item.symbol, name = item.name, icon = item.icon, rarity = item.rarity, quantity = 5 };
        Add("StoreTile_1x1", Sell("sample_coupon", reward, new() { currency_type = "coupon", amount = 3 }));
        // The first price names no currency_type, so it keeps the default of CurrencyAmount.
        Add("StoreTile_2x1", Sell("sample_once", reward, new() { amount = 900 }), Sell("sample_thrice", reward, new() { currency_type = "Honor", amount = 40 }));
    }

    private static StoreLayoutGridContent Sell(string symbol, Reward reward, CurrencyAmount cost) => new()
    {
        symbol = symbol,
        action_type = "offerV2",
        offer = new() { cost = cost, gameItem = reward, timeSecondsRemain = Timestamp.FromOffset(3000) },
        title = reward.name,
        amount = reward.quantity,
    };

    /// <summary>
    /// The template's name is also the layout's format, so the two can't differ.
    /// </summary>
    private void Add(string template, StoreLayoutGridContent first, StoreLayoutGridContent? second = null) => Add<StoreContentPrefab>(template)
        .Set(new() { format = template, primary_content = first, secondary_content = second, primary_click_action = new() { action = "purchase" } }, "gallery", 0, null);
}
