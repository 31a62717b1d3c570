/// <remarks>Ships that are ready for a battle.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>
    /// The returned text comes right after Ask, before any reply is looked at, so it doesn't prove
    /// the grant. Arguments after the first are ignored.
    /// </summary>
    [HostCommand("GIVE_SHIP_LOADOUT", "Gives the ship loadout, along with associated crew and configuration", "GIVE_SHIP_LOADOUT <symbol>")]
    public static string GiveShipLoadout(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["GIVE_SHIP_LOADOUT"]);
        Ask(AdminMessages.GiveShipLoadout(arguments[0]));
        return "granting ship loadout to character...";
    }
}
