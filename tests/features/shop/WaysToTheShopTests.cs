/*
 * Drives the client through the screens that lead to ShopPanel and checks that what lay beneath is
 * as it was when the player returns. A test opens a panel, changes something in it, goes to the
 * shop by a balance button, a navigation area or a crew source, and then waits for the state it
 * expects. LookAround holds the round trip that the tests of a chosen team, an opponent and an
 * expedition share. The later tests go the other way, from CrewSourceService to the store or event
 * that offers a crew member. Panels answer over several frames, so steps wait with RunUntil or
 * Shown before they look.
 */
using Core.Platform.SDK.Payments;
using Core.Service;
using Game;
using Game.Behold;
using Game.Shop;
using KelmSpace;

namespace Tests.Features.Shop;

/// <summary>Many screens lead into the shop. From there the player comes back to them.</summary>
public sealed class WaysToTheShopTests : ShopTest
{
    /// <summary>
    /// The names come from EveryPanelTests, so a panel added to that list is tried here as well.
    /// </summary>
    public static TheoryData<string> Panels => EveryPanelTests.Panels;

    [Theory]
    [MemberData(nameof(Panels))]
    public void WhoeverLooksForPrismsComesBack(string name)
    {
        var panel = Open(NavigationIndex.GetPanelTypeNamed(name)!);
        // A panel that is the shop itself, or that shows no visible balance of prisms, has no way
        // to test, and its case ends here as passed.
        if (panel is ShopPanel || panel.Object.GetAllInChildren<BalanceButton>().Find(balance => balance.currency == Currency.PremiumPurchasable && balance.Object.IsVisibleInHierarchy()) is not { } prisms) return;
        var said = Texts();
        // Cleared after the panel has opened, so the last assertion hears only of the trip to the
        // shop and back.
        Logged.Clear();
        prisms.Object.Get<Button>()!.OnClick.Raise();
        Shown<ShopPanel>();
        Assert.True(Sees("Prisms and Good Names"));
        Press("backBtn");
        // It is about the same as before.
        RunUntil(() => panel.isEntered && !UIMgr.Instance.IsPanelOpen<ShopPanel>() && Texts().Intersect(said).Count() * 2 >= said.Count);
        Rest();
        // Comparing the messages, and not just their number, makes a failure say what was logged.
        Assert.Empty(Logged.Where(entry => entry.Level >= LogLevel.Warning).Select(entry => entry.Message));

        // Reads the panel anew at each call, and as a set, so a text shown twice counts once. Half
        // of the earlier texts have to be there again: of 9, 5 are enough (5 * 2 >= 9) and 4 are
        // not. Clocks and counters may therefore change during the trip.
        HashSet<string> Texts() => [.. panel.Object.GetAllInChildren<Text>().Where(text => text.Object.IsVisibleInHierarchy()).Select(text => text.Value)];
    }

    /// <summary>A task asks for a pack, and not everybody has prisms.</summary>
    [Fact]
    public void TheWayToAPackLeadsToTheFreeOneWhileThereIsOne()
    {
        // The first half of the test rests on this, since the same area name leads elsewhere once
        // the free pull is gone.
        Assert.True(Character.Get.dailyFreePull.Available);
        NavigationHelper.NavigateToArea("purchase_packs");
        var shop = Shown<ShopPanel>();
        RunUntil(() => Sees("Today's Walk-On"));
        shop.Close();
        // Only the flag changes. The second call has the same argument as the first, so the
        // different outcome can come from nothing else.
        Merge(Character.Get.dailyFreePull, "{'available': false}");
        NavigationHelper.NavigateToArea("purchase_packs");
        Shown<ShopPanel>();
        RunUntil(() => Sees("Lamplighters"));
        // Asked after "Lamplighters" has appeared. In a shop that is still empty the free one
        // would be missing too, and the check would prove nothing.
        Assert.False(Sees("Today's Walk-On"));
    }

    /// <summary>Who is short of what the way costs looks for it in the shop first.</summary>
    [Fact]
    public void TheChosenTeamStillStandsReady()
    {
        var panel = Open<ConflictCrewSelectPanel>();
        // The list is kept over the trip, so the assertion at the end looks at the very slots that
        // were filled before it.
        var slots = panel.Object.GetAllInChildren<Conflict.ConflictCrewSlot>(includeInactive: false).ToList();
        slots[0].SetCrew(Character.Get.FindCrew(30));
        slots[1].SetCrew(Character.Get.FindCrew(34));
        LookAround(panel);
        // The null belongs to the rule: there are three slots, and the one left empty must not be
        // filled on the way back.
        Assert.Equal([30, 34, null], slots.Select(slot => slot.crew?.id));
    }

    [Fact]
    public void TheOpponentStillWaits()
    {
        var panel = Open<ShipBattleStartPanel>();
        LookAround(panel);
        // The name alone could be seen on a locked fight, so the difficulty is compared along with
        // it.
        Assert.Equal((true, false), (Sees("The Beacon Thief"), panel.CurrentDifficultyLocked()));
    }

