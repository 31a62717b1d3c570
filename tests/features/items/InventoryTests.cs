/*
 * Drives the inventory panel by its on-screen controls and compares what it lists, what its
 * details say and what the hold then contains. The constructor opens the panel, and xUnit builds a
 * new instance for each test, so a test starts from a freshly opened one. A press, search or
 * answer changes the panel or goes to the local server, and the helpers then read texts by object
 * name and amounts from the game's root. Where a reply or a redraw takes time, RunUntil or Frames
 * has to come before the assertion.
 */
using Game.Zarod;
using LocalServer;

namespace Tests.Features.Items;

/// <summary>The hold of a captain in the middle of the game.</summary>
public sealed class InventoryTests : GameTest
{
    private readonly ItemsInventoryPanel _panel = null!;

    public InventoryTests() => _panel = Open<ItemsInventoryPanel>();

    private string Chosen => Text("_itemName");
    private IEnumerable<string> Names => _panel.FilteredItems.Select(item => item.name);

    /// <summary>
    /// Takes the first text of that object name; when there is none, Find gives null and the test
    /// ends with an exception instead of a failed comparison.
    /// </summary>
    private string Text(string name) => _panel.Object.GetAllInChildren<Text>().Find(text => text.Name == name)!.Value;

    private void Search(string text)
    {
        var bar = _panel.Object.GetInChildren<SearchBar>()!;
        bar.Open();
        bar.Search(text);
        Frames(2);
    }

    /// <summary>
    /// Counts the first stack with that symbol and gives 0 when none is held, so amounts can still
    /// be compared once a stack is gone.
    /// </summary>
    private static long Owned(string symbol) => ZarodRoot.Get().Items.FirstOrDefault(item => item.Archetype?.symbol == symbol)?.Quantity ?? 0;

    private void Answer(string title, string button)
    {
        RunUntil(() => Sees(title));
        Press(button);
    }

    [Fact]
    public void AFilterAndASearchShowLess()
    {
        Assert.DoesNotContain("Hourglass Band", Names);
        Press("Shuttle boosts");
        // What helps on voyages helps shuttles too, if it brings luck.
        Assert.Equal(["Swift Lantern", "Peppermint Tea", "Bridge Tonic", "Long Flare", "Steady Hand"], Names);
        // The tab and the search narrow the list together, and the choice moves to the first thing
        // left. When nothing is left, the button to discard has to go too.
        Press("Component");
        Search("hull");
        Assert.Equal(["Hull Plate", "Fine Hull Plate"], Names);
        Assert.Equal("Hull Plate", Chosen);
        Search("nothing like it");
        Assert.True(Sees("Nothing is called that."));
        Assert.Null(App.Pressable.Find("Discard"));
    }

    [Fact]
    public void ANameIsFoundWhereverItMayPart()
    {
        // The name holds a soft hyphen, which only marks where a line may break. The search is
        // typed without it and in lower case and still has to match, while the listed name keeps
        // it.
        Character.Get.items.Find(item => item.name == "Hull Plate")!.name = "Rumpf\u00ADplatte";
        Search("rumpfplatte");
        Assert.Equal(["Rumpf\u00ADplatte"], Names);
    }

    [Fact]
    public void DiscardingAsksFirstAndTakesWhatWasShown()
    {
        Press("Faction Charter");
        Assert.Equal("Ostran Charter", Chosen);
        Press("Discard");
        Answer("All 2 of Ostran Charter will be gone for good.", "cancelBtn");
        Frames(30);
        Assert.Contains("Ostran Charter", Names);
        Press("Discard");
        Answer("All 2 of Ostran Charter will be gone for good.", "confirmBtn");
        RunUntil(() => !Names.Any());
        // With nothing chosen there is nothing that a press or the next second could act on.
        Assert.Null(App.Pressable.Find("Discard"));
        Frames(120);
        Assert.DoesNotContain(Character.Get.items, item => item.symbol == "ostran_charter");
    }

    [Fact]
    public void WhatHasExpiredIsGoneAndTheChoiceStaysInTheList()
    {
        var writ = Character.Get.items.Find(item => item.symbol == "hunters_writ")!;
        Search("writ");
        Assert.Matches("1[12]", Text("_expiresIn"));
        // The text shows 11 or 12 before this, so a leap of 13 hours passes the end in both cases.
        Time.Leap(TimeSpan.FromHours(13));
        RunUntil(() => !Character.Get.items.Contains(writ));
        Frames(5);
        Assert.True(Sees("Nothing is called that."));
        Assert.Null(App.Pressable.Find("Discard"));
    }

    /// <summary>The definition tells hours.</summary>
    [Fact]
    public void EquipmentOfTheContinuumSaysHowLongItLasts()
    {
        Press("Continuum");
        Press("Hourglass Band");
        RunUntil(() => Sees("168 hours"));
    }

    /// <summary>Effects take no room on the shelves.</summary>
    [Fact]
    public void AsManyThingsAreCountedAsThereAre() => Assert.Equal($"{_panel.FilteredItems.Count}", Text("_currentTotalAmount"));

