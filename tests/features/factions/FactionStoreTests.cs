/*
 * Drives the faction store panel against the local test server and checks tiles, captions, money
 * and item counts. Many tests start with GoTo, which opens the panel, picks a faction's layout and
 * waits for its goods; Tile, Buy and Caption then find a tile by the symbol of its primary
 * content. Server.Switches holds the delays and faults that the server applies, so a test sets
 * them just before the request concerned and clears them before it expects success. Server.Edit
 * changes the player on the server, and LoadPlayer has to follow before the client knows of it.
 */
using System.Text.Json.Nodes;
using Game.Archetype;
using LocalServer;

namespace Tests.Features.Factions;

/// <summary>The factions' shops: what lies on their shelves, what it takes to buy it, and the ways that lead there.</summary>
public sealed class FactionStoreTests : GameTest
{
    private static FactionStorePanel Shop => UIMgr.Instance.FindPanel<FactionStorePanel>()!;

    /// <summary>
    /// Searches the scene anew at each call and drops destroyed tiles, so a tile replaced after a
    /// purchase or a change of goods is not counted beside its successor.
    /// </summary>
    private static List<StoreContentPrefab> Tiles => [.. SceneTree.FindAll<StoreContentPrefab>().Where(tile => !tile.IsDestroyed)];

    /// <summary>
    /// Single throws when the symbol is missing or on two tiles, so the shelf must be filled before
    /// this is called.
    /// </summary>
    private static StoreContentPrefab Tile(string symbol) => Tiles.Single(tile => tile.Grid!.primary_content!.symbol == symbol);

    /// <summary>
    /// Joins the visible texts of the tile's first buy button, so hidden labels don't count and the
    /// result is what a player reads there, such as "Free", "Locked" or "Yours".
    /// </summary>
    private static string Caption(string symbol) => string.Join(' ', Tile(symbol).Object.GetAllInChildren<BuyButton>()[0].Object.GetAllInChildren<Text>().Where(text => text.Object.IsVisibleInHierarchy()).Select(text => text.Value));

    private static BuyButton Buy(string symbol) => Tile(symbol).Object.GetAllInChildren<BuyButton>()[0];

    private static void PressBuy(string symbol) => Press(Buy(symbol).Object.GetInChildren<Button>()!);

    /// <summary>
    /// Takes the faction's exact name as the character knows it. The wait asks for tiles and for
    /// the name on screen, because tiles alone don't tell whose shop is showing.
    /// </summary>
    private void GoTo(string faction)
    {
        Open<FactionStorePanel>();
        FactionStorePanel.OpenLayout(Character.Get.factions.Find(known => known.name == faction)!);
        RunUntil(() => Tiles.Count > 0 && Sees(faction));
        Rest();
    }

    [Fact]
    public void WhatIsBoughtIsShownPaidOnceAndSoldOut()
    {
        GoTo("Ostran Compact");
        var (money, owned) = (Account.Instance.money, Item.InventoryCount(3019));
        // Scrolls to the far end first, so that a shelf which jumped back after the purchase would
        // differ from the position noted here.
        Shop.Object.GetInChildren<LayoutInsert>()!.ScrollRect.HorizontalPosition = 1;
        Frames();
        var place = Shop.Object.GetInChildren<LayoutInsert>()!.ScrollRect.Content!.AnchoredPosition;
        var button = Buy("ostran_jacket");
        // The answer is held back for 200 ms, which keeps the first purchase open while the two
        // further clicks are raised. The delay is taken off again before waiting.
        Server.Switches.Delay = TimeSpan.FromMilliseconds(200);
        PressBuy("ostran_jacket");
        // Another press, and one on another tile, while the first purchase is under way.
        button.OnClick.Raise();
        Buy("ostran_ration").OnClick.Raise();
        Server.Switches.Delay = default;
        RunUntil(() => Caption("ostran_jacket") == "Yours");
        // One jacket costs 3500. Had the second press counted, the money would be down by 7000 and
        // the count up by two; a ration bought as well would also shift the balance.
        Assert.Equal((money - 3500, owned + 1), (Account.Instance.money, Item.InventoryCount(3019)));
        Assert.Equal(place, Shop.Object.GetInChildren<LayoutInsert>()!.ScrollRect.Content!.AnchoredPosition);
        Shown<SpecialRewardPopup>();
        Assert.Empty(ServerLog);
    }

    /// <summary>A shop that nobody could answer for is asked again by a press on its emblem.</summary>
    [Fact]
    public void WhereNobodyWasAtTheCounterOneAsksOnceMore()
    {
        GoTo("Ostran Compact");
        // The fault covers all requests, so the shop's layout can't be fetched. It is cleared
        // before the second press on the same emblem, which must then fetch anew.
        Server.Switches.Faults[Switches.Everything] = Fault.Error(503);
        Press("Murrow Groves");
        RunUntil(() => Sees(LanguageManager.Get("FactionShopFailed")));
        Server.Switches.Faults.Clear();
        Answer("OK");
        Press("Murrow Groves");
        RunUntil(() => Tiles.Count > 0);
        Assert.False(Sees(LanguageManager.Get("FactionShopFailed")));
    }

