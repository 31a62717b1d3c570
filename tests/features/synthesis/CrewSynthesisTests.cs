/*
 * Plays crew synthesis through its panel against the local server: keystones are pressed, the
 * price is read from the labels, the call is sent and the arrival is awaited. Each test starts
 * with the panel opened by the constructor, and most go through Choose and then Call. What the
 * server holds is changed with Server.Edit and reaches the client only when the player is loaded
 * again. Afterwards crew, credits, energy and keystones are compared with what they were before.
 */
using App;
using Game.Archetype;
using Game.CrewCrafting;
using Game.Marketplace;
using Game.Zarod;
using LocalServer;

namespace Tests.Features.Synthesis;

/// <summary>Calling for crew with keystones, from the shelf to the gate.</summary>
public sealed class CrewSynthesisTests : GameTest
{
    private readonly CrewCraftingPanel _panel;

    public CrewSynthesisTests() => _panel = Open<CrewCraftingPanel>();

    private string[] Chosen => [.. _panel.SelectedKeystones.Select(keystone => keystone.ShortName)];

    /// <summary>
    /// Searches the labels by object name and returns the text as the player reads it, so prices
    /// are compared as "11,667" or "Free" and not as numbers. A name that no label has fails the
    /// test here.
    /// </summary>
    private string Text(string name) => _panel.Object.GetAllInChildren<Text>().Find(text => text.Name == name)!.Value;

    private (string Credits, string Energy) Price => (Text("_creditCostLabel"), Text("_energyCostLabel"));

    /// <summary>
    /// Gives 0 both for an item that isn't in the list and for one whose quantity is 0. Items
    /// without an archetype are passed over.
    /// </summary>
    private static long Owned(string symbol) => ZarodRoot.Get().Items.FirstOrDefault(item => item.Archetype?.symbol == symbol)?.Quantity ?? 0;

    private static int Energy => CrewCraftingRoot.Get().energy!.Balance;

    private static void Choose(params string[] keystones)
    {
        foreach (var keystone in keystones) Press(keystone);
        Rest();
    }

    /// <summary>From the receiver to whoever has answered.</summary>
    private static CrewCraftingRewardMoment Call(string agreement = "Confirm")
    {
        // The same words stand on two steps: the first press leads from the keystones to the
        // price, the last one sends the call after the agreement. In between, the agreement is
        // "Confirm", or "Buy and go on" if something is lacking.
        Answer("Send the call");
        Answer(agreement);
        Answer("Send the call");
        // Entering alone is not enough; waiting for a completion as well lets the arrival play out
        // before a test presses anything on it.
        RunUntil(() => UIMgr.Instance.FindPanel<CrewCraftingRewardMoment>() is { isEntered: true, NumCompletions: > 0 });
        return Shown<CrewCraftingRewardMoment>();
    }

    [Fact]
    public void AnEmptyShelfLeadsToTheCratesAndBack()
    {
        TakeAll<KeystoneArchetype>();
        Answer("Open your crates");
        Shown<ItemsInventoryPanel>().OnEscapePressed();
        Shown<CrewCraftingPanel>();
    }

    [Fact]
    public void WithoutCratesItLeadsToTheKeystonesAtTheMarket()
    {
        // The wider type takes the crates along with the keystones. With only the keystones gone,
        // the panel would offer the crates, as in the test above.
        TakeAll<IZarodInventoryArchetype>();
        Answer("To the market");
        Shown<MarketplacePanel>();
        var shelf = SceneTree.FindAll<MarketplaceSearchDisplay>().Single();
        Assert.NotEmpty(shelf.ShownItems);
        Assert.All(shelf.ShownItems, item => Assert.IsType<KeystoneArchetype>(item));
    }

    private void TakeAll<T>()
    {
        // The ids are gathered from the client's list first, then the same items are set to 0 on
        // the server. Without the loading at the end the client would go on showing the old
        // quantities.
        var taken = ZarodRoot.Get().Items.Where(item => item.Archetype is T).Select(item => item.id).ToList();
        Server.Edit(player =>
        {
            foreach (var id in taken) player["zarod_root"]!["items"].WithId(id)!["quantity"] = 0;
        });
        LoadPlayer();
    }

