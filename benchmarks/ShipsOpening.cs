/*
 * Times the frame in which the ship panel fills itself from a large collection. Measure sets up
 * the ships and an empty schematic reply before the scene loads, and times only the entering and
 * one frame.
 */
using Core.GameServer.Net;
using Game.ShipCollection;

/// <summary>Opening the harbour of a captain with two hundred ships.</summary>
public static class ShipsOpening
{
    private const int ShipCount = 200;

    /// <summary>Milliseconds until the first ships are there.</summary>
    public static double Measure()
    {
        NewPlayer.Begin();
        ShipSchematicManager.Reset();
        Character.Get.ships = [.. Enumerable.Range(1, ShipCount).Select(id => new Ship
        {
            id = id, archetype_id = id, schematicId = 1000 + id, name = $"Lantern {id}", rarity = 1 + id % 5, maxLevel = 9, schematicCostForNextLevel = 40, shields = 100 * id, hull = 200 * id,
        })];
        // An empty JSON array stands for the server's reply, so the manager has handled a response
        // before the panel opens.
        ShipSchematicManager.instance.HandleSchematicsResponse(new NetMsg.Response("[]"));
        Scenes.Load("ShipDetailsPanel");
        Loop.Step(1 / 60.0);
        var panel = SceneTree.FindAll<ShipDetailsPanel>().Single();
        var time = Timing.Milliseconds(() =>
        {
            panel.Entered = true;
            Loop.Step(1 / 60.0);
        });
        // A selected ship is the sign that the panel took up the collection; without it the time
        // would mean nothing.
        if (panel.SelectedShip is null) throw new InvalidOperationException("The collection shows no ship");
        Loop.Reset();
        return time;
    }
}
