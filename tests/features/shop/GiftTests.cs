/*
 * Plays a new captain against the simulated server and checks which gifts and offers come to him,
 * and when. Begin writes the level into the server's save, loads the player and signs in to the
 * shops, so it comes first in each test. Rise and LoseABattle then bring about the events that the
 * server answers with vouchers or an adaptive offer. Time.Leap and edits of the save set up
 * waiting times and purses. What the server grants is read from Account.Instance and
 * Character.Get, while the store's view of an offer has to be fetched through StoreService.
 */
using System.Text.Json.Nodes;
using App;
using Core.Service;
using Game.Offers;
using Game.Shop;
using LocalServer;

namespace Tests.Features.Shop;

/// <summary>What comes for nothing, or at a good moment, to a captain who has begun from the beginning and only plays.</summary>
public sealed class GiftTests : GameTest
{
    /// <summary>
    /// Id of the quest whose battle is fought; it has to be unlocked by OpenTheThief before
    /// LoseABattle can start it.
    /// </summary>
    private const int Thief = 6103;

    private void Begin(int level)
    {
        LoadConfig();
        Server.Edit(player =>
        {
            player.Account["npe_complete"] = true;
            // Replaces the whole list, so the admin permission is the only entitlement already
            // claimed.
            player.Account["entitlements"]!["claimed"] = new JsonArray(new JsonObject { ["symbol"] = "game_admin_permission", ["state"] = "claimed" });
            player.Character["level"] = level;
            // Experience has to match the level, because Rise works out what is lacking from it.
            player.Character["xp"] = Levels.ExperienceFor(level);
        });
        LoadPlayer();
        SignInToShops();
        LoadPanels();
    }

    /// <summary>
    /// The request adds experience, so only the difference is sent: from level 8 to 9 that is
    /// ExperienceFor(9) less what the captain has. The level has to lie above the present one.
    /// </summary>
    private static void Rise(int level) => Do(NetMsg.Get("admin/give_character_xp").Param("xp", Levels.ExperienceFor(level) - Character.Get.xp));

    private static AdaptiveOffer Offer => Account.Instance.adaptiveOffer;

    /// <summary>Begins the fight with the thief and gives it up.</summary>
    private static void LoseABattle()
    {
        Do(ShipBattleMessages.StartForQuest(Thief, 0, null));
        // Resigning names no battle; it ends the one just started.
        Do(NetMsg.Post("ship_battles/resign"));
    }

    /// <summary>
    /// Changes only the server's save, which is enough because the server decides whether the
    /// battle may begin. The quest has to be in the first accepted mission.
    /// </summary>
    private void OpenTheThief() => Server.Edit(player => player.Character["accepted_missions"]![0]!["quests"].WithId(Thief)!["locked"] = false);

    [Fact]
    public void ALevelBringsAVoucherThatTheShopTakes()
    {
        Begin(level: 8);
        Rise(level: 9);
        ShopPanel.OpenAsync(store: "crew").Forget();
        Shown<ShopPanel>();
        var crew = Character.Get.crew.Count;
        Answer("Open one free");
        Shown<PurchaseResultsPanel>();
        // One more crew member, no premium currency and no voucher left: the voucher has paid.
        Assert.Equal((crew + 1, 0, false), (Character.Get.crew.Count, Account.Instance.premiumPurchasable, Account.Instance.entitlements.HasGranted("gift_direct_game_item", "lamplighters_one")));
    }