    [Fact]
    public void EachKeystoneLeavesFewerPeopleAndSaysWhatTheyCost()
    {
        // With nothing chosen, all 73 can answer and no price is asked. Each keystone then narrows
        // the crowd, from 73 to 5, to 3 and to 1, and the price follows whoever is left: 11,667
        // credits for three, 15,000 for Cobalt alone.
        Assert.Equal((73, ("0", "0")), (_panel.FilteredCrew.Count, Price));
        Assert.NotNull(Pressable.Find("Ostran"));
        Choose("Wrought");
        Assert.Equal(5, _panel.FilteredCrew.Count);
        Choose("Science");
        Assert.Equal(["Cobalt", "Fenwick", "Larkspur"], _panel.FilteredCrew.Select(crew => crew.ShortName).Order());
        Assert.Equal(("11,667", "100"), Price);
        Choose("Spy");
        Assert.Equal(("Cobalt", ("15,000", "120")), (Assert.Single(_panel.FilteredCrew).ShortName, Price));
        Choose("Legend");
        Assert.Empty(_panel.FilteredCrew);
        Assert.True(Sees("Nobody can answer"));
        // A fifth pushes out the oldest, and one that is pressed again comes back, whatever else is being taught.
        TutorialStateMachineManager.Instance.ActiveStateMachine = new TutorialStateMachine();
        // Wrought, Science, Spy and Legend are chosen by now. Medic is the fifth, so Wrought drops
        // out; the second press on Legend takes it back, which leaves Science, Spy and Medic in
        // the order of choosing.
        Choose("Medic", "Legend");
        Assert.Equal(["Science", "Spy", "Medic"], Chosen);
    }

    [Fact]
    public void WhoeverAnswersIsPaidForOnceAndIsThere()
    {
        // These are read before the call, because the call changes all four. The later comparison
        // expects one more crew member, 15000 credits and 120 energy less, and a single
        // android_keystone used.
        var (crew, credits, energy, stones) = (Character.Get.crew.Count, Account.Instance.money, Energy, Owned("android_keystone"));
        Choose("Wrought", "Spy");
        var arrival = Call();
        Assert.True(Sees("Cobalt Tern"));
        Assert.Equal((crew + 1, credits - 15000, energy - 120, stones - 1), (Character.Get.crew.Count, Account.Instance.money, Energy, Owned("android_keystone")));
        Assert.False(_panel.isEntered);
        Answer("Continue");
        // After "Continue" the panel is back with nothing chosen and the full 73, so the next call
        // can't start with keystones that have just been used up.
        Assert.Equal((true, false, 0, 73), (_panel.isEntered, arrival.isEntered, _panel.SelectedKeystones.Count, _panel.FilteredCrew.Count));
    }

    [Fact]
    public void WhoeverWelcomesThemInTheQuartersFindsTheReceiverReadyForTheNextCall()
    {
        Choose("Wrought", "Spy");
        Call();
        Answer("crewQuartersBtn");
        Shown<CrewDetailsPanel>().OnEscapePressed();
        Shown<CrewCraftingPanel>();
        Assert.Empty(Chosen);
    }

    [Fact]
    public void TheBackKeyLeadsFromThePriceToTheKeystones()
    {
        Choose("Wrought", "Spy");
        Answer("Send the call");
        Assert.Null(Pressable.Find("Medic"));
        // The first Escape only goes back from the price to the keystones, and the choice is kept.
        // The second one, pressed where the keystones are shown, closes the panel.
        _panel.OnEscapePressed();
        Rest();
        Assert.NotNull(Pressable.Find("Medic"));
        Assert.Equal(["Wrought", "Spy"], Chosen);
        _panel.OnEscapePressed();
        RunUntil(() => !_panel.isEntered);
    }

    [Fact]
    public void WhatACallTakesCanBeReadInEachLanguage()
    {
        // So many can answer that something is saved.
        Choose("Officer");
        Answer("Send the call");
        Rest();
        ReadInEachLanguage();
    }

    [Fact]
    public void WhatIsLackingIsBoughtAlong()
    {
        var merits = Account.Instance.premiumEarnable;
        Choose("Legend");
        Answer("Send the call");
        Assert.True(Sees("The rest costs 35 Merits."));
        // Goes back to the keystones, because Call begins with the press that leads from there to
        // the price.
        Press("confirmationBack");
        Rest();
        Call("Buy and go on");
        // The player starts with 180 energy, too little for this call. 30 are left over, so the
        // purchase adds more than exactly what was lacking.
        Assert.Equal((merits - 35, 30), (Account.Instance.premiumEarnable, Energy));
        Answer("Crew quarters");
        Assert.Equal(5, Shown<CrewDetailsPanel>().SelectedCrew!.MaxRarity);
    }

    [Fact]
    public void ACouponPaysOnceAndForAll()
    {
        Server.Edit(player => player["crew_crafting_root"]["energy"]!["coupons"] = 1);
        // The panel is closed while the coupon is loaded and opened again afterwards, so that its
        // price is worked out with the coupon. Price still reads through _panel, which relies on
        // the panel being the same object when it is reopened.
        _panel.Close();
        LoadPlayer();
        Open<CrewCraftingPanel>();
        var (credits, energy) = (Account.Instance.money, Energy);
        Choose("Proven");
        Assert.Equal(("Free", "Free"), Price);
        Call();
        Assert.Equal((credits, energy, 0), (Account.Instance.money, Energy, CrewCraftingRoot.Get().energy!.Coupons));
    }

