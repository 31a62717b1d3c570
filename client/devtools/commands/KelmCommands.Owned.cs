/*
 * Shows what the player's character holds, mostly from the data already in memory, and opens a few
 * panels on it. The item, ship and crew lists turn their entries into pairs of id and name and
 * pass them to the private List, which prints them. Sharing crew sends a request, and ITEM-GET
 * waits for an archetype before its panel can open, with AsynchCommandInProcess raised meanwhile.
 * Ids are whole numbers that are looked up on the character or sent on as typed.
 */
using System.Text;
using Game.ShipCollection;

/// <remarks>What the captain owns.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>Whether battles show the opponent by its full model, not by the simpler one.</summary>
    public static bool UseFullFatOpponentModelInShipBattles { get; set; }

    [HostCommand("SHIPFF", "Toggle use of full fat opponent models in ship battles", "SHIPFF")]
    public static string ToggleOpponentModels(IReadOnlyList<string> arguments)
    {
        // The setting is static and kept in memory alone, so it starts as false with each run of
        // the program.
        UseFullFatOpponentModelInShipBattles = !UseFullFatOpponentModelInShipBattles;
        return "";
    }

    [HostCommand("SHIPIT", "Open the new ship details panel", "SHIPIT")]
    public string OpenShips(IReadOnlyList<string> arguments)
    {
        ShipDetailsPanel.OpenWith();
        // Toggle would open the UI if it were closed, hence the test. Closing it leaves the ship
        // panel in view.
        if (UI.IsOpen) UI.Toggle();
        return "";
    }

    [HostCommand("ITEMS", "Lists the characters items", "ITEMS")]
    public static string ListItems(IReadOnlyList<string> arguments) => List(Character.Get.items.Select(item => ($"{item.id}", item.name)));

    [HostCommand("SHIPS", "Lists the character's ships", "SHIPS")]
    public static string ListShips(IReadOnlyList<string> arguments) => List(Character.Get.ships.Select(ship => ($"{ship.id}", ship.name)));

    [HostCommand("CREW", "Lists the characters crew", "CREW [share|unshare <id>]")]
    public static string ListCrew(IReadOnlyList<string> arguments)
    {
        switch (arguments)
        {
            case []: return List(Character.Get.crew.Select(crew => ($"{crew.id}", crew.name)));
            // The discard asks for at least one word after "share", so RequireInt(1) has something
            // to read; "CREW share" without an id falls to the usage.
            case ["share", _, ..]:
                Ask(CrewMessages.Share(arguments.RequireInt(1)));
                return "sharing crew...";
            case ["unshare", _, ..]:
                Ask(CrewMessages.Unshare(arguments.RequireInt(1)));
                return "unsharing crew...";
            default: return Help(["CREW"]);
        }
    }

    [HostCommand("CREWSTATS", "Lists the stats of a crew member", "CREWSTATS <id>")]
    public static string ListSkills(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["CREWSTATS"]);
        // The lookup is in the player's own crew, so the id of somebody else's crew member is
        // refused as well.
        if (Character.Get.FindCrew(arguments.RequireInt(0)) is not { } crew) return ConsoleController.Refuse("Invalid crew id: " + arguments[0]);
        var text = new StringBuilder($"Crew Member: {arguments[0]} - {crew.name}\nSKILLS:\n   skill: core,min,max\n");
        // Goes through all values of the enum, and a skill the member lacks gives null and is left
        // out. A new skill therefore appears here without a change.
        foreach (var skill in Enum.GetValues<Skill>())
            if (crew.GetSkill(skill) is { } value) text.Append($"   {SkillUtil.ToString(skill)}: {value.core},{value.range_min},{value.range_max}\n");
        return text.ToString();
    }

    [HostCommand("INFO", "prints info about the given crew or item", "INFO [id]")]
    public static string Describe(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["INFO"]);
        var id = arguments.RequireInt(0);
        return Character.Get.FindCrew(id) is { } crew ? $"Info for {crew.name} {crew.id}:\n" : ConsoleController.Refuse($"Unknown crew or item: {id}");
    }

    [HostCommand("CREW-ALERTS", "Dump debug information about the crew notification manager", "CREW-ALERTS")]
    public static string ListAlerts(IReadOnlyList<string> arguments) =>
        $"{CrewNotificationManager.DebugInfo()}Equipment of the continuum to make: {(Game.Hud.HuddyBadger.Get.IsCraftRelikitAvailable ? "yes" : "no")}\n";

    [HostCommand("ITEM-GET", "Display the get list of an arbitrary item", "ITEM-GET <symbol>")]
    public static string ShowSources(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["ITEM-GET"]);
        // One pattern covers both refusals: no panel in the scene, and a panel that is there but
        // has not been entered.
        if (SceneTree.FindFirst<ItemGetPanel>() is not { Entered: true } panel) return ConsoleController.Refuse("An instance of ItemGetPanel must be open (Crew Quarters)");
        // Must be set before the call: should the callback run at once, setting it afterwards
        // would leave it raised for good.
        AsynchCommandInProcess = true;
        ItemArchetypeCache.WithArchetype(arguments[0], item =>
        {
            // Lowered before the item is looked at, so an unknown symbol ends the command too.
            AsynchCommandInProcess = false;
            // The panel was found before the wait and may have been destroyed since. In that case,
            // or without an item, nothing is opened.
            if (item is not null && !panel.IsDestroyed) panel.Open(NullQuestContext.Instance, item);
        });
        return "Opening sources of " + arguments[0];
    }

    /// <summary>
    /// Prints the lines itself and returns an empty string, so callers can return its result
    /// directly. It shares its name with the List that takes a request; the argument types tell
    /// them apart.
    /// </summary>
    private static string List(IEnumerable<(string Id, string Name)> owned)
    {
        foreach (var (id, name) in owned) ConsoleLog.Print($"{id} - {name}");
        return "";
    }
}
