/*
 * Plays the first purchase of a new captain against the local server, from the shop to the reveal
 * of the crate. The constructor signs a veteran in to the game and the platform, provides the
 * StoreService and opens the HUD, in that order. Begin runs the whole chapter as a state machine,
 * and the test answers its prompts or gets ahead of them. The other tests queue single commands
 * with Queue or RunToEnd and look at the server's record of the player, the credits and the open
 * panels.
 */
using System.Text.Json.Nodes;
using Core.Service;
using Game.Offers;
using Game.Shop;
using LocalServer;

namespace Tests;

/// <summary>The chapter of a new captain in the shop.</summary>
public sealed class TutorialShopTests : TutorialCommandTest, ITutorialStateStorage
{
    /// <summary>
    /// The inside of a JSON object without its braces, so that a test can append further settings.
    /// </summary>
    private const string Buy = "'command': 'purchase_bundle', 'bundle_symbol': 'first_crate'";

    private readonly HUD _home;

    public TutorialShopTests()
    {
        LoadConfig();
        LoadPlatform();
        // Rolls that are still open are removed before the sign-in, so that they can't get in the
        // way of the chapter.
        SignInAsVeteran(player => player.Character["behold_reward_rolls"]!.AsArray().Clear());
        SignInToPlatform();
        ServiceManager.ProvideWithDefaultContainer(new StoreService());
        _home = Open<HUD>();
    }

    private static StoreService Stores => ServiceManager.Resolve<StoreService>();

    /// <summary>
    /// No stored state, so the chapter starts from its beginning, and the states it reaches are not
    /// kept.
    /// </summary>
    string? ITutorialStateStorage.GetTutorialState(string tutorial) => null;

    void ITutorialStateStorage.SetTutorialState(string tutorial, string state) { }

    /// <summary>The whole chapter, with the server's own words.</summary>
    private TutorialStateMachine Begin()
    {
        var chapter = new World().Find("tutorials", "first_purchase")!;
        // The captain here has done the quest that it waits for.
        chapter["states"]![0]!["enter_condition"] = new JsonObject { ["event"] = "begin" };
        var machine = Read<TutorialStateMachine>(chapter.ToJsonString());
        // The first state waits for "begin", so the machine has to be initialized and registered
        // before that event is fired below.
        machine.Initialize(this);
        TutorialStateMachineManager.Instance.Register(machine);
        Manager.StartProcessingCommands();
        TutorialStateMachineManager.Instance.FireEvent("begin");
        RunUntil(() => Sees("See who is selling"));
        return machine;
    }

    /// <summary>Nobody is asked to buy what he has bought himself.</summary>
    [Fact]
    public void WhoeverIsFasterThanTheGuideHasDoneIt()
    {
        var machine = Begin();
        // The captain buys by himself while the guide still stands at its first message. The
        // callback opens the results, as the shop would.
        var hasBought = new PurchaseFlow(new StoreContentPrefab.PlayerStoreV2Adapter("first_purchase"), new StoreContentPrefab.PlayerListingV2Adapter("first_crate"), bought => PurchaseResultsPanel.OpenAsync(bought.rewards?.loot ?? [], static () => { }).Forget(), false).ExecuteAsync();
        Assert.True(Run(hasBought));
        // The purchase alone completes the chapter, before the remaining commands have run.
        Assert.True(machine.IsCompleted);
        // Taken after the captain's own purchase: if the guide bought again, the credits would
        // fall.
        var credits = Account.Instance.money;
        RunUntil(() =>
        {
            // The reveal may need several presses, so the button is pressed whenever it is there
            // until the queue is empty.
            if (App.Pressable.Find("Continue") is not null) Press("Continue");
            return !Manager.HasCommands;
        }, seconds: 30);
        Assert.Equal((credits, 0), (Account.Instance.money, ServerLog.Count));
    }

