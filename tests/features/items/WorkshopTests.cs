/*
 * Drives the crafting panel inside the crew details panel by pressing its buttons, then compares
 * stock, money and breadcrumbs. xUnit builds a new instance for each test, so the constructor
 * opens fresh panels, _way starts empty and _madeRoots starts at 0. OpenWorkshop puts a recipe on
 * the bench, and afterwards Parts reads the rows shown while Count reads the captain's hold. The
 * expected amounts are literals taken from the sample captain's goods, so changing that sample
 * breaks them. Presses take effect over later frames, which is why RunUntil or Frames mostly comes
 * before an assertion.
 */
using Game.Archetype;
using Game.CrewQuarters;

namespace Tests.Features.Items;

/// <summary>Making things of their parts, with the hold of a captain in the middle of the game.</summary>
public sealed class WorkshopTests : GameTest
{
    private readonly CrewDetailsPanel _quarters;
    private readonly CraftingPanel _workshop;
    private readonly Way _way = new();
    /// <summary>
    /// Raised by OnCraftRoot, which tells the item at the root of the way from a part made for it:
    /// it stays 0 when only copper_coil_3 is made for surgeons_loupe.
    /// </summary>
    private int _madeRoots;

    public WorkshopTests()
    {
        _quarters = Open<CrewDetailsPanel>();
        // The bench is a child that may still be inactive when the quarters open, so the search
        // has to include inactive objects.
        _workshop = _quarters.Object.GetInChildren<CraftingPanel>(includeInactive: true)!;
        _workshop.OnCraftRoot.Add(() => _madeRoots++);
    }

    /// <summary>
    /// Adds up all stacks with the symbol and gives 0 when there is none.
    /// </summary>
    private static int Count(string symbol) => Character.Get.items.Where(item => item.symbol == symbol).Sum(item => item.Quantity);

    /// <summary>
    /// Evaluated anew at each reading, so the same property can be polled in RunUntil. A row with
    /// 640 held and 2 needed reads "hull_plate 640/2".
    /// </summary>
    private IEnumerable<string> Parts => _workshop.Object.GetAllInChildren<WorkshopPart>().Select(part => $"{part.Archetype!.symbol} {part.Owned}/{part.Needed}");

    /// <summary>
    /// The symbols run from the root recipe to the one on the bench: with "surgeons_loupe",
    /// "copper_coil_3" the coil is made first and the loupe is where the way leads back to.
    /// </summary>
    private void OpenWorkshop(params string[] symbols)
    {
        _way.breadcrumbs = [.. symbols.Select(symbol => Run(ArchetypeCache.Get.FetchBySymbolAsync<ItemArchetype>(symbol))!)];
        _quarters.CrewQuartersEquipmentPanelsController.DoCraftWithContext(_way);
        // Rows need the archetypes of their parts, so the fetches must end before the 30 frames in
        // which the panel settles.
        RunUntil(() => !ArchetypeCache.Get.HasPendingFetches);
        Frames(30);
    }

    [Fact]
    public void PartsBecomeAnItemAndThePriceIsPaid()
    {
        OpenWorkshop("torque_wrench");
        Assert.Equal(["hull_plate 640/2", "copper_coil 1200/1"], Parts);
        var money = Account.Instance.money;
        Press("Craft");
        RunUntil(() => _madeRoots == 1);
        // From 640 and 1200 the recipe takes 2 and 1, which leaves 638 and 1199. The price of 200
        // is measured against the money read before the press.
        Assert.Equal((1, 638, 1199, money - 200), (Count("torque_wrench"), Count("hull_plate"), Count("copper_coil"), Account.Instance.money));
        // There is nothing more to do here.
        Assert.False(_workshop.isEntered);
    }

    [Fact]
    public void MissingPartsAreMadeInOneGoAfterOneQuestion()
    {
        OpenWorkshop("surgeons_loupe", "copper_coil_3");
        var money = Account.Instance.money;
        Press("Build all");
        RunUntil(() => Sees("Build all?"));
        // One of 300, and three of 120 for it.
        Assert.True(Sees("This makes the missing parts too, for 660 Credits in all."));
        Press("confirmBtn");
        // Once the part is made, the bench steps back to the recipe that needs it.
        RunUntil(() => _workshop.TargetArchetype?.symbol == "surgeons_loupe");
        // The price is 300 + 3 × 120 = 660. Of 1200 copper coils 9 are used up, and of 9 crystals
        // 1.
        Assert.Equal((1, 1191, 8, money - 660), (Count("copper_coil_3"), Count("copper_coil"), Count("glow_crystal_2"), Account.Instance.money));
        // The loupe is the root and hasn't been made yet, so the finished part must not raise the
        // event.
        Assert.Equal(0, _madeRoots);
    }

    [Fact]
    public void WhoIsInAHurryDoesNotLeaveTheRecipeThatNeedsThePart()
    {
        OpenWorkshop("surgeons_loupe", "copper_coil_3");
        Press("Build all");
        RunUntil(() => Sees("Build all?"));
        Press("confirmBtn");
        // Escape is pressed in the gap where the bench is inactive but the UI takes input again.
        // The 300 frames after it give a late step time to close the recipe, which the assertion
        // would then catch.
        RunUntil(() => !_workshop.isActive && !UIMgr.Instance.IsAnyUILocked);
        UIMgr.Instance.OnEscapeKeyPressed();
        Frames(300);
        Assert.Equal(("surgeons_loupe", 0, true), (_workshop.TargetArchetype?.symbol, _madeRoots, _workshop.isActive));
    }

