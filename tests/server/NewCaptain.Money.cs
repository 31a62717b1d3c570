/*
 * Uses up what the captain has earned, one deal at a time. SpendAsync asks a fixed row of methods
 * in turn; each answers null when it has nothing to do, and the first that returns a text ends the
 * row. They read the player's state and the world's archetypes directly, but change things through
 * requests. A null may still have cost a request, since market prices and faction layouts are
 * fetched before he chooses.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <remarks>What he does with what he has earned.</remarks>
internal sealed partial class NewCaptain
{
    /// <summary>
    /// A crate must bring more than Dear, and a thing from the stall must cost at least
    /// WorthTheWay. WorthAVisit is what he needs in credits before he looks at the factions,
    /// WorthASpin the most he pays for the wheel.
    /// </summary>
    private const int Dear = 60, WorthTheWay = 60, WorthAVisit = 4000, WorthASpin = 10;

    private async Task<string?> SpendAsync() => await FuseAsync() ?? await CallCrewAsync() ?? await TradeAsync() ?? await OpenCrateAsync() ?? await ScanAsync() ?? await ShopAsync() ?? await VisitFactionAsync() ?? await BuyTokensWorthAsync();

    /// <summary>Two copies are one with more stars.</summary>
    private async Task<string?> FuseAsync()
    {
        // Both copies must be idle by either status and still short of their highest star. The
        // first of the pair goes into the request as id, the second as other_crew_id.
        var pair = Idle.Where(member => member.Int("rarity") < member.Int("max_rarity") && member.Text("passive_status") == "Idle").GroupBy(member => member.Int("archetype_id")).FirstOrDefault(copies => copies.Count() > 1)?.ToList();
        if (pair is not null) return await DoAsync($"{pair[0].Text("short_name")} has another star", 15, "crew/fuse", ("id", $"{pair[0].Int("id")}"), ("other_crew_id", $"{pair[1].Int("id")}"));
        // Whoever has no place leaves, the least first.
        if (Crew.Count() < Character.Int("crew_limit") - 2) return null;
        // He gets here with two places left or fewer, say 48 of 50 taken. The factor of 1000 puts
        // the highest rarity before the level: rarity 1 at level 90 counts 1090 and leaves before
        // rarity 2 at level 1, which counts 2001.
        var least = Idle.Where(member => member.Text("passive_status") == "Idle").MinBy(member => 1000 * member.Int("max_rarity") + member.Int("level"));
        return least is null ? null : await DoAsync($"{least.Text("short_name")} leaves", 10, "crew/sell", ("id", $"{least.Int("id")}"));
    }

    private async Task<string?> ScanAsync()
    {
        if (!IsOpen("gf_scanning")) return null;
        var root = _player["scanning_root"];
        var prices = root["config"]!["ism_subcoin_cost"].Ints().ToList();
        var status = root["scanning_status"]!.AsObject();
        // Once the reset time has passed a scan is free. Until then the step picks the price, and
        // steps past the end keep the last one: with three prices, step 5 reads index 2.
        var price = Moment.Read(status["seconds_to_reset"]!) <= Now ? 0 : prices[Math.Min(status.Int("cost_step"), prices.Count - 1)];
        if (price > Coins || price > 0 && Coins < 60) return null;
        await _server.GetAsync("scanning/scan");
        return Spend(15, Meet("gf_scanning", "A scan"));
    }

    /// <summary>Calls somebody with a keystone.</summary>
    private async Task<string?> CallCrewAsync()
    {
        if (!IsOpen("gf_crew_crafting")) return null;
        var root = _player["crew_crafting_root"];
        foreach (var keystone in _player["zarod_root"]["items"].Objects().Select(item => _world["archetypes"].WithId(item.Int("id"))!).Where(item => item.ContainsKey("filter")))
        {
            var pool = Synthesis.Pool(_world, [new(keystone)]);
            var (credits, energy) = Synthesis.Price(root["config"]!.AsObject(), pool);
            var quantum = new Regrowth(root["energy"]!.AsObject(), "amount", "seconds").Balance(Now);
            // A coupon replaces both checks of cost. Without one he wants twice the credits, so a
            // price of 500 needs 1000, and no more energy than has regrown by now. An empty pool
            // rules the keystone out either way.
            if (pool.Count == 0 || root["energy"]!.Int("coupons") == 0 && (2 * credits > Credits || energy > quantum)) continue;
            return await DoAsync(Meet("gf_crew_crafting", $"{keystone.Text("name")}: somebody comes"), 40, "crew_crafting/craft",
                [("keystone_archetype_ids[]", $"{keystone.Int("id")}"), .. pool.Select(crew => ("crew_archetype_ids[]", $"{crew.Id}"))]);
        }
        return null;
    }

    private async Task<string?> OpenCrateAsync()
    {
        if (!IsOpen("gf_crew_crafting")) return null;
        var crate = _player["zarod_root"]["items"].Objects().Select(item => _world["archetypes"].WithId(item.Int("id"))!).FirstOrDefault(item => item.ContainsKey("keystones"));
        if (crate is null || !Wish("A crate opened", Coins >= _player["crew_crafting_root"]["config"]!.Int("ism_subcoin_cost_to_open_crate"))) return null;
        return await DoAsync(crate.Text("name"), 15, "crew_crafting/open_crate", ("keystone_crate_archetype_id", $"{crate.Int("id")}"));
    }

    /// <summary>At the market he sells crates that others want more than he does, and buys a keystone when he can.</summary>
    private async Task<string?> TradeAsync()
    {
        if (!IsOpen("gf_marketplace") || !DoesMore("market", 2)) return null;
        var prices = (await _server.GetAsync("marketplace/aggregate_order_details")).Objects().First(part => part.ContainsKey("root"))["root"]!["aggregation"]!.AsObject();
        var goods = prices.Select(price => (Good: _world["archetypes"].WithId(int.Parse(price.Key, CultureInfo.InvariantCulture))!, Price: price.Value!.AsObject())).ToList();
        // Only crates that he owns count, the best paid first. The elements are value tuples, so
        // finding none gives a tuple whose Good is null, and that is what the next line tests.
        var crate = goods.Where(each => each.Good.ContainsKey("keystones") && each.Price.Int("high") > Dear && _player["zarod_root"]["items"].WithId(each.Good.Int("id")) is not null).OrderByDescending(each => each.Price.Int("high")).FirstOrDefault();
        if (crate.Good is not null) return await TradeAsync(crate.Good, sells: true, crate.Price.Int("high"));
        // A lowest price of 0 is passed over. The price must stay under half his coins, so with
        // 101 coins he pays 49 at most, and he takes the dearest keystone within that.
        var keystone = goods.Where(each => each.Good.ContainsKey("filter") && each.Price.Int("low") is > 0 and var price && price < Coins / 2).OrderByDescending(each => each.Price.Int("low")).FirstOrDefault();
        return keystone.Good is not null ? await TradeAsync(keystone.Good, sells: false, keystone.Price.Int("low")) : null;
    }

    private Task<string> TradeAsync(JsonObject good, bool sells, int price) => DoAsync(Meet("gf_marketplace", $"{good.Text("name")}: {(sells ? "sold" : "bought")} at the market"), 60, "marketplace/quick_order",
        ("archetype", good.Text("symbol")), ("order_type", sells ? "1" : "0"), ("price", $"{price}"));

    /// <summary>What the shop has, as soon as there is enough for it.</summary>
    private async Task<string?> ShopAsync()
    {
        if (MeritsLeft >= 300 && DoesMore("wheel", 1))
        {
            await _server.GetAsync("zarvo");
            // The request above has to come first, because the cost is read from the state and not
            // from the reply. A missing amount counts as the highest integer and so as too dear.
            if (Character["zarvo"]!["next_spin_cost"].Int("amount", int.MaxValue) is <= WorthASpin and var cost)
                return await DoAsync("The wheel turns", 20, "zarvo/spin", ("expected_cost", $"{cost}"), ("is_free", "false"), ("expected_currency", "PremiumEarnable"));
        }
        if (MeritsLeft >= 200 && Character.Is("can_purchase_shuttle_bay") && MeritsLeft >= Character["next_shuttle_bay_cost"]!.AsObject().Int("amount")) return await DoAsync("Another shuttle", 20, "shuttle/purchase_shuttle_bay");
        // Supplies help for a week, so he saves for them in between.
        var isSupplied = Character["stimpack"] is JsonObject supplies && Moment.Read(supplies["ends_in"]!) > Now;
        // The first condition that holds decides. With 150 prisms and no supplies running he can't
        // have week_of_plenty and goes on to honour, merits and credits; with supplies running the
        // same 150 buy lamplighters_one.
        string? listing = !isSupplied && Prisms >= 250 ? "week_of_plenty" : isSupplied && Prisms >= 100 ? "lamplighters_one" : Honour >= 900 ? "honour_masterclass" : MeritsLeft >= 300 ? "handful_of_prisms" : Credits >= 60000 && DoesMore("school", 1) ? "school_day" : null;
        return listing is null ? null : await DoAsync($"Bought: {listing}", 30, "commerce/buy_v2_offer", ("listing", listing), ("e", "false"), ("time", "0"));
    }

    /// <summary>What a faction sells for the crew to learn from.</summary>
    private async Task<string?> VisitFactionAsync()
    {
        if (!IsOpen("gf_factionshops") || Credits < WorthAVisit || !DoesMore("faction", 1)) return null;
        var layouts = (await _server.GetAsync("faction/all_store_layouts/?time=0")).Objects().First(part => part.ContainsKey("layouts"))["layouts"].Objects();
        foreach (var layout in layouts)
        {
            // Takes the first tile that is open, can still be bought and costs less than half his
            // credits. A layout without one is passed over, and the first purchase ends the round.
            var tile = layout["grids"].Objects().Select(tile => tile["primary_content"]![0]!.AsObject()).FirstOrDefault(tile => !tile.Is("locked") && tile["cost"].Text("currency", "") == "Nonpremium"
                && tile["offer"]!.AsObject().Int("purchase_avail") != 0 && tile["offer"]!["game_item"].Text("item_type", "") is "CrewExperienceTraining" or "ShuttleToken" && tile["cost"]!.Int("amount") < Credits / 2);
            if (tile is null) continue;
            return await DoAsync(Meet("gf_factionshops", $"At the {layout.Text("symbol")}: {tile["offer"]!["game_item"]!.Text("name")}"), 30, "faction/buy_store_offer/",
                ("id", $"{tile.Text("symbol")}:{tile["offer"]!["game_item"]!.Text("hash_key")}"), ("layout", layout.Text("symbol")), ("e", "false"), ("time", "0"));
        }
        return null;
    }

    private async Task<string?> BuyTokensWorthAsync()
    {
        var stall = _player["seasonal_event_shop_root"];
        // With a limit of 0 the amount left isn't looked at. The cost must lie between WorthTheWay
        // and the tokens he holds, and the dearest such thing is taken.
        var good = stall["shop_items"].Objects().Where(good => !good.Is("is_locked") && (good.Int("limit") == 0 || good.Int("available_amount") > 0)
            && good.Int("cost") is >= WorthTheWay and var cost && cost <= stall.Int("conquest_tokens_balance")).MaxBy(good => good.Int("cost"));
        return good is null ? null : await DoAsync(Meet("gf_seasonal_event_shop", $"From the stall: {good.Text("name")}"), 20, "seasonal_event_shop/buy_item", ("symbol", good.Text("symbol")), ("run_id", $"{stall.Int("run_id")}"));
    }
}