    /// <summary>With somebody who does as he is told.</summary>
    [Fact]
    public void ANewCaptainIsLedThroughTheFirstPurchase()
    {
        var machine = Begin();
        Answer("HomeShops");
        RunUntil(() => Sees("Look at the packs"));
        Answer("HomePortal");
        RunUntil(() => Sees("Pay, and open it"));
        // Nobody pays for him: he presses the price himself.
        var credits = Account.Instance.money;
        // No reveal has begun, so nothing has been bought yet. The 500 credits are gone only after
        // "Open".
        Assert.Null(App.Pressable.Find("Continue"));
        Answer("Open");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<PurchaseResultsPanel>());
        Assert.Equal(credits - 500, Account.Instance.money);
        RunUntil(() =>
        {
            if (App.Pressable.Find("Continue") is not null) Press("Continue");
            return !Manager.HasCommands;
        }, seconds: 30);
        Assert.True(machine.IsCompleted);
        // Who waits at the airlock has nothing that a new captain could pay for: nobody is led there.
        Assert.False(UIMgr.Instance.IsPanelOpen<SpecialOfferMultiPanel>() || UIMgr.Instance.IsPanelOpen<ShopPanel>() || UIMgr.Instance.IsAnyUILocked || Manager.HasCommands);
        // The shop's first place shows its usual store again after the chapter had taken it.
        Assert.Equal("crew", Account.Instance.shopConfig.Stores[0].DataKey);
        Assert.True(_home.isEntered);
    }

    [Fact]
    public void WhatWasBoughtIsRevealedOneByOneAndARefusalHoldsNobodyUp()
    {
        // With "show_cookie_ui" the reward comes in its own popup, and the general results panel
        // stays closed.
        Queue(Buy + ", 'show_cookie_ui': true");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>());
        RunUntil(() => !Manager.HasCommands);
        Assert.False(UIMgr.Instance.IsPanelOpen<PurchaseResultsPanel>());
        // There is only one.
        var credits = Account.Instance.money;
        // The second purchase is refused. The command must still end, and no credits may be taken.
        RunToEnd(Buy + ", 'show_ui': true");
        Assert.Equal(credits, Account.Instance.money);
    }

    /// <summary>The first gift may have brought one of those who could be in it.</summary>
    [Fact]
    public void TheFirstCrateHoldsSomebodyNew()
    {
        var world = new World();
        var possible = LootTables.Crew(world, "lamplighters_loot_pull").ToList();
        // One crew member for each highest rarity in the crate. Whichever rarity is drawn, there
        // is then exactly one whom the captain lacks.
        var awaited = possible.GroupBy(crew => crew.MaxRarity).Select(crew => crew.First().Id).ToHashSet();
        Server.Edit(player =>
        {
            var crew = player.Character["crew"]!.AsArray();
            // The matches are copied to a list first, because removing from the array while going
            // through it would fail.
            foreach (var member in crew.Where(member => awaited.Contains(member!.Int("archetype_id"))).ToList()) crew.Remove(member);
            // Everybody else from the crate joins the crew, so that only the awaited ones would be
            // new.
            foreach (var other in possible.Where(other => !awaited.Contains(other.Id))) crew.Add(CrewRecord.New(world, other, player.NextId(), rarity: 1, level: 1).Json);
        });
        RunToEnd(Buy);
        // Exactly one of them has come: the crate gave neither somebody already there nor two at
        // once.
        Server.Edit(player => Assert.Single(player.Character["crew"]!.AsArray(), member => awaited.Contains(member!.Int("archetype_id"))));
    }

    [Fact]
    public void ALostPurchaseIsTriedAgain()
    {
        // The purchase itself fails at first. "OK" must send it again, and the count of 1 below
        // shows that it was made once and not twice.
        Server.Switches.Faults["commerce/buy_v2_offer"] = Fault.Error(503);
        Queue(Buy);
        Shown<ErrorPanel>();
        Server.Switches.Faults.Clear();
        Answer("OK");
        RunUntil(() => !Manager.HasCommands);
        Server.Edit(player => Assert.Equal(1, (int)player.Hidden["purchases"]!["first_crate"]!["count"]!));
    }

    /// <summary>Who closes the game right after the purchase isn't sent to buy it again.</summary>
    [Fact]
    public void TheStoreTellsWhetherItWasBought()
    {
        Assert.False(IsBought("first_purchase"));
        RunToEnd(Buy);
        Assert.True(IsBought("first_purchase"));
        // A store that doesn't exist gives a plain false, so the tutorial isn't left without an
        // answer.
        Assert.False(IsBought("nowhere"));

        static bool IsBought(string store)
        {
            bool? answer = null;
            new TutorialCondition(new Dictionary<string, object?> { ["event"] = "BundlePurchased", ["store"] = store, ["symbol"] = "first_crate" }).Poll(isSo => answer = isSo);
            // This answer comes from the server, so it has to be waited for.
            RunUntil(() => answer is not null);
            return answer!.Value;
        }
    }

    [Fact]
    public void WithoutOffersTheInterfaceIsGivenBack()
    {
        // The offers are asked for under the platform user's id, so the fault hits just this
        // request.
        Server.Switches.Faults[$"object/commerce/{ServiceManager.Resolve<Core.Platform.SDK.PlatformService>().User.id}"] = Fault.Error(503);
        RunToEnd("'command': 'show_store_front'");
        // The command must end without offers and release both the lock on the interface and the
        // one on the disputes, or the player could press nothing.
        Assert.Equal((false, false, false), (UIMgr.Instance.IsAnyUILocked, DisputeInfoPrefab.isLockedForTutorial, UIMgr.Instance.IsPanelOpen<SpecialOfferMultiPanel>()));
    }

    [Fact]
    public void ASkippedChapterLeavesTheShopAsItWas()
    {
        // The first command puts the tutorial's store in the place of "crew". The second names a
        // store that isn't there and has to end without changing anything.
        RunToEnd("'command': 'replace_storefront', 'name': 'crew', 'symbol': 'first_purchase'", "'command': 'replace_storefront', 'name': 'nowhere', 'symbol': 'first_purchase'");
        Assert.Equal("first_purchase", Account.Instance.shopConfig.Stores[0].DataKey);
        Assert.Null(Run(Stores.FetchShopStoresAsync()));
        Assert.Equal("first_crate", Stores.ShopStoreViews["first_purchase"].listings.Single().symbol);
        // Undoes the replacement, which would otherwise outlast the chapter.
        TutorialEffects.Reset();
        Assert.Equal("crew", Account.Instance.shopConfig.Stores[0].DataKey);
    }
}
