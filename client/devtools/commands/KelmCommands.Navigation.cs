/// <remarks>Where the ship is, and where it could be.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("WHEREAMI WHERE", "Prints out the current system and place", "WHEREAMI")]
    public static string TellPlace(IReadOnlyList<string> arguments) => $"Current system: {Character.Get.location.system}, place: {Character.Get.location.place}";

    /// <summary>
    /// With "list" the command asks for symbols, with any other first word it travels there. Both
    /// answers come later through callbacks, so the method itself returns an empty string or the
    /// usage.
    /// </summary>
    [HostCommand("NAV TRAVEL", "Navigate to a place by symbol or list available places in a system.", "NAV [<place-symbol> | LIST <system>]")]
    public static string Navigate(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["NAV"]);
        // Case does not matter here, so a place whose symbol is "list" in any spelling cannot be
        // travelled to by this command.
        if (!arguments[0].Equals("list", StringComparison.OrdinalIgnoreCase))
        {
            var place = arguments[0];
            ConsoleLog.Print($"Setting a course for {place}.");
            // The arrival is printed when the server accepts the request; a failure goes to Report
            // and prints no arrival.
            MissionMessages.NavigateToPlace(place).OnSuccess(_ => ConsoleLog.Print($"Captain, we have arrived at {place}.")).OnError(static reply => Report(reply)).Send();
            return "";
        }
        // The limit of two words holds for the list form alone. When travelling, words after the
        // symbol are ignored.
        if (arguments.Count > 2) return Help(["NAV"]);
        // Two words name a system and list its places; "list" alone lists the systems.
        if (arguments is [_, var system]) List(AdminMessages.ListPlacesInSystem(system), $"Listing places in {system}...");
        else List(AdminMessages.ListSystems(), "Listing systems...");
        return "";
    }

    [HostCommand("MAP_WITH_ZOOM", "Open the sector map with a zoom/pan target", "MAP_WITH_ZOOM <x> <y> <seconds>")]
    public static string OpenMap(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 3) return Help(["MAP_WITH_ZOOM"]);
        // The point takes whole numbers, while the time may have a fraction.
        SectorMapPanel.Open().ToPoint(new(arguments.RequireInt(0), arguments.RequireInt(1))).Time(arguments.RequireFloat(2)).Show();
        return "";
    }

    /// <summary>
    /// Sends a request whose answer is a list of symbols. The title is printed with the answer, not
    /// before, so a failed request shows its error without a heading over nothing.
    /// </summary>
    private static void List(NetMsg.Builder request, string title) => request.OnError(static reply => Report(reply)).OnSuccess(reply =>
    {
        ConsoleLog.Print(title);
        var list = new EphemeralListResponse<string>();
        reply.DeserializeInto(list);
        // The answer may leave Result null, which is treated like an empty list: the title stands
        // alone.
        foreach (var symbol in list.Result ?? []) ConsoleLog.Print(" " + symbol);
    }).Send();
}