    [Fact]
    public void AGiftIsGivenOnce()
    {
        GoTo("Murrow Groves");
        var owned = Item.InventoryCount(3030);
        Assert.Equal("Free", Caption("faction_layout_murrow_groves_gift"));
        var button = Buy("faction_layout_murrow_groves_gift");
        PressBuy("faction_layout_murrow_groves_gift");
        button.OnClick.Raise();
        RunUntil(() => Caption("faction_layout_murrow_groves_gift") == "Yours");
        // Gives a second gift time to arrive before counting: the gift holds five pieces, so a
        // doubled claim would show as ten.
        Rest();
        Assert.Equal(owned + 5, Item.InventoryCount(3030));
        Assert.Empty(ServerLog);
    }

    /// <summary>Others may have put something aside, too.</summary>
    [Fact]
    public void ALetterLeadsToTheShopOfThoseWhoWroteIt()
    {
        LoadConfig();
        SignInAsVeteran();
        Do(AdminMessages.ModifyReputation("ithune_choir", 30));
        // With more than one shop holding a gift, the letter has to lead to its writer's shop and
        // can't pass by opening just the first one that has something.
        Assert.True(FactionShopsPlace.WithGift.Count > 1);
        Open<MailPanel>();
        Answer("From the Ithune Choir");
        Answer("Go there");
        RunUntil(() => Tiles.Exists(tile => tile.Grid!.primary_content!.symbol == "faction_layout_ithune_choir_gift"));
    }

    /// <summary>The shuttles offer the way to whoever needs charters, and the captain may have come from another shop.</summary>
    [Fact]
    public void BetweenTwoShopsLieTheShuttlesAlsoOnTheWayBack()
    {
        GoTo("Murrow Groves");
        Press("Missions");
        Shown<ShuttleBayPanel>();
        // Opens a second shop straight from the shuttle bay, so the way back runs from Karsk Holds
        // to the shuttles and then to the first shop.
        FactionStorePanel.OpenLayout(Character.Get.factions.Find(static faction => faction.name == "Karsk Holds")!);
        Shown<FactionStorePanel>();
        UIMgr.Instance.OnEscapeKeyPressed();
        Shown<ShuttleBayPanel>();
        UIMgr.Instance.OnEscapeKeyPressed();
        Shown<FactionStorePanel>();
        // The store panel serves both shops, so its being shown is not enough: it must have gone
        // back to Murrow Groves, although Karsk Holds was opened last.
        Assert.True(Sees("Murrow Groves"));
    }

    [Fact]
    public void ARefusedPurchaseIsToldAndTheNextOneIsPossible()
    {
        GoTo("Ostran Compact");
        // The fault is tied to the purchase route, so other requests are still answered. An error
        // reply means that nothing was bought, while a dropped one leaves that open, and the
        // player reads a different text for each.
        Server.Switches.Faults["faction/buy_store_offer/"] = Fault.Error(503);
        PressBuy("ostran_coil");
        RunUntil(() => Sees("Nothing was bought"));
        Answer("OK");
        // Nobody knows whether it was bought.
        Server.Switches.Faults["faction/buy_store_offer/"] = Fault.Dropped;
        PressBuy("ostran_coil");
        RunUntil(() => Sees("No answer came"));
        Server.Switches.Faults.Clear();
        Answer("OK");
        // Read after both failed attempts, so the difference of 400 measures the third purchase
        // alone.
        var money = Account.Instance.money;
        PressBuy("ostran_coil");
        RunUntil(() => Account.Instance.money == money - 400);
    }

    /// <summary>At the end of their time other goods come for nothing, once. Before that they cost something.</summary>
    [Fact]
    public void OtherGoodsComeWithTimeOrForAPrice()
    {
        GoTo("Ostran Compact");
        Assert.Contains(Tiles, tile => tile.Grid!.primary_content!.symbol == "ostran_coil");
        Press("New goods");
        Answer("OK");
        RunUntil(() => Tiles.Exists(tile => tile.Grid!.primary_content!.symbol == "ostran_plate"));
        // The balance after paying for the early change. It must be the same after the four hours'
        // leap below, which shows that the change by time was free.
        Assert.Equal(130, Account.Instance.premiumPurchasable);
        Time.Leap(TimeSpan.FromHours(4));
        RunUntil(() => Tiles.Exists(tile => tile.Grid!.primary_content!.symbol == "ostran_coil"));
        Rest();
        Assert.Equal(130, Account.Instance.premiumPurchasable);
        Assert.Empty(ServerLog);
    }