    [Fact]
    public void AKeystoneThatIsMissingIsNamed()
    {
        // The player doesn't own this keystone, so it can be pressed only once the unowned ones
        // are shown as well.
        Press("_showUnownedToggle");
        Choose("Pilot");
        Press("Send the call");
        RunUntil(() => Sees("You need these keystones"));
        Answer("All right");
        Assert.Equal(["Pilot"], Chosen);
    }

    /// <summary>Nothing is lost, and the player can try again at once.</summary>
    [Fact]
    public void ACallThatFailsLeavesEverythingAsItWas()
    {
        Choose("Wrought", "Spy");
        // Must be set before the last press, since that is when the request goes out. The server
        // then answers crew_crafting/craft with a 503.
        Server.Switches.Faults["crew_crafting/craft"] = Fault.Error(503);
        Answer("Send the call");
        Answer("Confirm");
        Answer("Send the call");
        RunUntil(() => SceneTree.FindAll<ErrorPanel>().Any());
        Assert.Equal((2, 180, false), (_panel.SelectedKeystones.Count, Energy, UIMgr.Instance.IsPanelOpen<CrewCraftingRewardMoment>()));
        // A lock that stayed behind after the error would keep the player from trying again, so
        // the test ends only when no lock is left.
        RunUntil(() => !UIMgr.Instance.IsAnyUILocked);
    }

    /// <summary>Who may answer follows from the keystones, whatever a client claims.</summary>
    [Theory]
    [InlineData(new[] { 5201, 5202 }, new[] { 1066 })]
    [InlineData(new[] { 5201, 5201 }, new[] { 1065 })]
    [InlineData(new[] { 5217 }, new[] { 1012 })]
    [InlineData(new int[0], new int[0])]
    public void TheServerTakesNoOtherCrewThanTheKeystonesLeave(int[] keystones, int[] claimed)
    {
        // The request is sent directly, past the panel and whatever it would hold back. Among the
        // cases are the same keystone given twice and two empty lists. Each must be an error that
        // leaves crew, credits and the three android_keystones untouched.
        var (crew, credits) = (Character.Get.crew.Count, Account.Instance.money);
        var reply = Run(CrewCraftingMessages.Craft().ArrayParam("keystone_archetype_ids", keystones).ArrayParam("crew_archetype_ids", claimed).SendAsync(lockUI: false));
        Assert.True(reply.IsError);
        Assert.Equal((crew, credits, 3), (Character.Get.crew.Count, Account.Instance.money, Owned("android_keystone")));
    }

    [Fact]
    public void EnergyThatHasComeBackCanBeSpent()
    {
        // Twenty hours bring back enough energy for the call that otherwise needs Merits, so the
        // Merits stay as they are and 50 energy remains.
        Time.Leap(TimeSpan.FromHours(20));
        var merits = Account.Instance.premiumEarnable;
        Choose("Legend");
        Call();
        Assert.Equal((merits, 50), (Account.Instance.premiumEarnable, Energy));
    }

    /// <summary>Somebody's name finds all keystones that fit, also those that the player doesn't have.</summary>
    [Fact]
    public void ANameFindsItsKeystones()
    {
        _panel.ShowKeystones(_panel.AllowedCrew.First(crew => crew.symbol == "corin_asher"));
        Rest();
        // Sorting by the place in the expected list makes the panel's own order irrelevant. A name
        // that isn't expected gets -1 and comes first, so an extra keystone fails the test as
        // surely as a missing one.
        Assert.Equal(["Ostran", "Pilot", "Unsung", "Command", "Security"],
            _panel.Object.GetInChildren<KeystoneInventoryDisplay>()!.FilteredKeystones.Select(keystone => keystone.ShortName).OrderBy(name => Array.IndexOf(["Ostran", "Pilot", "Unsung", "Command", "Security"], name)));
    }

    [Theory]
    [InlineData(0, -1, new[] { -1 })]
    [InlineData(1, 0, new[] { 0 })]
    [InlineData(3, 1, new[] { 0, 2 })]
    public void NobodyFlashesUpTwiceInTheSamePlaceUnlessThereIsNoOther(int count, int before, int[] expected) =>
        Assert.Equal(expected, Enumerable.Range(0, 60).Select(_ => CrewCraftingRewardMoment.PickOther(count, before)).Distinct().Order());
}
