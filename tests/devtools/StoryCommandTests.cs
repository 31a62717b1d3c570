/*
 * Sends the commands for missions, disputes, factions, events, crew and stores to the console and
 * checks them against the local server. A large table covers wording and trouble, including
 * refusals by the server, which show as Failed after the opening words. The remaining tests read
 * the state through Character.Get after the command, since a success message alone does not prove
 * that the captain's data followed. Their numbers and symbols belong to the prepared captain, so
 * changing that data means changing them here.
 */
using Conflict;

namespace Tests.DevTools;

/// <summary>Commands for missions, disputes, factions and events, and for what the captain collects.</summary>
public sealed class StoryCommandTests : ConsoleTest
{
    /// <summary>
    /// The endings shared by many answers. What follows "failed" depends on the reason, and as the
    /// table compares beginnings, the text may stop at the colon.
    /// </summary>
    private const string Done = "\nRequest succeeded", Failed = "\nRequest failed:";

    /// <summary>
    /// Looks an event up by the number of its instance, which is not the id that the EVENT commands
    /// take. The event must exist, as Find would otherwise give null.
    /// </summary>
    private static GameEvent Event(int instance) => Character.Get.Events.Find(running => running.instance_id == instance)!;

    /// <summary>What a script begins with may not be there for this captain.</summary>
    [Fact]
    public void AQuestThatTheServerRefusesIsNoSuccess()
    {
        var troubles = ConsoleLog.Troubles;
        // Rebuilds the list that QUEST numbers: accepted missions whose current quest exists and
        // is not completed, in the captain's order.
        var open = Character.Get.accepted_missions.FindAll(mission => mission.current_quest is { status: not Quest.Status.Completed });
        // The fault is set before the command so that the start of the quest is refused with 503.
        Server.Switches.Faults["quest/start"] = LocalServer.Fault.Error(503);
        // FindIndex counts from 0 and the command from 1, so an unstarted quest at index 2 is
        // asked for as "QUEST 3". The captain needs at least one that is unstarted.
        Assert.Contains("Unexpected error", Say($"QUEST {1 + open.FindIndex(mission => mission.current_quest!.status == Quest.Status.Unstarted)}"));
        Assert.True(ConsoleLog.Troubles > troubles);
    }