    [Fact]
    public void TheExpeditionStillBegins()
    {
        LookAround(Open<ExpeditionPanel>());
        // The answer can be given only if the panel takes input again after the trip, and the
        // dispute that follows shows that its choice was still valid.
        Answer("Set out");
        Shown<DisputePanel>();
    }

    /// <summary>
    /// Goes from the given panel, which must be open, to the currency store and back. It returns
    /// once the panel is entered again and the shop is closed.
    /// </summary>
    private static void LookAround(UIPanel panel)
    {
        ShopPanel.OpenAsync(store: ShopPanel.CurrencyStore).Forget();
        Shown<ShopPanel>();
        // The panel has to be really left first. If back were pressed while it was still entered,
        // its return would not be tried at all.
        RunUntil(() => !panel.isEntered);
        Press("backBtn");
        RunUntil(() => panel.isEntered && !UIMgr.Instance.IsPanelOpen<ShopPanel>());
        Rest();
    }

    [Fact]
    public void FromTheResultsThePlayerGetsToThePrismsAndThenOn()
    {
        // A counter and not a flag, so that it can be seen to stand at 0 during the visit to the
        // shop and at 1 after it.
        var ends = 0;
        PurchaseResultsPanel.OpenAsync([RewardSamples.Money(Currency.Nonpremium, "nonpremium", 300)], () => ends++).Forget();
        var results = Shown<PurchaseResultsPanel>();
        RunUntil(() => App.Pressable.Find("Continue") is not null);
        results.Object.GetAllInChildren<BalanceButton>().Find(balance => balance.currency == Currency.PremiumPurchasable)!.Object.Get<Button>()!.OnClick.Raise();
        Shown<ShopPanel>();
        // A look into the shop is not yet the end of the results, so the callback must not have
        // run here.
        Assert.Equal((true, 0), (Sees("Prisms and Good Names"), ends));
        Press("backBtn");
        // Nobody presses "Continue": leaving the shop is what ends the results, and they don't
        // come up again.
        RunUntil(() => ends == 1);
        Assert.False(results.isEntered);
    }

    /// <summary>The shop from which they came would open over them.</summary>
    [Fact]
    public void FromTheResultsThePlayerGetsToTheTasks()
    {
        var shop = Run(ShopPanel.OpenAsync())!;
        // The purchase is made up and handed straight to the shop, which opens the results over
        // itself as it would after a real one.
        shop.ShowResultsAfterPurchase(new() { symbol = ShopPanel.CrewStore }, new() { rewards = new() { loot = [RewardSamples.Money(Currency.Nonpremium, "nonpremium", 300)] } });
        var results = Shown<PurchaseResultsPanel>();
        RunUntil(() => App.Pressable.Find("Continue") is not null);
        results.Object.GetAllInChildren<BalanceButton>().Find(balance => balance.currency == Currency.PremiumEarnable)!.Object.Get<Button>()!.OnClick.Raise();
        Shown<ConfirmationPopupPanel>();
        Answer(LanguageManager.Get("GoToDailyMissions"));
        Shown<Game.Activities.ActivitiesPanel>();
        // A shop that reopened would need some frames for it. Asked at once, the next line would
        // hold even then.
        Frames(90);
        Assert.False(UIMgr.Instance.IsPanelOpen<ShopPanel>());
    }

    [Fact]
    public void TheCounterOfAFactionStaysItsOwn()
    {
        // One visit comes before the real one, so the panel is used a second time and could still
        // hold the layout of the first.
        Open<FactionStorePanel>().Close();
        Rest();
        // Takes the second faction that has a layout, so falling back to the first would show
        // another name. The player needs at least two such factions, or the index throws.
        var second = Character.Get.factions.FindAll(static faction => faction.shop_layout is not null)[1];
        FactionStorePanel.OpenLayout(second);
        LookAway(Shown<FactionStorePanel>());
        Assert.True(Sees(second.name!));
    }

    [Fact]
    public void CrewIsFoundWhereItIsSold()
    {
        var service = Run(CrewSourceService.InitializeAsync(5));
        var sources = service.MerchandisingSources(Character.Get.crew.Find(crew => crew.Symbol == "ilka_voss")!);
        Assert.Contains(sources, source => (source.Key, source.Listing) == (ShopPanel.CrewStore, "lamplighters_one"));
        CrewSourceService.GoToSource(sources.Find(source => source.Key == ShopPanel.HonorStore)!);
        Shown<ShopPanel>();
        Assert.True(Sees("The Hall of Honour"));
        // Closed before the next source is followed, so that the visitors' stall comes from a new
        // opening and not from a shop that was still there.
        LookAway(Shown<ShopPanel>()).Close();
        // Whoever walks on for free comes from the visitors' stall.
        var walkOn = service.MerchandisingSources(Character.Get.crew.Find(crew => crew.Symbol == "lunet_isk")!);
        CrewSourceService.GoToSource(walkOn.Find(source => source.Key == ShopPanel.VisitorsStore)!);
        Shown<ShopPanel>();
        Assert.True(Sees("Today's Walk-On"));
    }

