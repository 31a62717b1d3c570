/*
 * Times a horizontal virtual list of shop listings twice over: its first fill, and its frames
 * while it scrolls. Measure makes the store in memory, fills the list from it, then moves the
 * content a little before each frame. The count decides where the scrolling happens, so a short
 * and a long tab can be compared over the same distance.
 */
using System.Globalization;
using Core.Platform.SDK.Payments;
using Game.Shop;
using VirtualList;

/// <summary>A tab of the shop, with stalls of two heights and kinds.</summary>
public static class ShopOpening
{
    private const int Frames = 400;

    /// <summary>Milliseconds until its first stalls are there, and the median frame while it scrolls.</summary>
    public static (double Opening, double Frame) Measure(int count)
    {
        Loop.Reset();
        Text.Language = CultureInfo.InvariantCulture;
        var root = new SceneObject("root", isRect: true);
        root.Add<Canvas>();
        // The holder stays inactive until the list has its axis, prefab and spacing, so it does
        // not become active with half of its settings.
        var holder = new SceneObject("stalls", root, active: false);
        holder.Rect.Size = new(1624, 752);
        var list = holder.Add<VirtualDynamicGridList>();
        (list.axis, list.limit, list.tilePrefab, list.spacing, list.buffer) = (Axis.Horizontal, 1, "SupplyListing", new(18, 18), 1);
        holder.SetActive(true);
        var store = new PlayerStoreView { symbol = "crew", listings = [.. Enumerable.Range(0, count).Select(Make)] };
        store.Init();

        var opening = Timing.Milliseconds(() =>
        {
            list.SetSource(new ShopListSource(store, [.. store.listings.Where(Game.Offers.PlayerListingViewExtensions.IsPrimaryContent)]));
            Loop.Step(1 / 60.0);
        });
        var (place, way) = (0f, 17f);
        void Scroll()
        {
            // Both tabs go the same way: up and down the length of the short one.
            if (place + way is < 0 or > 2200) way = -way;
            // Moves 17 units a frame: after 129 steps the place is 2193, the next would give 2210,
            // and so the direction turns.
            place += way;
            list.scrollRect.Content!.AnchoredPosition = new(-(count > 10 ? 60_000 : 0) - place, 0);
        }
        // The first 400 frames are thrown away as a warm-up. The second run goes on from the place
        // and direction that the first one left.
        Timing.Frames(Frames, Scroll);
        var frame = Timing.Frames(Frames, Scroll).Milliseconds;
        if (list.EndIndex - list.StartIndex is < 4 or > 8) throw new InvalidOperationException("The tab does not show what is in view");
        Loop.Reset();
        return (opening, frame);
    }

    /// <summary>
    /// Even numbers use the supply prefab and odd ones the currency prefab; each fifth, from 0 on,
    /// is inactive.
    /// </summary>
    private static PlayerListingView Make(int number) => new()
    {
        symbol = $"crate_{number}",
        active = number % 5 > 0,
        secondsRemain = 90_000,
        clientDataList =
        [
            new() { name = "content_type", value = "primary" }, new() { name = "click_action", value = "purchase" },
            new() { name = "render_component", value = number % 2 == 0 ? "SupplyListing" : "CurrencyListing" },
        ],
        offer = new()
        {
            titles = [$"Crate {number}", null], descriptions = ["Buy", "Found in many a cargo hold.", "One of many", "Three stars or more"],
            obtain = [new() { ent = "gift_direct_game_reward", spec = "premium_purchasable", count = 100 }],
            price = new() { type = "in_game_currency", symbol = "honor", amount = 100 + number },
        },
    };
}
