/*
 * Offers console commands that act on events: granting points and votes, steering expedition
 * attempts, setting crew debuffs and listing what is known. EventCommand picks the action by the
 * first word and the number of arguments. The helpers then find the event, send a request to the
 * server and return a text at once, before the reply is in. Commands that name an event go through
 * ResolveEvent, while those for expeditions may leave it out and go through FindExpedition.
 */
using System.Globalization;
using System.Text;

/// <remarks>Events: what has been reached in them, and their expeditions.</remarks>
public sealed partial class KelmCommands
{
    private const string EventUsage =
        "EVENT [ list | points <id> <points> | squad <id> <points> | goal <id> <faction> <points> | votes [<id>] <symbol> <votes> | myvotes [<id>] <votes>" +
        " | endattempt [<id>] | destroyattempt [<id>] ]";

    /// <summary>
    /// The arms are tried from top to bottom, and the count of arguments decides what they mean:
    /// "votes 12 a 50" names event 12, "votes a 50" leaves the event to FindExpedition. A known
    /// word with too few arguments, like "points 12", matches no earlier arm and gets the help. So
    /// does an empty list, which is why the last arm can read arguments[0].
    /// </summary>
    [HostCommand("EVENT", "Perform an event command.", EventUsage)]
    public string EventCommand(IReadOnlyList<string> arguments) => arguments switch
    {
        ["list", ..] => ListEvents(),
        ["points", var id, _, ..] => InEvent(id, "No event found with instance id ", running =>
        {
            // Index 0 is the command word and 1 the event, so the number stands at 2.
            Ask(AdminMessages.GiveEventVictoryPoints(running.instance_id, arguments.RequireInt(2)));
            return "Request sent to grant victory points.";
        }),
        ["squad" or "svp", var id, _, ..] => InEvent(id, "No event found with instance id ", running =>
        {
            Ask(AdminMessages.GiveEventSquadPoints(running.instance_id, arguments.RequireInt(2)));
            return "Request sent to grant squad points.";
        }),
        ["goal", var id, var faction, _, ..] => InEvent(id, "No event found with ID ", running =>
        {
            Ask(AdminMessages.GiveEventCommunalGoalPoints(running.instance_id, faction, arguments.RequireInt(3)));
            return "Request sent to grant victory points.";
        }),
        // The event may be left out.
        ["votes", var id, var way, _] => Vote(id, way, arguments.RequireInt(3)),
        ["votes", var way, _, ..] => Vote(null, way, arguments.RequireInt(2)),
        ["myvotes", var id, _] => VoteMyself(id, arguments.RequireInt(2)),
        ["myvotes", _, ..] => VoteMyself(null, arguments.RequireInt(1)),
        ["endattempt", ..] => InExpedition(arguments, EventMessages.SpeedupExpeditionAttempt, "speeding up expedition attempt..."),
        ["destroyattempt", ..] => InExpedition(arguments, EventMessages.DestroyExpeditionAttempt, "Destroying attempt..."),
        [] or ["points" or "squad" or "svp" or "goal" or "votes" or "myvotes", ..] => Help(["EVENT"]),
        _ => ConsoleController.Refuse("Unknown Event Command: " + arguments[0]),
    };

    [HostCommand("DEBUFF", "Set crew debuff in an expedition event.", "DEBUFF <crew_id> <debuffs> [<event_instance_id>]")]
    public string SetDebuffs(IReadOnlyList<string> arguments)
    {
        if (arguments.Count != 2) return Help(["DEBUFF"]);
        // Event and crew member are looked up before the number is read, so a missing event is
        // reported first.
        if (FindExpedition(null) is not { } running) return ConsoleController.Refuse("No event running");
        if (FindCrew(arguments[0]) is not { } member) return ConsoleController.Refuse($"Crew {arguments[0]} not found.");
        Ask(AdminMessages.SetCrewDebuffs(running.instance_id, member.id, arguments.RequireInt(1)));
        return $"Setting debuffs for crew {member.id}";
    }

    /// <summary>
    /// The id is put right behind the text, so the text passed in must end with a space.
    /// </summary>
    private static string InEvent(string id, string missing, Func<GameEvent, string> run) =>
        ResolveEvent(id) is { } running ? run(running) : ConsoleController.Refuse($"{missing}{id}.");

    /// <summary>
    /// The returned text says only that the request was sent; without an event nothing is sent.
    /// </summary>
    private static string Vote(string? id, string way, int votes)
    {
        if (FindExpedition(id) is not { } running) return ConsoleController.Refuse("No event found.");
        Ask(AdminMessages.GiveEventVotePoints(running.instance_id, way, votes));
        return "Request sent to grant vote points.";
    }

    /// <summary>Who hasn't voted yet is brought to the quest that ends with the vote.</summary>
    private static string VoteMyself(string? id, int votes)
    {
        if (FindExpedition(id) is not { } running) return ConsoleController.Refuse("No event found.");
        Ask(AdminMessages.GiveEventVotePointsForPlayer(running.instance_id, votes), async reply =>
        {
            // Looks at the vote only once the reply is in. The mission is fetched just for a
            // player without a vote, and the quest is resumed without waiting for it to end. The
            // reply is reported in either case, after the fetch.
            if (running.ExpeditionEventContent is { vote: null } expedition && await Character.Get.missionFetcher.FetchAsync(expedition.missionId, lockUI: true) is { current_quest: { } quest })
                quest.ResumeAsync().Forget();
            Report(reply);
        });
        return "Request sent to grant player vote points.";
    }

    private static string InExpedition(IReadOnlyList<string> arguments, Func<int, int, NetMsg.Builder> request, string answer)
    {
        // Index 1 is the optional id. If it is missing this gives null, and FindExpedition chooses
        // the event.
        if (FindExpedition(arguments.ElementAtOrDefault(1)) is not { } running) return ConsoleController.Refuse("could not find event");
        // Names the phase whose content is opened, which need not be the one that the dates make
        // current.
        Ask(request(running.instance_id, running.opened_phase));
        return answer;
    }

    /// <summary>Without an id, the first event that has an expedition now.</summary>
    private static GameEvent? FindExpedition(string? id) =>
        id is null or "*" ? Character.Get.Events.Find(static running => running.IsExpeditionPhase) ?? ResolveEvent(null) : ResolveEvent(id);

    private static string ListEvents()
    {
        var text = new StringBuilder("Events:\n");
        foreach (var known in Character.Get.Events)
        {
            // The start is checked first, because an event that has not begun has an end ahead of
            // it too and would be listed as running. Without a current phase NextEnd is the
            // present moment, which leads to the last text.
            var state = known.nextBegin.SecondsFromNow > 0 ? " - Starts in " + known.nextBegin.FormatSecondsFromNow()
                : known.NextEnd.SecondsFromNow > 0 ? " - Next Phase Ends in " + known.NextEnd.FormatSecondsFromNow()
                : " - Event has Ended, Go Collect Your Rewards!";
            text.Append(CultureInfo.InvariantCulture, $"{known.id}: {known.name}{state}\n");
        }
        return text.ToString();
    }
}