    [Fact]
    public void TheServerSaysWhichStoresSellCrew()
    {
        // Has to come before the service is initialised, which is when the list of stores is taken
        // up.
        Merge(Game.CrewCrafting.CrewCraftingRoot.Get(), "{'env': {'crew_source_stores': ['honor', 'a_newer_store']}}");
        var service = Run(CrewSourceService.InitializeAsync(5));
        // The store that this client doesn't know is passed over without harm. One store can give
        // several sources, hence Distinct.
        Assert.Equal([ShopPanel.HonorStore], service.CommerceSources.Select(source => source.Store).Distinct());
    }

    [Fact]
    public void ACouponLeadsToWhomItsListingBrings()
    {
        var service = Run(CrewSourceService.InitializeAsync(5));
        PlayerStoreView? store = null;
        // The view is used right after this line, so the test relies on Subscribe calling back
        // before it returns. Unsubscribing at once keeps later views from replacing it.
        ServiceManager.Resolve<Core.Platform.SDK.PlatformService>().Commerce.Subscribe(ShopPanel.HonorStore, view => store = view).Unsubscribe();
        // The offer of this listing is rewritten below to name the listing itself and then
        // "lamplighters_one", which brings ilka_voss. A search has to get past the circle to find
        // her.
        var listing = store!.listings.First(each => each.active);
        // The first leads back to where it comes from.
        listing.offer.obtain = [.. new[] { listing.symbol, "lamplighters_one" }.Select(spec => new Obtain { ent = "gift_direct_game_item", spec = spec })];
        var sources = service.MerchandisingSources(Character.Get.crew.Find(crew => crew.Symbol == "ilka_voss")!);
        // The source is the listing the player can buy in the Hall of Honour, not the one its
        // coupon points to.
        Assert.Contains(sources, source => (source.Key, source.Listing) == (ShopPanel.HonorStore, listing.symbol));
    }

    [Fact]
    public void CrewThatAnEventIsAboutIsWonThere()
    {
        var service = Run(CrewSourceService.InitializeAsync(5));
        // The index matters: the event has to come before the stores that also have her.
        var source = service.MerchandisingSources(Character.Get.crew.Find(crew => crew.Symbol == "ilka_voss")!)[0];
        Assert.Equal((CrewSource.EventStore, "lanterns_over_ostra"), (source.Key, source.Listing));
        CrewSourceService.GoToSource(source);
        Shown<EventsIntroPanel>();
        Assert.True(Sees("Lanterns over Ostra"));
    }

    [Fact]
    public void TheLiftLeadsBackIntoTheShop()
    {
        var hasLeft = false;
        ShopPanel.OpenAsync(() => hasLeft = true, ShopPanel.HonorStore).Forget();
        // The display of progress inside the shop serves as the button to the VIP panel.
        Press(Shown<ShopPanel>().Object.GetInChildren<ShopVipProgressDisplay>()!.Object.Get<Button>()!);
        Shown<VipPanel>();
        Answer("storeBtn");
        // The shop was first opened at the honor store, but the way back from the VIP panel ends
        // at the prisms.
        Assert.True(Sees("Prisms and Good Names"));
        Press("backBtn");
        // The callback belongs to the first opening. It must survive the detour, or whoever opened
        // the shop would never hear that the player has left.
        RunUntil(() => hasLeft);
    }

    /// <summary>The choice takes the shop's place for a while.</summary>
    [Fact]
    public void WhoeverHasChosenALegendStillComesBack()
    {
        // The progress is changed on the server, so the player has to be loaded again before the
        // client can offer the claim.
        Server.Edit(player => player.Character["spendings_tracker"]!["current_progress"] = 10_000);
        LoadPlayer();
        var hasLeft = false;
        ShopPanel.OpenAsync(() => hasLeft = true).Forget();
        Shown<ShopPanel>();
        Answer("_claimButton");
        Shown<PurchaseResultsPanel>();
        // Options that aren't active are found too and have to be left out of the count. The
        // tweens must have arrived before a card is read and pressed.
        RunUntil(() => SceneTree.FindAll<BeholdOptionDisplay>().Count(option => option.Object.IsActive) == 3 && Tweens.HaveArrived);
        var offered = SceneTree.FindAll<BeholdOptionDisplay>().First(option => option.Object.IsActive);
        // What the card promises is what comes aboard, buffs and all.
        var promised = offered.Object.GetAllInChildren<SkillDisplay>().Where(skill => skill.Object.IsVisibleInHierarchy()).Select(skill => skill.Value).ToList();
        Press(offered.SelectionButton);
        Answer("Take it");
        Answer("Continue");
        // The newcomer is taken to be the one with the highest id. Values are cut to whole
        // numbers, as on the card, and must come in the same order.
        Assert.Equal(promised, Character.Get.crew.MaxBy(member => member.id)!.GetSkillEntries(includeTiredModifier: false).Select(skill => (int)skill.value));
        Shown<ShopPanel>();
        Press("backBtn");
        RunUntil(() => hasLeft);
    }
}
