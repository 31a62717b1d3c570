/*
 * Saves a picture of each ship in the schematics list as a PNG named by its symbol. The command
 * asks for the list and returns at once; the reply starts TakeShipPictures, which takes the
 * portraits one after another under a temporary scene object and keeps AsynchCommandInProcess true
 * until it ends.
 */
using Space;

/// <remarks>The pictures of all ships.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("SHIP-PICTURES", "Takes the picture of every ship and saves it into a folder", "SHIP-PICTURES <folder>")]
    public string ShipPictures(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["SHIP-PICTURES"]);
        var folder = arguments[0];
        Ask(ShipSchematicMessages.List(), reply => TakeShipPictures(reply, folder).Forget());
        return "Taking pictures...";
    }

    private static async Task TakeShipPictures(NetMsg.Response reply, string folder)
    {
        AsynchCommandInProcess = true;
        var world = new SceneObject("portraits");
        try
        {
            var ships = new ShipSchematicsResponse();
            reply.DeserializeInto(ships);
            foreach (var ship in ships.schematics.Select(schematic => schematic.ship!))
            {
                // A new one for each: it stands where its hull is in the middle.
                var portrait = new SceneObject(ship.symbol, world).Add<ShipPortrait>();
                (await portrait.Take(ShipModel.ClassOf(ship.model, ShipClass.Cruiser))).Save(Path.Combine(folder, $"{ship.symbol}.png"));
                ConsoleLog.Print(ship.symbol);
            }
        }
        finally
        {
            // Runs after a failure, too: a ship that can't be drawn ends the loop, but the
            // temporary objects still go and the flag is reset.
            world.Destroy();
            AsynchCommandInProcess = false;
        }
    }
}