    /// <summary>Where goods have no time, nothing may be asked for again and again.</summary>
    [Fact]
    public void AShopWithoutATimeWaitsForThePlayer()
    {
        GoTo("Karsk Holds");
        var plates = Tile("karsk_plate_rare");
        // Gives a shelf that kept asking 200 frames to rebuild itself. Assert.Same then compares
        // the tile object, since a rebuilt tile would carry the same symbol.
        Frames(200);
        Assert.Same(plates, Tile("karsk_plate_rare"));
        Press("New goods, free");
        RunUntil(() => Tiles.Exists(tile => tile.Grid!.primary_content!.symbol == "karsk_crystal_rare"));
    }

    [Fact]
    public void ALateAnswerOfOneShopIsNotShownInAnother()
    {
        GoTo("Ostran Compact");
        // Makes the first shop's answer come last: its request starts under a delay of 150 ms, two
        // frames pass, and the second shop is asked without delay. Rest then leaves time for the
        // late answer to do harm.
        Server.Switches.Delay = TimeSpan.FromMilliseconds(150);
        FactionStorePanel.OpenLayout(Character.Get.factions[2]);
        Frames(2);
        Server.Switches.Delay = TimeSpan.Zero;
        FactionStorePanel.OpenLayout(Character.Get.factions[1]);
        Rest();
        Assert.All(Tiles, tile => Assert.StartsWith("pellish_", tile.Grid!.primary_content!.symbol));
    }

    [Fact]
    public void WhoIsNotTrustedReadsWhy()
    {
        GoTo("Murrow Groves");
        Assert.Equal("Locked", Caption("groves_gauze_rare"));
        Assert.True(Sees("For trusted friends of the Groves"));
        Assert.False(Buy("groves_gauze_rare").Interactable);
        // Raises the reputation with faction 4004 on the server. The shop is opened again after
        // loading, and the same tile must no longer read "Locked".
        Server.Edit(player => player.Character["factions"]!.AsArray().First(faction => (int)faction!["id"]! == 4004)!["reputation"] = 60);
        LoadPlayer();
        GoTo("Murrow Groves");
        Assert.NotEqual("Locked", Caption("groves_gauze_rare"));
    }

    [Fact]
    public void WhoComesToTheirHomeIsServed()
    {
        GoTo("Ithune Choir");
        // The goods are on show before the first visit, but none is for sale and the reason is
        // given.
        Assert.True(Tiles.TrueForAll(tile => !tile.IsForSale) && Sees("Pay them a visit first"));
        UIMgr.Instance.ReturnToHUD();
        Server.Edit(player =>
        {
            var place = player.Character["navmap"]!["places"]!.AsArray().First(place => (string?)place!["system"] == "vesper_deep")!;
            // The cast to string makes a new value, because a JsonNode that already has a parent
            // can't be put into a second object.
            player.Character["location"] = new JsonObject { ["system"] = "vesper_deep", ["place"] = (string?)place["symbol"] };
        });
        LoadPlayer();
        var home = Character.Get.location.place;
        var hasArrived = false;
        // The flag is set in the success callback alone, so a refused arrival leaves the wait
        // below unfulfilled.
        MissionMessages.Arrive(home, _ => hasArrived = true, _ => { });
        RunUntil(() => hasArrived);
        GoTo("Ithune Choir");
        Assert.True(Buy("choir_chart").Interactable);
    }

    /// <summary>The server is asked once for all shops, and once more when one has other goods.</summary>
    [Fact]
    public void WhoSellsAnItemIsKnown()
    {
        LoadConfig();
        SignInAsVeteran();
        // Looks up the item's archetype by its number and then the shops that sell it, running
        // both to their end so that the checks can read a plain list.
        List<FactionShopItemSource> Ask(int item) => Run(FactionShopService.Get.Sources((ItemArchetype)Run(ArchetypeCache.Get.FetchByIdAsync<Archetype>(item))!));
        Assert.Equal([("Ostran Compact", false, 400)], Ask(3004).Select(source => (source.Faction.name, source.Locked, source.Cost.amount)));
        // The route fails from here on, yet the next question is answered, which shows that the
        // layouts fetched for the first one were kept.
        Server.Switches.Faults["faction/all_store_layouts/"] = Fault.Error(503);
        Assert.Contains(Ask(3012), source => source is { Faction.name: "Murrow Groves", Locked: true });
        // Drops the kept layouts, so the next question meets the fault and finds nothing. That
        // empty result must not be kept in turn: once the fault is cleared, the same question
        // finds sellers without another invalidation.
        FactionShopService.InvalidateSources();
        Assert.Empty(Ask(3012));
        Server.Switches.Faults.Clear();
        Assert.NotEmpty(Ask(3012));
    }
}
