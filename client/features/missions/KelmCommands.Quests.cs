/*
 * Turns console commands into requests that give, start, reset, show or skip missions and quests.
 * Most commands hand a request to Ask and return a text that says what was asked for, not whether
 * it worked. Starting a quest by index instead picks from the character's accepted missions and
 * goes on in the background through ResumeAsync and BeginAsync, which report failure on the
 * console. The numbers a player types there refer to a list that is built anew for each call.
 */
using System.Globalization;
using System.Text;

/// <remarks>Missions and their quests: given, started and passed over.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("QUEST", "Starts specified quest, or lists available quests.", "QUEST <index>")]
    public string StartQuest(IReadOnlyList<string> arguments)
    {
        // Indices start at 1, so 0 can stand for a missing argument and leads to the list.
        var index = arguments.Count > 0 ? arguments.RequireInt(0) : 0;
        // The pattern also drops missions without a current quest, which is what lets the code
        // below use current_quest without a null check. Numbers from an earlier listing can point
        // elsewhere once missions have changed.
        List<Mission> open = [.. Character.Get.accepted_missions.Where(mission => mission.current_quest is { status: not Quest.Status.Completed })];
        // With three open quests, 3 takes the last one, while 4 falls through to the refusal at
        // the end.
        if (index > 0 && index <= open.Count)
        {
            ResumeAsync(open[index - 1].current_quest!).Forget();
            return "Starting Quest...";
        }
        var text = new StringBuilder("Available Quests:");
        foreach (var (i, mission) in open.Index()) text.Append(CultureInfo.InvariantCulture, $"\n{i + 1}. {mission.symbol}: {mission.current_quest!.name}");
        text.Append("\n\nUse command \"quest <index>\" to start one of the above quests.");
        // Anything below 1 gets the plain list; an index beyond the end gets the same list as part
        // of a refusal.
        return index < 1 ? text.ToString() : ConsoleController.Refuse($"Unable to find selected quest: {index}\n\n{text}");
    }

    private static async Task ResumeAsync(Quest quest)
    {
        // An unstarted quest must first be started on the server. If that fails, ResumeAsync is
        // not called; a quest already under way goes straight to it. Failure of either step prints
        // the message.
        if (quest.status == Quest.Status.Unstarted && !await BeginAsync(quest) || !await quest.ResumeAsync())
            ConsoleLog.Print("Unexpected error attempting to start selected quest.", ConsoleLineKind.Trouble);
    }

    /// <summary>Scripts wait until the server has said whether it begins, not for what the player reads then.</summary>
    private static async Task<bool> BeginAsync(Quest quest)
    {
        AsynchCommandInProcess = true;
        // An error reply gives false. The finally block clears the flag even if sending throws, or
        // else scripts would go on waiting.
        try { return !(await MissionMessages.StartQuest(quest.id, quest.IsContinuum).SendAsync(lockUI: true)).IsError; }
        finally { AsynchCommandInProcess = false; }
    }

    [HostCommand("QUEST-FORCE", "Starts specified quest as freestanding quest at current location", "QUEST-FORCE <index>")]
    public string ForceQuest(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["QUEST-FORCE"]);
        // The argument is sent as typed and is not looked up in the list that QUEST prints.
        Ask(AdminMessages.StartFreestandingQuest(arguments[0]));
        return "starting quest...";
    }

    [HostCommand("CLEAR-QUEST-PROGRESS CQP", "Resets a replayable quest to minimal progress (leaving it replayable.)", "CLEAR-QUEST-PROGRESS <symbol>")]
    public string ClearQuestProgress(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["CLEAR-QUEST-PROGRESS"]);
        Ask(AdminMessages.ClearQuestProgress(arguments[0]));
        return "Clearing progress...";
    }

    [HostCommand("MISSION", "gives a mission to the character", "MISSION <mission-symbol>")]
    public string GiveMission(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return ConsoleController.Refuse("must mission to give");
        Ask(AdminMessages.GiveMission(arguments[0]));
        return "Giving mission...";
    }

    [HostCommand("MISSION_INFO", "Asks the server for missions and tells how far they are", "MISSION_INFO <id ...|symbol>")]
    public string ShowMissions(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["MISSION_INFO"]);
        // Words that are not numbers drop out: "12 abc 15" gives 12 and 15.
        int[] ids = [.. arguments.Select(ConsoleArguments.ToInt).OfType<int>()];
        // Without any number, the first argument is sent as a symbol. As soon as there is one,
        // only ids are asked for.
        var request = ids.Length == 0 ? MissionMessages.Info(arguments[0]) : ids.Length == 1 ? MissionMessages.Info(ids[0]) : MissionMessages.Info(ids);
        Ask(request, _ =>
        {
            // Reads the character's missions after the reply, not the reply itself, and matches by
            // id or by symbol.
            var found = Character.Get.accepted_missions.Where(mission => ids.Contains(mission.id) || arguments.Contains(mission.symbol)).ToList();
            foreach (var mission in found)
                ConsoleLog.Print($"{mission.id} {mission.symbol}: {mission.state}, {mission.quests?.Count} quests, now at {mission.current_quest?.symbol ?? "none"}");
            if (found.Count == 0) ConsoleLog.Print("There is no such mission", ConsoleLineKind.Trouble);
        });
        return "asking...";
    }

    [HostCommand("MISSION_SKIP MSK", "MISSION_SKIP [<mission_symbol>] Skip any (or all current) stand alone or main story missions.", "MISSION_SKIP")]
    public string SkipMission(IReadOnlyList<string> arguments)
    {
        Ask(AdminMessages.SkipMission(arguments.FirstOrDefault() ?? ""));
        return arguments.Count == 0 ? "Skipping all free standing and main story Missions..." : "Skipping Mission..." + arguments[0];
    }

    [HostCommand("SKIP", "Super Skip Command, skips tutorials, missions, or disputes, as necessary to move ahead.", "SKIP")]
    public string SuperSkip(IReadOnlyList<string> arguments)
    {
        // The tutorial goes first, and the text that SkipTutorial returns is dropped.
        SkipTutorial([]);
        var symbol = arguments.FirstOrDefault() ?? "";
        // The same symbol goes into both requests, as either a dispute or a mission may be in the
        // way.
        AskAll(AdminMessages.SkipDispute(symbol), AdminMessages.SkipMission(symbol));
        return "Attempting Super Skip!";
    }
}