    [Fact]
    public void WhoeverHasAVoucherForThreeAtTheDoorLetsOneIn()
    {
        Begin(level: 12);
        Rise(level: 13);
        var crew = Character.Get.crew.Count;
        Do(CommerceMessages.ExecuteOfferV2Purchase("three_at_the_door", useEntitlement: true));
        var pack = Assert.Single(Character.Get.openPacks);
        // The purchase brings a pack with three different candidates and nobody joins until one is
        // chosen.
        Assert.Equal(3, pack.choices!.Select(choice => choice.id).Distinct().Count());
        // Those who wait at the door are there again after the next start.
        LoadPlayer();
        // The pack is taken anew from the character, since the player has just been loaded again.
        PurchaseResultsPanel.OpenAsync([Character.Get.openPacks[0].MakeRewardWrapper()], static () => { }).Forget();
        Shown<PurchaseResultsPanel>();
        RunUntil(() => pack.choices!.All(choice => Sees(choice.name!)), seconds: 30);
        Do(NetMsg.Post("packs/choose").Param("id", pack.id).Param("choice", 1));
        Assert.Equal((crew + 1, 0), (Character.Get.crew.Count, Character.Get.openPacks.Count));
        // Choices count from zero, so choice 1 is the second candidate, and whoever joins is put
        // at the end of the crew.
        Assert.Equal(pack.choices![1].id, Character.Get.crew[^1].archetypeId);
    }

    [Fact]
    public void AFactionThatThinksWellOfTheCaptainPutsSomethingAsideOnce()
    {
        Begin(level: 6);
        var faction = Character.Get.factions.Find(known => known.name == "Murrow Groves")!;
        void Please(int by) => Do(NetMsg.Get("admin/modify_reputation").Param("faction", "murrow_groves").Param("amount", by));
        // The amount is relative, so this brings the reputation to 20 whatever it was before. The
        // next two steps make it 25 and 30: the gift comes with the first of them, and the second
        // must not add another.
        Please(20 - faction.reputation);
        Assert.False(Account.Instance.entitlements.HasGranted("gift_direct_game_item", "faction_layout_murrow_groves_gift"));
        Please(5);
        Please(5);
        Assert.Equal(1, Account.Instance.entitlements.CountGranted("gift_direct_game_item", "faction_layout_murrow_groves_gift"));
        Assert.Contains("From the Murrow Groves", Do(NetMsg.Get("mailbox").Param("s", 0).Param("m", 10).Param("t", "received").Param("body", 1)).RequestText);
        // Set on the server and then loaded, so that the faction counts as known when its shop is
        // looked for.
        Server.Edit(player => player.Character["factions"].WithId(faction.id)!["discovered"] = true);
        LoadPlayer();
        // The home screen leads there, and not to the packs.
        Assert.Equal((1, Character.Get.dailyFreePull.Available ? 1 : 0), (GamePlaces.Get<FactionShopsPlace>().Count, GamePlaces.Get<PortalPlace>().Count));
        GamePlaces.Get<FactionShopsPlace>().Open();
        Shown<FactionStorePanel>();
        // From another one's counter, a mark on the faction's emblem tells where the gift lies.
        static IEnumerable<string> Marked() => SceneTree.FindAll<GalacticHubFactionInstance>()
            .Where(static emblem => emblem.Object.GetInChildren<NotificationIcon>() is { IsSeen: true }).Select(static emblem => emblem.Object.GetInChildren<Button>()!.Object.Name);
        Press("Ostran Compact");
        RunUntil(() => Marked().SequenceEqual(["Murrow Groves"]) && Pressable.Find("Murrow Groves") is not null);
        Press("Murrow Groves");
        var rations = Item.InventoryCount(3030);
        Answer("Free");
        // The gift is five pieces of item 3030, and the mark has to vanish with it.
        RunUntil(() => Item.InventoryCount(3030) == rations + 5 && !Marked().Any());
    }