    /// <summary>Each is answered, and none leaves a script waiting.</summary>
    [Theory]
    [InlineData("QUEST", "Available Quests:\n1. ")]
    [InlineData("QUEST 0", "Available Quests:\n1. ")]
    [InlineData("QUEST 77", "Unable to find selected quest: 77\n\nAvailable Quests:\n1. ", true)]
    [InlineData("QUEST first", "QUEST broke off", true)]
    [InlineData("QUEST-FORCE", "Help information about QUEST-FORCE", true)]
    [InlineData("QUEST-FORCE wreckers_toll", "starting quest..." + Failed, true)]
    [InlineData("QUEST-FORCE nine_cups now", "starting quest..." + Done)]
    [InlineData("CQP", "Help information about CLEAR-QUEST-PROGRESS", true)]
    [InlineData("CQP nothing", "Clearing progress..." + Failed, true)]
    [InlineData("MISSION", "must mission to give", true)]
    [InlineData("MISSION patrol_edge", "Giving mission..." + Failed, true)]
    [InlineData("MSK m1", "Skipping Mission...m1" + Failed, true)]
    [InlineData("CONFLICT", "Retrieving conflict list...\nAvailable Conflicts:\ndark_beacon: The Dark Beacon\n")]
    [InlineData("CONFLICT tea", "Request sent." + Failed, true)]
    [InlineData("STARTDISPUTE", "Help information about STARTDISPUTE", true)]
    [InlineData("STARTDISPUTE dispute_the_singing_trees", "\nDispute started")]
    [InlineData("DISPUTE d1", "Help information about DISPUTE", true)]
    [InlineData("DISPUTE d1 points f1", "Help information about DISPUTE", true)]
    [InlineData("DISPUTE d1 points f1 many", "DISPUTE broke off", true)]
    [InlineData("DISPUTE d1 POINTS f1 5", "Unknown Command: POINTS", true)]
    [InlineData("DISPUTE d1 completemissions", Failed, true)]
    [InlineData("DSK d1", "SkippingDispute...d1" + Failed, true)]
    [InlineData("REP", "Faction Reputations:\n  1. Ostran Compact: 640\n")]
    [InlineData("REP karsk_holds", "Faction Reputations:\n")]
    [InlineData("REP karsk_holds many", "REP broke off", true)]
    [InlineData("REP tea 5", "Request sent." + Failed, true)]
    [InlineData("EXPIREFACTIONWINNER 1 2", "Help information about EFW", true)]
    [InlineData("EFW 30", "Expiring faction winnners..." + Done)]
    [InlineData("EVENT", "Help information about EVENT", true)]
    [InlineData("EVENT points 5", "Help information about EVENT", true)]
    [InlineData("EVENT LIST", "Unknown Event Command: LIST", true)]
    [InlineData("EVENT points 5 5", "No event found with instance id 5.", true)]
    [InlineData("EVENT goal x karsk_holds 5", "No event found with ID x.", true)]
    [InlineData("EVENT points * many", "EVENT broke off", true)]
    [InlineData("EVENT points * -5", "Request sent to grant victory points." + Failed, true)]
    [InlineData("EVENT votes answer", "Help information about EVENT", true)]
    [InlineData("EVENT votes 5 answer 10", "No event found.", true)]
    [InlineData("EVENT votes 5 answer 10 x", "EVENT broke off", true)]
    [InlineData("DISPUTE d1 leaderboard", "Help information about DISPUTE", true)]
    [InlineData("SMC karsk_holds many", "SHUTTLE_MISSION_COUNT broke off", true)]
    [InlineData("SMC tea 5", "Request sent." + Failed, true)]
    [InlineData("EVENT svp * 50", "Request sent to grant squad points.")]
    [InlineData("EVENT endattempt", "speeding up expedition attempt..." + Done)]
    [InlineData("EVENT destroyattempt 5", "could not find event", true)]
    [InlineData("DEBUFF 31 1 9154", "Help information about DEBUFF", true)]
    [InlineData("DEBUFF tea 1", "No crew with ID teafound, searching by symbol.\nCrew tea not found.", true)]
    [InlineData("DEBUFF 31 2", "Setting debuffs for crew 31" + Done)]
    [InlineData("GE ffmission 12", "Help information about GE", true)]
    [InlineData("GE ffmission 12 soon", "GALAXYEVENT broke off", true)]
    [InlineData("GE ffmission 12 5", Failed, true)]
    [InlineData("GE ffcooldown 31 -5", Failed, true)]
    [InlineData("GE ListCooldowns", "")]
    [InlineData("SCANNING", "Help information about SCANNING", true)]
    [InlineData("SCANNING Soon", "Resetting scanning in 5 seconds" + Done)]
    [InlineData("SCANNING soon 2.5", "Resetting scanning in 2.5 seconds" + Done)]
    [InlineData("SCANNING soon x", "Resetting scanning in 0 seconds" + Done)]
    [InlineData("SCANNING set-crit 50", "Setting scanning critical success chance to 50.00%" + Done)]
    [InlineData("SCANNING set-crit 0.3", "Setting scanning critical success chance to 30.00%" + Done)]
    [InlineData("SCANNING set-crit", "Setting scanning critical success chance to <minimum>" + Done)]
    [InlineData("TUTORIAL", "Help information about TUTORIAL", true)]
    [InlineData("TUTORIAL List", "No active tutorials\nNo tutorials\n")]
    [InlineData("TUTORIAL fetch", "TUTORIAL broke off", true)]
    [InlineData("TUTORIAL fetch tea", "fetching..." + Failed, true)]
    [InlineData("shuttle SpeedUpCost 5", "Help information about SHUTTLE", true)]
    [InlineData("shuttle speedupcost", "shuttle broke off", true)]
    [InlineData("CCDESC 1 2", "Take either 0 or 1 arugments", true)]
    [InlineData("CCDESC 77", "6\n")]
    [InlineData("IMCREW a b", "Please Enter 1 argument as the crew symbol", true)]
    [InlineData("IMCREW tea", "You have no tea", true)]
    [InlineData("CCMSTONE", "Please enter an id of a collection to claim", true)]
    [InlineData("CCMSTONE 77", "Claimed Milestone" + Failed, true)]
    [InlineData("CCFDC", "Repopulated collections" + Done)]
    [InlineData("IMPULSE", "aye, impulse only...")]
    [InlineData("CREWCRAFT soon", "Help information about CREWCRAFT", true)]
    [InlineData("CREWCRAFT dust", "CREWCRAFT dust <archetype_symbol>", true)]
    [InlineData("CREWCRAFT dust TEA", "Dusting asset" + Failed, true)]
    [InlineData("LTO", "Help information about LTO", true)]
    [InlineData("LTO seen", "StoreService does not exist", true)]
    [InlineData("HUD-STORE", "Help information about HUD-STORE", true)]
    [InlineData("HUD-STORE crew", "HUD-STORE broke off", true)]
    public void Answers(string line, string beginning, bool isTrouble = false)
    {
        // Troubles counts on through the whole run, so it is read before the line and compared
        // after it.
        var troubles = ConsoleLog.Troubles;
        // Only the beginning is compared, so longer lists may follow. Several rows pin down how
        // arguments are read: "set-crit 50" and "set-crit 0.3" mean 50 and 30 percent, "soon"
        // takes 5 seconds without a number and 0 with one that cannot be read. Short names answer
        // with the help of the full one, as CQP does for CLEAR-QUEST-PROGRESS.
        Assert.StartsWith(beginning, Say(line));
        Assert.Equal(isTrouble, ConsoleLog.Troubles > troubles);
    }
    [Fact]
    public void MissionsAreGivenAndPassedOver()
    {
        // Searches anew at each call, so the checks see the captain's present list and not a
        // mission held from before the command.
        Mission? Find(string symbol) => Character.Get.accepted_missions.Find(mission => mission.symbol == symbol);
        Assert.Equal("Giving mission..." + Done, Say("MISSION cadet_pirate"));
        Assert.Equal("cadet_pirate", Find("cadet_pirate")!.current_quest!.symbol);
        // Giving the same mission twice is refused, which also shows that the first giving reached
        // the server.
        Assert.Contains("You have this mission already", Say("MISSION cadet_pirate"));
        Say("MSK cadet_pirate");
        // Passing over a mission completes it and leaves no current quest behind.
        Assert.Equal((Mission.State.Completed, null), (Find("cadet_pirate")!.state, Find("cadet_pirate")!.current_quest));

        var said = Say("SKIP");
        // Done appears twice because two requests are made, one for the tutorial and one for the
        // super skip.
        Assert.Equal("Skipping NPE tutorial...\nAttempting Super Skip!" + Done + Done, said);
        Assert.DoesNotContain(Character.Get.accepted_missions, mission => mission is { type: MissionType.Standard, state: Mission.State.Started });
        // The dispute has to move from the running ones to the past ones; checking one list alone
        // would miss a copy left in the other.
        Assert.Contains(Character.Get.disputeHistories, past => past.symbol == "dispute_the_lantern_accord");
        Assert.DoesNotContain(Character.Get.disputes, dispute => dispute.symbol == "dispute_the_lantern_accord");
    }

