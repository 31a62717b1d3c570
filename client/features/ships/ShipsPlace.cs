/*
 * Gives the collection of ships its place on the home screen, with the number of ships ready to
 * build as its count.
 */
using Game.Hud;
using Game.ShipCollection;

public sealed class ShipsPlace() : GamePlace(typeof(ShipDetailsPanel), "ships", "HomeShips")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Collections, 40);

    public override int Count => HuddyBadger.Get.ShipsReadyToBuildCount;
    public override bool CanWait => true;

    // Without what another screen has opened it for.
    public override void Open(Action? back) => ShipDetailsPanel.OpenWith(back);
}
