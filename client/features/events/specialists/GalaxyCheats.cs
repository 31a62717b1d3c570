/*
 * Adds a console command that lists the missions and crew cooldowns of galaxy events, and shortens
 * either by a number of minutes. The lists are printed from what the client already holds, while
 * the two fast-forward commands send a message to the server. After a mission is forwarded, Show
 * puts the missions from the reply into the running event and announces the change.
 */
using Galaxy;
using Utility.Cheats;

namespace Kelm.Scripts.GalaxyEvent;

/// <summary>Errands of events, done in no time.</summary>
public sealed class GalaxyCheats : CheatRegistrar
{
    private static IEnumerable<GameEvent> Running => Character.Get.Events.Where(running => running.IsGalaxyPhase);

    public override void RegisterCommands() => CommandDatabase.Register(["GALAXYEVENT", "GE"], "Galaxy event cheats",
        "GE [ listmissions | listcooldowns | ffmission <missionId> <minutes> | ffcooldown <crewId> <minutes> ]", GalaxyCheatList);

    private static string GalaxyCheatList(IReadOnlyList<string> arguments)
    {
        // The count includes the subcommand, so more than 2 means that both numbers are there.
        // "ffmission 12" counts 2 and gets the help text, as does an empty call, whose first
        // argument is null.
        switch (arguments.FirstOrDefault()?.ToLowerInvariant(), arguments.Count)
        {
            case ("listmissions", _):
                ListMissions();
                break;
            case ("listcooldowns", _):
                foreach (var rest in GalaxyService.Instance.CrewCooldowns) ConsoleLog.Print(FormattableString.Invariant($"Crew {rest.crewId}, disabled until {rest.disabledUntil}"));
                break;
            case ("ffmission", > 2):
                var mission = arguments.RequireInt(1);
                Ask(GalaxyMessages.FastForwardMission(mission, arguments.RequireInt(2)), reply => Show(reply, mission));
                break;
            case ("ffcooldown", > 2):
                Ask(GalaxyMessages.FastForwardCooldown(arguments.RequireInt(1), arguments.RequireInt(2)));
                break;
            default:
                return ConsoleController.Refuse(Help(["GE"]));
        }
        return "";
    }

    private static void ListMissions()
    {
        foreach (var running in Running)
        {
            ConsoleLog.Print($"Event {running.instance_id}:");
            foreach (var mission in running.GalaxyContent!.missions)
                ConsoleLog.Print(mission.state == GalaxyMission.GalaxyMissionState.started
                    ? FormattableString.Invariant($"  {mission.id} - STARTED : start time - {mission.startTime}, end time - {mission.completionTime}")
                    : $"  {mission.id} - NOT STARTED");
        }
    }

    private static void Show(NetMsg.Response reply, int mission)
    {
        // The event is found by looking for the mission in the old lists, so this must come before
        // the list is replaced. If no running event knows the mission, the reply is dropped.
        if (Running.FirstOrDefault(running => running.GalaxyContent!.missions.Exists(known => known.id == mission)) is not { GalaxyContent: { } content } changed) return;
        content.missions = ServerData.SerializableList<GalaxyMission>.Deserialize(reply, "galaxy_missions").list;
        // Sorted before the change is announced, so that listeners find the list in order.
        content.SortMissions();
        changed.FireOnContentChanged();
    }
}
