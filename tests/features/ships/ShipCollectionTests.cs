/*
 * Drives the ship collection screen through its buttons and compares what is written there with
 * the client's Character. Have puts schematics into the server's save and loads the player again;
 * only then is Panel read, since its first reading opens the screen. Names and Cells read the list
 * as it stands at that moment, so after a change the tests wait with Rest or RunUntil before they
 * look. The figures 90/40, 7 more and 40/40 all follow from the 40 schematics that building a ship
 * costs.
 */
using Game.ShipCollection;
using LocalServer;

namespace Tests.Features.Ships;

/// <summary>The harbour with all ships: choosing one, building and improving her, and taking command.</summary>
public sealed class ShipCollectionTests : GameTest
{
    /// <summary>
    /// The first reading opens the screen and later ones return the same object, so a bare read is
    /// enough to open it once the player is loaded.
    /// </summary>
    private ShipDetailsPanel Panel => field ??= Open<ShipDetailsPanel>();

    private string Progress => Part(Panel.Object.GetInChildren<ShardProgressDisplay>()!, "progressTxt");

    /// <summary>
    /// This is the text as displayed, so it has to be compared with a formatted amount and not with
    /// a number.
    /// </summary>
    private string Hull => Panel.Object.GetAllInChildren<BattleStat>().Find(stat => stat.Name == "hullStat")!.Object.GetInChildren<Text>()!.Value;

    private static IEnumerable<string> Names => Cells.Select(cell => Part(cell, "shipName"));

    /// <summary>
    /// Sorted by place on the screen, from top to bottom and then from left to right, so the order
    /// in which the scene tree yields the cells doesn't matter.
    /// </summary>
    private static IEnumerable<ShipDetailsItem> Cells => SceneTree.FindAll<ShipDetailsItem>().OrderByDescending(cell => cell.Rect.Position.Y).ThenBy(cell => cell.Rect.Position.X);

    /// <summary>Signs a captain in who has so many schematics of a ship, in two stacks.</summary>
    private void Have(string symbol, int count)
    {
        LoadConfig();
        SignInAsVeteran();
        var schematic = new World().Find("items", $"{symbol}_schematic")!;
        Server.Edit(player =>
        {
            var items = player.Character["items"]!.AsArray();
            // ToList copies the matches first, because removing from the array while it is being
            // enumerated would fail. With the old stacks gone, count is the whole supply.
            foreach (var item in items.Where(item => (int)item!["archetype_id"]! == (int)schematic["id"]!).ToList()) items.Remove(item);
            items.Add(new ItemKind(schematic).Stack(player.NextId(), count));
        });
        // The edit changed only the server's save; the client learns of it by loading the player.
        LoadPlayer();
    }

    /// <summary>
    /// Hidden texts are searched as well, so a value can be read while its label isn't shown. A
    /// name that doesn't occur makes First throw.
    /// </summary>
    private static string Part(Component of, string name) => of.Object.GetAllInChildren<Text>(includeInactive: true).First(text => text.Name == name).Value;

    private void Choose(string ship)
    {
        Press(Cells.First(cell => Part(cell, "shipName") == ship).Get<Button>()!);
        Rest();
        // Makes sure the selection has followed, or the next button would act on another ship.
        Assert.Equal(ship, Panel.SelectedShip!.Ship.name);
    }