    [Fact]
    public void TheBackKeyOpensACrateAtOnceAndThenClosesIt()
    {
        Press("Crates");
        Press("Open");
        Shown<PurchasePopupPanel>();
        Press("confirmBtn");
        // The popup has to exist before the back key is sent, or the key would not be meant for
        // it. The first key skips to the opened crate with its OK button; the second removes the
        // popup and leaves the panel entered.
        RunUntil(() => _panel.Object.GetInChildren<Game.CrewCrafting.UncratePopup>() is not null);
        _panel.OnEscapePressed();
        Assert.True(Sees("OK"));
        _panel.OnEscapePressed();
        Assert.Equal((true, null), (_panel.isEntered, _panel.Object.GetInChildren<Game.CrewCrafting.UncratePopup>()));
    }

    /// <summary>
    /// The amount may stand beside the action or one level down under root. Single quotes become
    /// double ones, so the first case is read as [{"action": "ephemeral", "ism_received": 5}].
    /// </summary>
    [Theory]
    [InlineData("'ism_received': 5")]
    [InlineData("'root': {'ism_received': 5}")]
    public void TheReplyTellsWhatDustHasBrought(string reply) => Assert.Equal(5,
        Game.CrewCrafting.CrewCraftingMessages.DustEphemeralResponse.Read(new($"[{{'action': 'ephemeral', {reply}}}]".Replace('\'', '"'))).IsmReceived);

    /// <summary>The first come before there is a use for them.</summary>
    [Theory]
    [InlineData("Keystones", "Put it into synthesis, and somebody like that joins your crew.")]
    [InlineData("Crates", "Holds a keystone, with which synthesis calls somebody new to your crew.")]
    public void WhoeverCouldGrindItKnowsWhatItWillBeFor(string tab, string use)
    {
        Press(tab);
        Assert.Equal(use, Text("_itemUse"));
        // This is one level below the opening, so level + 1 in the expected sentence is the level
        // of the place itself. The tab is left and entered again so that the text is made with the
        // new level.
        Character.Get.level = GamePlaces.Get<SynthesisPlace>().Level - 1;
        Press("Items");
        Press(tab);
        use += $" Crew synthesis opens at captain level {Character.Get.level + 1}.";
        Assert.Equal(use, Text("_itemUse"));
        Press("Grind to dust");
        RunUntil(() => SceneTree.FindAll<Text>().Exists(text => text.Value.EndsWith($"Market Coins.\n\n{use}", StringComparison.Ordinal)));
    }

    [Fact]
    public void ACrateCostsCoinsAndHoldsAKeystone()
    {
        Press("Crates");
        Press("Skills");
        // The keystones are summed over their archetype, since the test doesn't know which one the
        // crate will bring.
        var (coins, crates, keystones) = (Owned("ism_subcoin"), Owned("skill_keystone_crate"), ZarodRoot.Get().Items.Where(item => item.Archetype is Game.Archetype.KeystoneArchetype).Sum(item => item.Quantity));
        Press("Open");
        Answer("confirmBtn");
        RunUntil(() => Sees("OK"));
        Assert.Equal((coins - 20, crates - 1, keystones + 1),
            (Owned("ism_subcoin"), Owned("skill_keystone_crate"), ZarodRoot.Get().Items.Where(item => item.Archetype is Game.Archetype.KeystoneArchetype).Sum(item => item.Quantity)));
        Assert.Equal("Crate of Skills", Chosen);
    }

    /// <summary>Its picture tells whose it is, and alone would look like somebody's head.</summary>
    [Fact]
    public void ACrateLooksLikeOneOnTheStand()
    {
        var stand = _panel.Object.GetInChildren<ItemStand>()!.Object;
        Assert.Equal((true, false), Shown());
        Press("Crates");
        Assert.Equal((false, true), Shown());
        Press("Keystones");
        Assert.Equal((true, false), Shown());

        (bool, bool) Shown() => (stand.GetInChildren<ForgedItem>() is not null, stand.GetInChildren<Game.CrewCrafting.KeystoneCrateDisplay3D>() is not null);
    }

    /// <summary>Nobody is told of money that the server then doesn't give.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void DustIsShownOnceItIsThere(bool isRefused)
    {
        Run(ItemsInventoryPanel.OpenWith(ItemsInventoryPanel.PanelState.Keystones).ContinueWith(_ => true));
        Press("Navigator");
        Assert.Equal("Navigator keystone", Chosen);
        // The fault has to be in place before the press that sends the request. If refused, the
        // coins stay as they were and no reward popup opens; otherwise there are 5 more.
        if (isRefused) Server.Switches.Faults["crew_crafting/dust"] = LocalServer.Fault.Error(503);
        var coins = Owned("ism_subcoin");
        Press("Grind to dust");
        Answer("Grind this keystone to dust?", "confirmBtn");
        RunUntil(() => isRefused ? SceneTree.FindAll<ErrorPanel>().Any() : UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>());
        Assert.Equal((isRefused ? coins : coins + 5, !isRefused), (Owned("ism_subcoin"), UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>()));
    }
}