    [Fact]
    public void AfterALostBattleSomethingHelpsAndNothingElseComesForDays()
    {
        Begin(level: 3);
        OpenTheThief();
        LoseABattle();
        Assert.Equal(("for_the_dents", "wayfarer_schematic"), (Offer.bundle, Offer.items.Find(item => item.quantity == 10)!.symbol));
        var stores = ServiceManager.Resolve<StoreService>();
        StoreService.RefreshAdaptiveOffer();
        // The store has its own copy of the offer, which arrives some time after the refresh; the
        // pattern waits for exactly one listing, and an active one.
        RunUntil(() => stores.AdaptiveOffer is { listings: [{ active: true }] });
        stores.OpenSpecialOfferPanel(stores.AdaptiveOffer!, stores.AdaptiveOffer!.listings[0]);
        Shown<SpecialOfferMultiPanel>();
        Assert.True(Sees("For the Dents"));
        var merits = Account.Instance.premiumEarnable;
        Answer("Buy");
        Shown<PurchaseResultsPanel>();
        // The offer costs 40 merits and can be bought once.
        Assert.Equal((merits - 40, 0), (Account.Instance.premiumEarnable, Offer.purchasesRemaining));
        // A defeat right after the purchase brings nothing new; the waiting time has to pass
        // first.
        LoseABattle();
        Assert.Equal(0, Offer.purchasesRemaining);
        Time.Leap(TimeSpan.FromDays(4));
        // After four days the time is no longer in the way, but 39 merits are one short of the
        // price, so there is still no offer. With 40, below, the next defeat brings one.
        Server.Edit(player => player.Account["premium_earnable"] = 39);
        LoseABattle();
        Assert.Equal(0, Offer.purchasesRemaining);
        Server.Edit(player => player.Account["premium_earnable"] = 40);
        LoseABattle();
        Assert.Equal((1, 2), (Offer.purchasesRemaining, Offer.items.Count));
    }

    [Fact]
    public void WhatWasDeclinedNeverComesAgain()
    {
        Begin(level: 3);
        OpenTheThief();
        LoseABattle();
        var stores = ServiceManager.Resolve<StoreService>();
        StoreService.RefreshAdaptiveOffer();
        RunUntil(() => stores.AdaptiveOffer is { listings: [{ active: true }] });
        stores.OpenSpecialOfferPanel(stores.AdaptiveOffer!, stores.AdaptiveOffer!.listings[0]);
        Shown<SpecialOfferMultiPanel>();
        Answer("Not for me");
        // The same answer has to be given twice before the offer goes away.
        Answer("Not for me");
        RunUntil(() => stores.AdaptiveOffer is { listings: [] } && !UIMgr.Instance.IsPanelOpen<SpecialOfferMultiPanel>());
        for (var i = 0; i < 3; i++)
        {
            // Four days were enough for a new offer after a purchase; here even three times as
            // long brings none, and no merits were spent on the offer that could now be lacking.
            Time.Leap(TimeSpan.FromDays(4));
            LoseABattle();
            Assert.Equal(0, Offer.purchasesRemaining);
        }
        Assert.Empty(ServerLog);
    }

    /// <summary>What opens later isn't sold out, and there are plans for every ship that is lacking some.</summary>
    [Fact]
    public void TheShopSaysFromWhichLevelOnAndHasWhatItIsSaidToHave()
    {
        // Level 4 is one below the level 5 that the shop has to name.
        Begin(level: 4);
        ShopPanel.OpenAsync(store: ShopPanel.CurrencyStore).Forget();
        Shown<ShopPanel>();
        Assert.True(Sees("From level 5"));
        UIMgr.Instance.ClosePanel<ShopPanel>();
        Rest();
        UIMgr.Instance.GotoPanel<Game.ShipCollection.ShipDetailsPanel>();
        var ships = Shown<Game.ShipCollection.ShipDetailsPanel>();
        // The panel chooses a ship by itself, but not at once, and her symbol is needed next.
        RunUntil(() => ships.SelectedShip is not null);
        var symbol = ships.SelectedShip!.ShipPreviewEntry.info!.ship!.symbol;
        // Raises the event behind the visit to the store directly instead of pressing a button.
        ships.Object.GetInChildren<Game.ShipCollection.ShardProgressDisplay>()!.OnVisitStoreForShards.Raise();
        Shown<ShopPanel>();
        // The stall has to be visible as well as present, since displays can exist in the scene
        // without being shown.
        Assert.Contains(SceneTree.FindAll<HonorStoreListingDisplay>(), stall => stall.Listing?.symbol == $"plans_{symbol}" && stall.Object.IsVisibleInHierarchy());
    }
}
