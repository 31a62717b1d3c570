/*
 * Fills the replicator's tank from the hold, starts the copy and checks what is spent and gained.
 * The hold panel lists the fuel, and its entries carry two amounts: what lies in the tank and what
 * is left. The tank panel moves units between them and stops when the need is met. Tests of the
 * tank read these entries, while the test of the whole copy reads the captain's items and account
 * once the panel has closed.
 */
namespace Tests.Features.Items;

/// <summary>Copying an item, for which others are burnt.</summary>
public sealed class ReplicatorTests : GameTest
{
    private readonly ReplicatorPanel _panel;

    public ReplicatorTests() => _panel = Open<ReplicatorPanel>();

    private FuelTankPanel Tank => _panel.Object.GetInChildren<FuelTankPanel>()!;
    private FuelComponentsPanel Hold => _panel.Object.GetInChildren<FuelComponentsPanel>()!;

    /// <summary>
    /// Gives null for something not offered as fuel, which the test of the plans relies on. The
    /// entry is looked up anew on each call, so it is the current one after the hold was opened
    /// again.
    /// </summary>
    private FuelComponentDisplay Find(string symbol) => Hold.FuelComponentsInventory.Find(entry => entry.Item.symbol == symbol)!;

    private static int Count(string symbol) => Character.Get.items.Where(item => item.symbol == symbol).Sum(item => item.Quantity);

    [Fact]
    public void TheTankTakesNoMoreThanItNeeds()
    {
        // A fine part takes 200; these give 5 each.
        var plates = Find("hull_plate");
        // 30 plates give 150 of 200, which is 75%. Of the 500 asked for next only 10 fit, so 40
        // are in the tank and 600 of 640 are left.
        Tank.AddItemToFuelTank(plates, 30);
        Assert.True(Sees("75.00%"));
        Press("Replicate");
        RunUntil(() => Sees("Not enough fuel"));
        UIMgr.Instance.OnEscapeKeyPressed();
        Tank.AddItemToFuelTank(plates, 500);
        Assert.Equal((40, 600), (plates.FuelTankQuantity, plates.InventoryQuantity));
        Tank.OnFuelTankComponentClicked!(plates, 40);
        Assert.Equal((0, 640), (plates.FuelTankQuantity, plates.InventoryQuantity));
    }

    /// <summary>One thing after the other moves up into the place, and each press is meant.</summary>
    [Fact]
    public void TheTankCanBeEmptiedByPressingInOnePlace()
    {
        var fuel = new[] { "hull_plate", "hull_plate_2" }.Select(Find).ToList();
        foreach (var each in fuel) Tank.AddItemToFuelTank(each, 1);
        Frames(30);
        PressOn(Tank.Object.GetInChildren<VirtualList.VirtualHorizontalList>()!.Object.GetInChildren<Button>()!.Object, 2, pause: 0.5);
        Assert.All(fuel, static each => Assert.Equal(0, each.FuelTankQuantity));
    }

    /// <summary>Whoever comes from the workshop doesn't burn what he is about to build with.</summary>
    [Fact]
    public void WhatTheOpenRecipeTakesStaysInTheHold()
    {
        var (plates, copper) = (Find("hull_plate").Item.ArchetypeId, Find("hull_plate_2").InventoryQuantity);
        // The recipe keeps 630 of the 640 plates, so 10 of the 11 asked for go in and none is left
        // to offer. The other plates aren't in the recipe and keep their amount.
        Hold.Open(new() { [plates] = 630 });
        Tank.AddItemToFuelTank(Find("hull_plate"), 11);
        Assert.Equal((10, 0, copper), (Find("hull_plate").FuelTankQuantity, Find("hull_plate").InventoryQuantity, Find("hull_plate_2").InventoryQuantity));
    }

    [Fact]
    public void ThePlayerIsAskedForNoMoreThanTheTankTakesAndCanHoldTheButton()
    {
        Press(Hold.Object.GetAllInChildren<ItemDisplay>().First(tile => tile.Object.GetAllInChildren<Text>().Exists(text => text.Value == "640")).Object.GetInChildren<Button>()!);
        Shown<AddMultiplePopupPanel>();
        var question = UIMgr.Instance.FindPanel<AddMultiplePopupPanel>()!;
        // The button is held for 300 frames and the amount has to stop at 40, as 40 times 5 makes
        // the 200 needed.
        Player.MoveTo(App.Pressable.Find("plus")!);
        Player.Press();
        Frames(60 * 5);
        Player.Release();
        Assert.Equal(40, question.Amount);
    }

    [Fact]
    public void WhatIsBurntIsGoneAndTheCopyIsThere()
    {
        var money = Account.Instance.money;
        // 38 plates give 190, so the 5 of the other kind have to bring the missing 10. 640 less 38
        // leaves the 602 checked below.
        Tank.AddItemToFuelTank(Find("hull_plate"), 38);
        Tank.AddItemToFuelTank(Find("hull_plate_2"), 5);
        Frames(30);
        Press("Replicate");
        RunUntil(() => Sees("Burn all this?"));
        Press("confirmBtn");
        RunUntil(() => !_panel.isEntered);
        Assert.Equal((602, 47, 1, money - 500, 1), (Count("hull_plate"), Count("hull_plate_2"), Count("copper_coil_2"), Account.Instance.money, Account.Instance.replicatorUsesToday));
    }

    [Fact]
    public void AFilterShowsOneTypeAndTheBestFuelComesFirst()
    {
        var dropDown = Hold.Object.GetInChildren<DropDown>()!;
        Assert.Contains("ReplicatorRation", dropDown.Keys);
        dropDown.Value = dropDown.Keys.ToList().IndexOf("Component");
        var shown = Hold.FuelComponentsForDisplay;
        Assert.All(shown, entry => Assert.Equal(ItemType.Component, entry.Item.Type));
        Assert.Equal(shown.Select(entry => entry.UnitFuel).OrderDescending(), shown.Select(entry => entry.UnitFuel));
    }

    [Fact]
    public void PlansBurnOnceTheirShipCannotGetBetter()
    {
        var plans = Character.Get.items.First(item => item.Type == ItemType.ShipSchematic && Character.Get.ships.Exists(ship => ship.schematicId == item.ArchetypeId));
        var ship = Character.Get.ships.Find(ship => ship.schematicId == plans.ArchetypeId)!;
        foreach (var (cost, burns) in new[] { (40, false), (-1, true) })
        {
            // A cost of -1 stands for a ship with no next level, and only then may its plans burn.
            // The hold is opened again so that its list is made with the new cost.
            ship.schematicCostForNextLevel = cost;
            Hold.Open();
            Assert.Equal(burns, Find(plans.symbol!) is not null);
        }
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void ThereIsALimitForEachDay(int uses, bool isOver)
    {
        // Nine uses still allow one more; with ten the day is over, and the open panel has to say
        // so by itself.
        Account.Instance.replicatorUsesToday = uses;
        Assert.Equal(!isOver, ReplicatorPanel.CheckIfReplicationAllowed());
        if (isOver) RunUntil(() => Sees("Cooling down"));
    }
}