    [Fact]
    public void AConflictBeginsWithoutTheWayThere()
    {
        // The panels must be loaded first, because the command ends by opening the crew selection
        // that is expected below.
        LoadPanels();
        Assert.Equal("Request sent.\nConflict started.", Say("CONFLICT orchard_night"));
        Shown<ConflictCrewSelectPanel>();
        // The conflict belongs to a mission, which must now stand at this quest although the
        // captain did not play up to it.
        var quest = Character.Get.accepted_missions.Find(mission => mission.symbol == "singing_trees")!.current_quest!;
        Assert.Equal("orchard_night", quest.symbol);
        // The one that was under way is over.
        Assert.Null(Character.Get.activeConflict);
    }

    [Fact]
    public void FactionsThinkOtherwise()
    {
        var faction = Character.Get.factions[0];
        // The captain begins with 640, as the table above shows, and the command adds 20 to it.
        Assert.Contains("\n  1. Ostran Compact: 660\n", Say("REP ostran_compact 20"));
        Say("REP ostran_compact -5000");
        // 660 less 5000 would be negative; reputation stops at 0.
        Assert.Equal(0, faction.reputation);
        // What counts shuttles for all factions together moves along.
        var task = Character.Get.dailyActivities.First(task => task is { category: DailyActivity.Category.shuttle_adventure, goal: 100 });
        var flown = task.progress;
        // The command sets the count and does not add to it: after 7 and then 4 the shared task
        // stands 4 above its start, not 11.
        Say("SMC ostran_compact 7");
        Say("SMC ostran_compact 4");
        Assert.Equal(flown + 4, task.progress);
        Say("EFW 30");
        // The remaining time runs down while the command is answered, so a span of up to ten
        // seconds below 30 is accepted.
        Assert.InRange(faction.event_winner_rewards![0].expires_in.SecondsFromNow, 20, 30);
    }

