/*
 * Shows ships in the theater and watches which model hangs in space. Enter arrives at home, waits
 * until both the model and the manager's entries are there, and opens the theater on the first
 * entry that fits, with an optional callback for the way back. Models change some time after the
 * panel does, so each change is awaited through Ship.model.
 */
using Game.ShipCollection;
using KelmSpace;
using static ShipSchematicManager;

namespace Tests.Features.Ships;

/// <summary>Ships that hang full-size in space, one after the other.</summary>
public sealed class ShipTheaterTests : SpaceTest
{
    private ShipTheaterPanel Enter(Func<ShipPreviewEntry, bool> which, Action? back = null)
    {
        ArriveAtHome();
        RunUntil(() => Ship.model is not null && instance.GetShipPreviewEntries() is not null);
        // First throws when no entry fits, so the condition has to hold for at least one ship.
        ShipTheaterPanel.OpenWith(instance.GetShipPreviewEntries()!.First(which), back);
        return Shown<ShipTheaterPanel>();
    }

    [Fact]
    public void ThePlayerGoesRoundAllShipsAndHisOwnIsBackWhenHeLeaves()
    {
        var returns = 0;
        var panel = Enter(ship => ship.IsCurrentShip, () => returns++);
        var (ships, own) = (instance.GetShipPreviewEntries()!, Character.Get.CurrentShip!);
        // The own ship is entry 0, which is why one step back wraps round to the last.
        Assert.Equal(own, ships[0].characterShip);
        var seen = new List<string>();
        var arrows = panel.Object.GetAllInChildren<Button>().FindAll(button => button.Name == "_arrows");
        // Back from the first one comes the last, which nobody has built yet.
        Press(arrows[0]);
        for (var i = 0; i < ships.Count; i++)
        {
            // With five ships the indices run 4, 0, 1, 2, 3: the last one first, then from the
            // beginning.
            var expected = ships[(ships.Count - 1 + i) % ships.Count].info!.ship!;
            Assert.True(Sees(expected.name));
            RunUntil(() => Ship.model?.Name == expected.model);
            seen.Add(expected.model);
            Press(arrows[1]);
        }
        Assert.Equal(ships.Count, seen.Distinct().Count());
        UIMgr.Instance.OnEscapeKeyPressed();
        // The loop ends on the last ship again, so the own model really has to be brought back.
        RunUntil(() => Ship.model?.Name == own.model);
        Assert.Equal((1, false), (returns, panel.isEntered));
    }

    /// <summary>Another screen that takes its place doesn't lead back, and brings the player's own ship all the same.</summary>
    [Fact]
    public void AnotherScreenBringsTheOwnShipBack()
    {
        // The callback fails the test if it runs, and a ship not owned makes sure that a foreign
        // model is hanging there.
        Enter(ship => !ship.IsOwned, () => Assert.Fail("Nobody asked to go back"));
        RunUntil(() => Ship.model?.Name != Character.Get.CurrentShip!.model);
        Open<ItemsInventoryPanel>();
        RunUntil(() => Ship.model?.Name == Character.Get.CurrentShip!.model);
    }

    [Fact]
    public void TheFirstTouchOnlyBringsTheButtonsBack()
    {
        var panel = Enter(ship => ship.IsCurrentShip);
        var controls = panel.Object.GetAllInChildren<CanvasGroup>().Find(group => group.Name == "_canvasGroup")!;
        Press("Hide the buttons");
        RunUntil(() => controls.Alpha == 0);
        var arrow = panel.Object.GetAllInChildren<Button>().Last();
        Assert.False(arrow.IsInteractable);
        UIMgr.Instance.OnEscapeKeyPressed();
        // The cast cuts off fractions, so the buttons have to be fully visible at once. The first
        // press of the key is used up by this and leaves the panel open.
        Assert.Equal((1, false), ((int)controls.Alpha, panel.isEntered));
    }
}
