/// <remarks>Places that nobody has told the captain of.</remarks>
public sealed partial class KelmCommands
{
    // No captain is meant to get there.
    private static readonly string[] _closedMaps = ["map_testsystem_testplace", "map_velsarin_blackhole"];

    [HostCommand("GIVE_PLACE", "Gives access to the specified place", "GIVE_PLACE <symbol>")]
    public static string GivePlace(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["GIVE_PLACE"]);
        if (arguments[0].Equals("all", StringComparison.OrdinalIgnoreCase))
        {
            // Not awaited, so the command answers at once while the requests go on in the
            // background and report to the console.
            GiveAllPlaces().Forget();
            return "Giving all places";
        }
        Ask(AdminMessages.GivePlace(arguments[0]));
        return "granting place to character...";
    }

    private static async Task GiveAllPlaces()
    {
        // Stays set across all the requests; the finally clears it even when one of them throws
        // and ends the loop.
        AsynchCommandInProcess = true;
        try
        {
            // An empty display name marks a place the captain doesn't know. The symbols are copied
            // to an array before the first request, so changes to the map's places during the
            // awaits can't disturb the loop.
            string[] hidden = [.. Character.Get.navMap!.places
                .Where(place => string.IsNullOrEmpty(place.displayName) && !_closedMaps.Contains(place.MapFile)).Select(place => place.symbol ?? "")];
            foreach (var place in hidden)
            {
                ConsoleLog.Print("Giving place " + place);
                await AdminMessages.GivePlace(place).SendAsync(lockUI: false);
            }
            ConsoleLog.Print("Done giving places");
        }
        finally { AsynchCommandInProcess = false; }
    }
}