    [Fact]
    public void EventsStandAsOneSays()
    {
        var (race, expedition, errands) = (Event(9151), Event(9154), Event(9165));
        // Kept before the command, since the points are added to whatever the event had.
        var points = race.victory_points;
        Assert.Equal("Request sent to grant victory points." + Done, Say($"EVENT points {race.id} 40"));
        Assert.Equal(points + 40, race.victory_points);
        // The line break put in front lets an event in the very first line match as well, while
        // the pattern still demands that it begins a line.
        Assert.Contains($"\n{race.id}: {race.name} - Next Phase Ends in ", "\n" + Say("EVENT list"));

        Say("DEBUFF 31 7");
        // The 7 is read back for crew 31, the same crew the command named.
        Assert.Equal(7, expedition.ExpeditionEventContent!.GetCrewDebuffs(Character.Get.FindCrew(31)));
        Say("EVENT destroyattempt");
        // Destroying the attempt must leave no end time that is still to come.
        Assert.False(expedition.ExpeditionEventContent.attemptEndsAt.IsIncomplete);

        // Takes an errand that is under way, as fast-forwarding needs one that has started and is
        // not yet completed.
        var errand = errands.GalaxyContent!.missions.Find(mission => mission is { State: GalaxyMission.GalaxyMissionState.started, Completed: false })!;
        Assert.Contains($"\n  {errand.id} - STARTED : start time - ", Say("GE LISTMISSIONS"));
        Say($"GE ffmission {errand.id} 200");
        // Looked up again by id, because the list may hold a new object after the answer. The
        // count of 4 below shows that the errand was updated in place and not added a second time.
        Assert.True(errands.GalaxyContent.missions.Find(mission => mission.id == errand.id)!.Completed);
        Assert.Equal(4, errands.GalaxyContent.missions.Count);
    }

    [Fact]
    public void TheRankingOfADisputeTellsThePlaceOfAScore()
    {
        // Blanks are removed so that the check does not depend on how the JSON is laid out.
        Assert.Contains("\"score\":5000000", Say("DISPUTE dispute_the_lantern_accord leaderboard 5000000").Replace(" ", ""));
    }

    [Fact]
    public void CrewReachTheEndOfTheirGrowth()
    {
        // IMCREW takes a symbol and not an id. With two crew of the same symbol the other one
        // might be changed, so a member is chosen whose symbol occurs once and who is not immortal
        // yet.
        var member = Character.Get.crew.First(member => !member.IsImmortal && Character.Get.crew.Count(other => other.symbol == member.symbol) == 1);
        Say($"IMCREW {member.symbol}");
        Assert.True(member.IsImmortal);
        var said = Say("shuttle speedupcost 7200").Split('\n');
        // The last words of the second and fourth lines are the two costs, and they have to agree.
        Assert.Equal(said[1].Split(' ')[^1], said[3].Split(' ')[^1]);
    }

    [Fact]
    public void ATutorialIsPlayedAgainAndForgotten()
    {
        var manager = TutorialStateMachineManager.Instance;
        Say("TUTORIAL fetch npe");
        Assert.Contains("Symbol: npe, Current State: ", Say("TUTORIAL list"));
        Say("TUTORIAL clear");
        // Clearing must drop the active tutorial along with the list, or the manager would still
        // point to one it no longer holds.
        Assert.Equal((0, null), (manager.StateMachines.Count, manager.ActiveStateMachine));
    }

    [Fact]
    public void TheStoresSayWhatTheyOffer()
    {
        // Comes before OFFERS, whose listings are asked for from the platform's store.
        SignInToPlatform();
        var said = Say("OFFERS");
        Assert.StartsWith("Fetching stores asynchronously...\nStore: ", said);
        Assert.Contains("\n   Listing: ", said);
        Assert.Contains(" -> crew.", Say("CREWCRAFT crewsrc"));
        // A symbol that nothing yields ends with a plain statement, while the call without one
        // lists what leads to which crew.
        Assert.EndsWith("No sources found for tea", Say("CREWCRAFT crewsrc tea"));

        // Without this service LTO answers that it does not exist, as in the table. It has to be
        // provided before the command is said, and it is disposed of when the test ends.
        using var stores = new Game.Offers.StoreService();
        Core.Service.ServiceManager.ProvideWithDefaultContainer(stores);
        // The word after LTO is matched by case: "SEEN" is unknown and "seen" clears the record.
        Assert.Equal("Unknown subcommand", Say("LTO SEEN"));
        Assert.Equal("Clearing seen offers record", Say("LTO seen"));
    }
}