    [Fact]
    public void AShipIsBuiltImprovedAndTakenOver()
    {
        Have("evening_ferry", 130);
        _ = Panel;
        Choose("Evening Ferry");
        Press("Build ship");
        RunUntil(() => Character.Get.ships.Exists(ship => ship.symbol == "evening_ferry"));
        // The question comes when the light is gone.
        Assert.False(UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
        // The ship exists on the client before the question is asked, so the two have to be
        // awaited one after the other.
        RunUntil(() => Sees("A New Ship"));
        Assert.True(Sees($"The Evening Ferry is ready to fly. Do you want to move your crew to it now? So far the {Character.Get.CurrentShip!.name} is the stronger ship."));
        // The game doesn't advise what it doubts itself.
        Assert.Equal(0, App.Pressable.Find("Move over")!.Get<Button>()!.Shine);
        Answer("Cancel");
        var ferry = Character.Get.GetNewestShip()!;
        // Building took 40 of the 130 schematics, which leaves 90, and the next level costs 40
        // again. A new ship is shown as level 1.
        Assert.Equal(("1", "90/40"), (Part(Panel, "currentLevelTxt"), Progress));

        var hull = Hull;
        PressOn(App.Pressable.Find("Upgrade ship")!, 5, pause: 0.5);
        // The ship's own level counts from zero while the panel counts from one: 1 here is the "2"
        // checked below. The repeated pressing has therefore gained one level and no more.
        Assert.Equal(1, ferry.level);
        // The level is already up in the model, but the displayed hull follows later, so the text
        // is compared with the one kept from before.
        RunUntil(() => Hull != hull);
        Rest();
        Assert.Equal(("2", FormatUtil.FormatAmount(ferry.hull)), (Part(Panel, "currentLevelTxt"), Hull));
        Assert.False(UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());

        Assert.Equal(0, App.Pressable.Find("Take command")!.Get<Button>()!.Shine);
        Press("Take command");
        RunUntil(() => Character.Get.CurrentShip == ferry);
        Rest();
        // The ship in command heads the list, so taking command moves her cell to the top.
        Assert.Equal("Evening Ferry", Names.First());
        Assert.Null(App.Pressable.Find("Take command"));
    }

    [Fact]
    public void WhatIsLackingIsSaidAndNothingIsAsked()
    {
        Have("evening_ferry", 33);
        SignInToShops();
        _ = Panel;
        Choose("Evening Ferry");
        Press("Build ship");
        Rest();
        // Building costs 40 and there are 33, so 7 are lacking.
        Assert.StartsWith("7 more", Part(Shown<ConfirmationPopupPanel>(), "messageTxt"));
        Answer("OK");
        Assert.DoesNotContain(Character.Get.ships, ship => ship.symbol == "evening_ferry");
    }

    /// <summary>Nobody is sent to a shop where he can't pay for them.</summary>
    [Theory]
    [InlineData(-1, "Shuttle missions", typeof(ShuttleBayPanel))]
    [InlineData(0, "Hall of Honour", typeof(Game.Shop.ShopPanel))]
    public void WhoLacksSchematicsIsLedToWhereHeCanHaveSome(int more, string way, Type panel)
    {
        // With 33 of 40 schematics the ship can't be built, so pressing the button has to lead to
        // the question of where to get more.
        Have("evening_ferry", 33);
        SignInToShops();
        var plans = new World()["stores"].Objects().First(store => store.Text("symbol") == Game.Shop.ShopPanel.HonorStore)["listings"].Objects().First(static listing => listing.Text("symbol") == "plans_evening_ferry");
        // The honor is set relative to the price of the plans: at -1 the captain is one short and
        // is sent to the missions, at 0 he can just pay and is sent to the shop.
        Account.Instance.honor = plans["price"].Int("amount", 0) + more;
        _ = Panel;
        Choose("Evening Ferry");
        Press("Build ship");
        Answer(way);
        RunUntil(() => UIMgr.Instance.TopPanel?.GetType() == panel);
    }

    [Fact]
    public void ARefusalLeavesTheShipAsSheWas()
    {
        Have("evening_ferry", 40);
        _ = Panel;
        Choose("Evening Ferry");
        // The fault is keyed by the path of the request and has to be in place before the button
        // is pressed.
        Server.Switches.Faults["ship_schematic/gain_ship"] = Fault.Error(503);
        Press("Build ship");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Rest();
        // Exactly enough for one ship was there, so 40/40 shows that nothing was spent and level 0
        // that nothing was built.
        Assert.Equal(("0", "40/40"), (Part(Panel, "currentLevelTxt"), Progress));
    }

    [Fact]
    public void TheListFollowsRaritySearchAndOrder()
    {
        Have("kestrel_lark", 40);
        _ = Panel;
        Assert.Equal(["Quiet Argument", "Kestrel Lark"], Names.Take(2).ToArray());
        var filter = Panel.Object.GetInChildren<ShipListFilter>()!;
        var rarities = filter.Object.GetAllInChildren<Toggle>();
        Choose("Kestrel Lark");
        Press(rarities[1]);
        Rest();
        // The second toggle stands for rarity 2, so the index is one less than the rarity.
        Assert.All(Cells, cell => Assert.Equal(2, instanceOf(cell)));
        Press(rarities[2]);
        Rest();
        Assert.DoesNotContain("Kestrel Lark", Names);
        // Whoever is no longer listed makes way for the first.
        Assert.Equal(Names.First(), Panel.SelectedShip!.Ship.name);
        // A second press lets go of the filter. Otherwise the search below couldn't find the
        // Kestrel Lark, which is of rarity 2.
        Press(rarities[2]);
        filter.Object.GetInChildren<DropDown>()!.Value = 3;
        Rest();
        // Entry 3 of the drop-down sorts by name, and the expected order is ordinal, independent
        // of the culture.
        Assert.Equal(Names.Order(StringComparer.Ordinal), Names);

        var search = filter.Object.GetInChildren<SearchBar>()!;
        search.Open();
        // Capitals find "Kestrel Lark" too, so the search has to ignore case.
        search.Search("LARK");
        Rest();
        Assert.Equal(["Kestrel Lark"], Names);
        search.Search("nobody");
        Rest();
        Assert.True(Sees("There is no such ship."));

        // A cell shows only the name, so the rarity is looked up through the manager's entry of
        // that name.
        int instanceOf(ShipDetailsItem cell) => ShipSchematicManager.instance.GetShipPreviewEntries()!.Find(entry => entry.info!.ship!.name == Part(cell, "shipName"))!.info!.ship!.rarity;
    }

    [Fact]
    public void TheDetailsAreThoseOfWhicheverShipIsChosen()
    {
        _ = Panel;
        // The details are opened before the choice, so they have to change while they are on view.
        Press("info");
        Rest();
        Choose("Kestrel Lark");
        Assert.Equal("Kestrel Lark", Part(Panel.Object.GetInChildren<ShipCardDetails>()!, "nameTxt"));
    }

    [Fact]
    public void TheWayBackIsThatOfWhoeverOpenedIt()
    {
        Open<ShipDetailsPanel>().Close();
        var times = 0;
        ShipDetailsPanel.OpenWith(() => times++);
        var panel = Shown<ShipDetailsPanel>();
        // The back key closes the details first.
        Press("info");
        panel.OnEscapePressed();
        Assert.True(panel.isEntered);
        panel.OnEscapePressed();
        Assert.Equal((false, 1), (panel.isEntered, times));
        // Opened this way the panel has no callback of its own, and the one given earlier must not
        // run a second time: times stays 1.
        GamePlaces.Get<ShipsPlace>().Open();
        Shown<ShipDetailsPanel>().OnEscapePressed();
        Assert.Equal(1, times);
    }
}