    [Fact]
    public void DevelopersHaveAMissingPartGivenToThem()
    {
        (Character.Get.itemGodMode, Character.Get.itemGodQuantity) = ("default", 3);
        OpenWorkshop("signal_lamp_2");
        Press(_workshop.Object.GetInChildren<WorkshopPart>()!.Object.GetInChildren<Button>()!);
        RunUntil(() => App.Pressable.Find("Cheat it to me") is not null);
        Press("Cheat it to me");
        // The quantity of 3 set above covers the whole need, so the row goes from 0/3 to 3/3.
        RunUntil(() => Parts.Contains("signal_lamp 3/3"));
    }

    [Fact]
    public void AMissingPartShowsWhereItIsWonAndTheWayLeadsBackToItsRecipe()
    {
        OpenWorkshop("signal_lamp_2");
        Press("Craft");
        RunUntil(() => Sees("Parts are missing"));
        // Closes the notice about missing parts, so that the next press reaches the row of the
        // part.
        UIMgr.Instance.OnEscapeKeyPressed();
        Frames(30);
        Press(_workshop.Object.GetInChildren<WorkshopPart>()!.Object.GetInChildren<Button>()!);
        RunUntil(() => Sees("The Beacon Thief"));
        // The recipe stays, but it's the part that is looked for.
        Assert.Equal(["signal_lamp 0/3"], Parts);
        Assert.True(Sees("3 missing"));
        Assert.Null(App.Pressable.Find("Craft"));
        // Looking for a part doesn't add a step to the way, or going back would end at the part
        // and not at its recipe.
        Assert.Equal(["signal_lamp_2"], _way.breadcrumbs.Select(step => step.symbol));

        // It can be played from here.
        Press("The Beacon Thief");
        Frames(3);
        Press("Set out");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<QuestPopup>() && !UIMgr.Instance.IsAnyUILocked);
        UIMgr.Instance.ClosePanel<QuestPopup>();
        Frames(30);
        UIMgr.Instance.OnEscapeKeyPressed();
        Frames(30);
        Assert.False(Sees("The Beacon Thief"));
        // The first Escape has taken the mission off the screen; this second one closes the bench
        // and leaves the quarters open.
        UIMgr.Instance.OnEscapeKeyPressed();
        Assert.Equal((false, true), (_workshop.isEntered, _quarters.isEntered));
    }

    /// <summary>Whatever has led the player away from the bench, such as a look at a mission that isn't open yet.</summary>
    [Fact]
    public void AnotherScreenLeadsBackToTheBench()
    {
        var (crew, item) = (Character.Get.crew.First(static member => !member.WearsContinuum), Run(ArchetypeCache.Get.FetchBySymbolAsync<ItemArchetype>("signal_lamp_2"))!);
        var slot = new EquipPanelContext(crew, 0);
        slot.Reopen(controller => controller.DoCraftWithContext(slot.CreateCraftPanelContext(item)));
        RunUntil(() => _workshop.isEntered);
        Rest();
        // Raised by hand in place of a press on a source, before the other screen opens and the
        // quarters are left.
        _workshop.OnFollowSource.Raise();
        DisputePanel.Open(Character.Get.disputes[0]);
        Shown<DisputePanel>();
        Assert.False(_quarters.isEntered);
        UIMgr.Instance.OnEscapeKeyPressed();
        RunUntil(() => _workshop.isEntered);
        Assert.Equal("signal_lamp_2", _workshop.TargetArchetype!.symbol);
    }

    /// <summary>What the first row takes, the second doesn't have.</summary>
    [Fact]
    public void APartThatIsNeededTwiceIsCountedOnce()
    {
        var (lamp, part) = (Run(ArchetypeCache.Get.FetchBySymbolAsync<ItemArchetype>("signal_lamp_2"))!, Run(ArchetypeCache.Get.FetchBySymbolAsync<ItemArchetype>("glow_crystal_2"))!);
        // Overwrites the recipe of the lamp with two rows for the same part. The braces are
        // doubled because the text is an interpolated string.
        void Need(int first, int second) => Merge(ConfigFromServer.RecipeTree, $"{{'recipes': [{{'id': {lamp.id}, 'recipe': [{{'archetype_id': {part.id}, 'count': {first}}}, {{'archetype_id': {part.id}, 'count': {second}}}]}}]}}");
        Need(6, 4);
        OpenWorkshop("signal_lamp_2");
        // Of 9 crystals the first row takes its 6, so 3 are left for the second, which needs 4.
        Assert.Equal(["glow_crystal_2 6/6", "glow_crystal_2 3/4"], Parts);
        Need(5, 4);
        OpenWorkshop("signal_lamp_2");
        // 5 + 4 = 9 is just covered, so neither row is short and both show the full stock.
        Assert.Equal(["glow_crystal_2 9/5", "glow_crystal_2 9/4"], Parts);
    }

    [Fact]
    public void ARefusedCraftLeavesThePartsWhereTheyAre()
    {
        OpenWorkshop("torque_wrench");
        // The fault is keyed by the path of the request, so it must be set before the press that
        // sends it.
        Server.Switches.Faults["item/craft"] = LocalServer.Fault.Error(503);
        Press("Craft");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>() || SceneTree.FindAll<ErrorPanel>().Any());
        Frames(10);
        Assert.Equal((0, 0), (Count("torque_wrench"), _madeRoots));
        Assert.Equal(["hull_plate 640/2", "copper_coil 1200/1"], Parts);
        Assert.True(_workshop.isActive);
    }

    private sealed class Way : CraftPanelContext
    {
        /// <summary>
        /// Does nothing on return: these tests need a context only for its breadcrumbs.
        /// </summary>
        public override void Resume() { }
    }
}
