/// <remarks>Disputes, up to their decision.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("DISPUTE", "Brings a dispute, or plays one that the character has up to its decision", "DISPUTE symbol [play]")]
    public string PlayDispute(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["DISPUTE"]);
        // The number of arguments decides, not the word: a symbol alone brings the dispute, and a
        // symbol with anything after it asks for its missions to be completed.
        Ask(arguments.Count == 1 ? AdminMessages.StartDispute(arguments[0]) : AdminMessages.CompleteDisputeMissions(arguments[0]));
        return $"{(arguments.Count == 1 ? "Bringing" : "Playing")} {arguments[0]}...";
    }

    [HostCommand("DISPUTE-POINTS", "Gives a faction points in a dispute", "DISPUTE-POINTS symbol faction points")]
    public string GiveDisputePoints(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 3) return Help(["DISPUTE-POINTS"]);
        // The points are read as a number for the request, with 0 as the fallback, while the reply
        // repeats the text as typed.
        Ask(AdminMessages.GiveDisputePoints(arguments[0], arguments[1], arguments.ReadInt(2, 0)));
        return $"Giving {arguments[1]} {arguments[2]} points...";
    }
}
