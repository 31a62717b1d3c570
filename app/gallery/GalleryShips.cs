/*
 * Shows the ship whose toggle is on and lets the player look into its rooms. Show changes the
 * ship, both when the page is enabled and when another toggle goes on. The new model is not there
 * at once, so Show waits for it before it sets the view and the room toggles.
 */
using System.Collections;
using Engine;

namespace App;

/// <summary>The inside of each ship: its plan, its rooms, and the way from one to the other.</summary>
public sealed class GalleryShips : GalleryPage
{
    private readonly ShipPlanView view = null!;
    private readonly ToggleGroup ships = null!;
    private readonly ToggleGroup rooms = null!;
    private readonly Toggle plan = null!;

    protected override void OnEnabled() => StartRoutine(Show());

    private void ChooseShip(bool isOn)
    {
        if (isOn && Object.IsActive) StartRoutine(Show());
    }

    private void ChooseRoom(bool isOn)
    {
        if (isOn && rooms.Current is { } chosen) view.LookInto(view.Ship.model?.RoomForLookup(chosen.Object.Tag));
    }

    private void TogglePlan(bool isOn) => view.Ship.ShowRooms(isOn);

    private IEnumerator Show()
    {
        // The view wakes up after the page.
        yield return null;
        var (ship, before) = (ships.Current!.Object.Tag, view.Ship.model);
        // The ship is already shown, so the chosen room and the view stay as they are.
        if (before?.Name == ship) yield break;
        rooms.Toggles[0].IsOn = true;
        view.Ship.ShowRooms(plan.IsOn);
        view.Ship.ChangeShip(ship);
        while (view.Ship.model is not { } model || model == before) yield return null;
        view.Ship.GotoBackshot(view.Ship.backShotZoom.X * 1.5f, 1);
        // The first toggle is left out and stays usable on any ship; the others go off where the
        // ship has no such room.
        foreach (var room in rooms.Toggles.Skip(1)) room.Interactable = view.Ship.model.RoomForLookup(room.Object.Tag) is not null;
    }
}
