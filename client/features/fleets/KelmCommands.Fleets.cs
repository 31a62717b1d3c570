/*
 * Turns console words into fleet and squadron requests. A command first checks the shape of its
 * arguments and, in some cases, the player's membership in Account.Instance, then refuses with a
 * message or hands a built request to Ask. The returned text is the immediate answer and doesn't
 * carry the server's verdict. Squadron commands send through Request, whose callback prints to
 * ConsoleLog once a reply comes.
 */
using Fleet;

/// <remarks>Fleets and their squadrons, by the game's own requests.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>
    /// The search and the get request both send this after a 0, so a change here alters both
    /// listings.
    /// </summary>
    private const int SquadsShown = 50;

    private static Account Own => Account.Instance;

    [HostCommand("FLEET", "Make the current player fleet eligible, and optionally, leader eligible", "FLEET [leader]")]
    public string FleetEligibilityCommand(IReadOnlyList<string> arguments)
    {
        // An empty list doesn't match this pattern and goes on as a plain eligibility request;
        // words after a leading "leader" aren't looked at.
        if (arguments is [not "leader", ..]) return ConsoleController.Refuse($"unrecognized fleet command: {arguments[0]}\n\n{Help(["FLEET"])}");
        // Past the check above, a non-empty list must begin with "leader", so the count alone
        // settles it.
        var isLeader = arguments.Count > 0;
        Ask(FleetMessages.MakeEligible(isLeader));
        return isLeader ? "Fleet eligibility and leadership requested" : "Fleet eligibility requested";
    }

    [HostCommand("FLEETACTIVITY", "Adjust activity points and claims", "FLEETACTIVITY <activity_symbol | all> [CLAIMS <claims> | POINTS <points> | RESET]")]
    public string FleetActivityCommand(IReadOnlyList<string> arguments)
    {
        // The length of the list and its second word pick the request. The symbol goes out as
        // typed, and "all" has no branch of its own here.
        switch (arguments)
        {
            case [var symbol, "reset"]:
                Ask(AdminMessages.ResetFleetActivity(symbol));
                return "";
            case [var symbol, "claims" or "points", var count]:
                if (ConsoleArguments.ToInt(count) is not { } number) return ConsoleController.Refuse($"This is no whole number: \n\n{Help(["FLEETACTIVITY"])}");
                // The pattern admits only two words, so what isn't "claims" here is "points".
                Ask(arguments[1] == "claims" ? AdminMessages.SetFleetActivityClaims(symbol, number) : AdminMessages.SetFleetActivityContribution(symbol, number));
                return "";
            default:
                return ConsoleController.Refuse($"unrecognized FleetActivity command\n\n{Help(["FLEETACTIVITY"])}");
        }
    }

    [HostCommand("FLEETESTATE", "Change the enrollment state of the players current fleet", "FLEETESTATE OPEN | RESTRICTED | CLOSED")]
    public string FleetEStateCommand(IReadOnlyList<string> arguments)
    {
        // The count is tested first so that arguments[0] exists. TryParse also takes digits: "99"
        // parses, and IsDefined stops it if no member has that value, but a small number could
        // match a member, so ToInt turns numbers away altogether.
        if (arguments.Count != 1 || !Enum.TryParse<FleetType>(arguments[0].Trim(), ignoreCase: true, out var state) || !Enum.IsDefined(state) || ConsoleArguments.ToInt(arguments[0]) is not null)
            return ConsoleController.Refuse($"unrecognized fleet enrollment state command: \n\n{Help(["FLEETESTATE"])}");
        // Asked only after the word is understood, so a misspelt state gets the help text even
        // from a player without a fleet.
        if (!Own.InFleet) return ConsoleController.Refuse("ERROR: No fleet info for this player");
        Ask(FleetMessages.ChangeEnrollmentState(Own.GetFleetId, state));
        return "Fleet Enrollment State change requested";
    }

    [HostCommand("SQUADRON", "Perform squad operations", "SQUADRON [CREATE <name> OPEN|RESTRICTED|CLOSED] [REFRESH] | [DISBAND] | [LEAVE] | [LEADER]")]
    public string SquadronOps(IReadOnlyList<string> arguments)
    {
        // Both ids are read before membership is known. The refusals below keep the fleet id from
        // being sent outside a fleet and the squad id outside a squadron, so they must stay above
        // the cases that send.
        var (fleet, squad) = (Own.GetFleetId, Own.GetSquadId);
        switch (arguments)
        {
            case []:
                return Own.InSquadron ? $"FleetInfo: {Own.fleetInfo}\nSquadron Info: {Own.squadInfo}" : Own.InFleet ? $"FleetInfo: {Own.fleetInfo}" : "Squadron Info: None";
            case ["create", _, _] when Own.InSquadron:
                return ConsoleController.Refuse("ERROR: Already a member of a squad");
            // The third word of "create" is ignored here, so a player without a fleet hears about
            // the fleet even if the state is misspelt.
            case ["create", _, _] or ["search"] or ["get"] or ["join", _] when !Own.InFleet:
                return ConsoleController.Refuse("ERROR: Must be a member of a fleet");
            case ["create", var name, "OPEN" or "RESTRICTED" or "CLOSED"]:
                return Request(FleetMessages.CreateSquad(fleet, name, Enum.Parse<FleetType>(arguments[2]), "Console Squadron"), "creation");
            case ["disband"] or ["leave"] when !Own.InSquadron:
                return ConsoleController.Refuse("Not a squad member");
            case ["disband"]:
                // A squadron is disbanded through the fleet message, with the squadron's own id in
                // place of a fleet's.
                return Own.IsSquadLeader ? Request(FleetMessages.DisbandFleet(squad), "disband") : ConsoleController.Refuse("Not a the squad Leader");
            case ["leave"]:
                return Own.IsSquadLeader ? ConsoleController.Refuse("Leader cannot leave - use disband") : Request(FleetMessages.KickOrLeave(squad, Own.kelmid), "leave");
            case ["refresh"]:
                return Request(FleetMessages.RefreshFleet(), "refresh");
            case ["leader"]:
                // No membership is checked, since the question changes nothing; TellLeader prints
                // the answer instead of the usual success line.
                return Request(FleetMessages.SquadLeader(Own.kelmid), "Leader", TellLeader);
            case ["search"]:
                return Request(FleetMessages.SearchSquad(fleet, 0, SquadsShown, ""), "search", reply => ListSquads(reply, "search"));
            case ["get"]:
                return Request(FleetMessages.GetSquads(fleet, 0, SquadsShown), "get", reply => ListSquads(reply, "get"));
            // An id that isn't a number fails the when clause and falls to the help text, so "join
            // abc" sends nothing.
            case ["join", var id] when long.TryParse(id, out var number):
                return Request(FleetMessages.JoinSquad(number, fleet), "join");
            default:
                return ConsoleController.Refuse($"unrecognized squadron command: \n\n{Help(["SQUADRON"])}");
        }
    }

    private static string Request(NetMsg.Builder request, string what, NetMsg.CallbackDelegate? answer = null)
    {
        // Without a callback of its own, a request gets one that prints its label, such as
        // "Squadron leave successful".
        Ask(request, answer ?? (_ => ConsoleLog.Print($"Squadron {what} successful")));
        return "Request sent";
    }

    private static void TellLeader(NetMsg.Response reply)
    {
        var squad = Ephemeral.DeserializeResponse<GuildLeaderResponse>("squad", reply);
        ConsoleLog.Print(squad.IsLeader ? $"Player {Own.kelmid} is a squadron leader for squad {squad.id}" : $"Player {Own.kelmid} is not a squadron leader");
    }

    private static void ListSquads(NetMsg.Response reply, string what)
    {
        var squads = Ephemeral.DeserializeResponse<SearchSquadResponse>(reply).squads;
        ConsoleLog.Print($"Squadron {what} successful: {(squads.Count == 0 ? "No" : squads.Count)} Squadrons Found");
        // Places count from 0, so the last of three squadrons is printed as [2]; an empty list
        // leaves only the headline with "No".
        foreach (var (place, squad) in squads.Index()) ConsoleLog.Print($"Squadron {what}: [{place}] ID={squad.fleetID}, Name={squad.fleetName}, ES={squad.enrollmentState}");
    }
}
