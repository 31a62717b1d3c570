/*
 * Uses commands to bring seasons, daily activities, energy, skirmishes, objectives and voyages to
 * a wanted state, and reads that state back from the game's own objects. Answers covers single
 * lines, mostly wrong ones, by the beginning of the reply and by whether trouble was counted. The
 * facts after it chain commands, where each step needs what the one before has set up. Where time
 * matters they move the clock with Time.Leap instead of waiting, and where a command opens a panel
 * they call LoadPanels first.
 */
using ServerState.Voyage;
using Voyages;
using Season = Game.Season.Season;

namespace Tests.DevTools;

/// <summary>Commands that bring a feature to the moment that one wants to see.</summary>
public sealed class FeatureCommandTests : ConsoleTest
{
    /// <summary>
    /// Starts with a line break because it follows the command's own words.
    /// </summary>
    private const string Done = "\nRequest succeeded";
    private const string ResetHelp = "Help information about RESET_DAILY_ACTIVITIES\n\tDescription: Reset daily activities (as if the day just ended)\n\tUsage: RESET_DAILY_ACTIVITIES [delay [seconds] | all]";

    private static Season Running => Character.Get.seasonManager.CurrentSeason!;
    /// <summary>
    /// Read afresh at each use, as is Running, because commands can put another object in its
    /// place. The name is also that of its type: C# takes Voyage.logIndex from the property and
    /// Voyage.State from the type.
    /// </summary>
    private static Voyage? Voyage => VoyageService.Instance.GetActiveVoyage();

    /// <summary>Each is answered, and none leaves a script waiting.</summary>
    [Theory]
    [InlineData("SEASON List", "", true)]
    [InlineData("SEASON points 12", "\nRequest failed:", true)]
    [InlineData("SEASON transition", "SEASON broke off", true)]
    [InlineData("SEASON refresh", "")]
    [InlineData("ACTIVITIES", "Help information about ACTIVITY", true)]
    [InlineData("ACT fly", "", true)]
    [InlineData("ACT complete 77", "ACT broke off", true)]
    [InlineData("ACT reset all", Done)]
    [InlineData("RESET_DAILY_ACTIVITIES all Delay 30", "resetting daily activities..." + Done)]
    [InlineData("RESET_DAILY_ACTIVITIES now", "unrecognized RESET_DAILY_ACTIVITIES command\n\n" + ResetHelp, true)]
    [InlineData("RESET_DAILY_ACTIVITIES delay", "The delay must be a number of seconds: \n\n" + ResetHelp, true)]
    [InlineData("GIVE_DA_PROGRESS 5000000000", "GIVE_DA_PROGRESS broke off", true)]
    [InlineData("VOYAGES proto", "Help information about VOYAGES", true)]
    [InlineData("VOYAGES hp 50", "Changing Voyage HP by 50" + Done)]
    [InlineData("VOYAGES queuedilemma nothing", "Queueing dilemma nothing\nRequest failed:", true)]
    [InlineData("VDESCRIBE", "Please include a voyage symbol", true)]
    [InlineData("VOYAGES describe the_long_way_round", "Retrieving Voyage\nVoyage: 'The Long Way Round'\n Skills:\n  Primary: science_skill\n  Secondary: command_skill\n Crew Slots:\n   symbol: captains_chair\n")]
    [InlineData("VACTIVE", "Getting Descriptions:\n    id: 71\n")]
    [InlineData("VSTART a 2", "VSTART <voyage_symbol> <ship_id> <crew_symbols>", true)]
    [InlineData("VSTART the_long_way_round 2 x", "VOYAGE-START broke off", true)]
    [InlineData("VSTART the_long_way_round 2 35 36", "Starting Voyage\nRequest failed:", true)]
    [InlineData("VSUMMARY", "Summarizing Voyage\nGot a summary")]
    [InlineData("VREFRESH", "Refreshing Voyage\nVoyage has ")]
    [InlineData("VREVIVE", "Reviving Voyage\nRequest failed:", true)]
    [InlineData("VREVIVE tea", "Wrong consumable type", true)]
    [InlineData("VCOMPLETE", "Completing Voyage\nRequest failed:", true)]
    [InlineData("VHP", "VHP <amount> <optional : voyage_id>", true)]
    [InlineData("VHP 10 5", "Voyage not found", true)]
    [InlineData("VFF 10 5", "Voyage with this id not found", true)]
    [InlineData("VFILLCREW", "Open the preparations of a voyage first: VSELECT", true)]
    [InlineData("VEC", "List of owned Voyage Exclusive crew\n")]
    [InlineData("SPCD 9167", "Help information about SETPHASECOMPLETIONDELAY", true)]
    [InlineData("SPCD 9161 20", "Requires a running Voyage Event", true)]
    [InlineData("SPCD 9167 soon", "Unable to parse the value of delay parameter", true)]
    [InlineData("SPCD 9167 20", "Setting Phase completion delay" + Done)]
    [InlineData("VCALC x", "Wrong eventId argument", true)]
    [InlineData("VCALC 1000000", "Event with this id not found", true)]
    [InlineData("DAILY_REWARDS_OVERRIDE 2024 2", "Help information about DAILY_REWARDS_OVERRIDE", true)]
    [InlineData("DAILY_REWARDS_OVERRIDE 2024 2 30", "Request sent.\nRequest failed:", true)]
    [InlineData("UTC-OFFSET", "Provide new offset value", true)]
    [InlineData("UTC-OFFSET -1", "Invalid offset value", true)]
    [InlineData("UTC-OFFSET Reset", "Invalid offset value", true)]
    [InlineData("UTC-OFFSET 0", "Updating UTC offset value" + Done)]
    [InlineData("SETC", "Cadet Challenges:\n-----------------\n0. ")]
    [InlineData("SET-CADET 70", "unknown cadet challenge index: 70", true)]
    [InlineData("STIM ADD 5", "unknown arg: ADD\nHelp information about STIM", true)]
    [InlineData("STIM add", "duration required", true)]
    [InlineData("STIM add 100000 d", "STIM broke off", true)]
    [InlineData("QUELLONS RESETBOOST", "unknown argument RESETBOOST\nHelp information about ENERGY", true)]
    [InlineData("ENERGY -5", "setting character energy...\nRequest failed:", true)]
    [InlineData("TICKETS pvp", "Help information about TICKETS", true)]
    [InlineData("T tea 5", "adding tea tickets...\nRequest failed:", true)]
    [InlineData("CT soon", "CT broke off", true)]
    [InlineData("VIP", "Help information about VIP\n")]
    [InlineData("VIP INFO", "Help information about VIP", true)]
    [InlineData("VIP l", "level required", true)]
    [InlineData("VIP l 500", "setting vip level...\nRequest failed:", true)]
    [InlineData("REPL re", "resetting replicator..." + Done)]
    [InlineData("GB tea", "Giving buff tea...\nRequest failed:", true)]
    [InlineData("CLEARBUFFS", "Request sent." + Done)]
    [InlineData("RESETBUFFPIPS cc", "ERROR! - Unable to find StasisVaultPanel", true)]
    [InlineData("SES st 50", "request sent" + Done)]
    [InlineData("SES st tea", "tea is not a number", true)]
    [InlineData("SES resettime 60", "request sent" + Done)]
    [InlineData("SES fann", "The announcement was forgotten" + Done)]
    [InlineData("SES ann extra", "Help information about SES", true)]
    [InlineData("SKIRMISH START", "Help information about SKIRMISH", true)]
    [InlineData("INTEL 5 tea", "Requires a running Skirmish Event", true)]
    [InlineData("INTEL many", "INTEL broke off", true)]
    [InlineData("SKP addcrew 5 1", "Help information about SKIRMISHPREPARE", true)]
    [InlineData("SKP rc 5 tea", "Crew assign request sent...\nRequest failed:", true)]
    [InlineData("OBJECTIVES", "Help information about OBJECTIVES", true)]
    [InlineData("OBJECTIVES Inc", "symbol or id required", true)]
    [InlineData("OBJECTIVES goto 5", "Invalid objective 5", true)]
    [InlineData("OBJECTIVES claim tea", "Giving objective tea\nRequest failed:", true)]
    [InlineData("OBJECTIVE-EVENTS complete-all", "id required with >1 active event", true)]
    [InlineData("OBJECTIVE-EVENTS reset 5", "There is no such event", true)]
    public void Answers(string line, string beginning, bool isTrouble = false)
    {
        // Taken first, since only a rise shows that this line caused trouble. Some rows probe
        // limits: 5000000000 is more than a 32-bit int holds, 100000 days are 8640000000 seconds
        // and so are too, and February 2024 has no day 30. Case is judged command by command:
        // RESET_DAILY_ACTIVITIES takes "Delay", while UTC-OFFSET refuses "Reset".
        var troubles = ConsoleLog.Troubles;
        Assert.StartsWith(beginning, Say(line));
        Assert.Equal(isTrouble, ConsoleLog.Troubles > troubles);
    }

    [Fact]
    public void SeasonsTakeTheirTurnsEarlier()
    {
        Assert.StartsWith("\nAvailable Seasons:\n1         lanterns_over_sarn", Say("SEASON pool"));
        // The object is kept, not just its points, because the reset further down must show on
        // this same season.
        var (first, points) = (Running, Running.points);
        Assert.Equal(Done, Say($"SEASON points {first.id} 40"));
        Assert.Equal(points + 40, first.points);
        // Acknowledged here so that IsUnacknowledged can prove, after SR, that the reset took this
        // back as well.
        Say($"SEASON ack {first.id}");
        Assert.Contains($"\n   Points {points + 40} (", Say("SEASON list"));
        Assert.Equal("Resetting Season..." + Done, Say("SR"));
        Assert.Equal((0, 0, true), (first.points, first.redeemedPoints, first.IsUnacknowledged));

        var said = Say("SEASON start 3");
        Assert.Equal(("Songs for a Slow Comet", $"\nstart operation successful for season with status id {Running.id}"), (Running.title, said));

        // The first number is the season's place in the pool, the second a delay in seconds. The
        // running season therefore stays until 61 seconds have passed and a refresh was sent, but
        // the reply already names the id of the season to come.
        said = Say("SEASON start 1 60");
        Assert.Equal("Songs for a Slow Comet", Running.title);
        Time.Leap(TimeSpan.FromSeconds(61));
        Say("SEASON refresh");
        Assert.Equal(("Lanterns over Sarn", true), (Running.title, said.EndsWith($" {Running.id}", StringComparison.Ordinal)));
        Say($"SEASON advance {Running.id}");
        Assert.Equal("Letters from the Salt Road", Running.title);
    }

    [Fact]
    public void TheDayIsDoneAndBeginsAnew()
    {
        var activities = Character.Get.dailyActivities;
        // Needs a daily activity that nobody has begun, so that the listing must read 0 of its
        // goal. The meta activity and the energy window are passed over.
        var open = activities.First(activity => activity is { IsDaily: true, IsDailyMeta: false, IsEnergyBoostWindow: false, progress: 0 });
        Assert.Contains($"{open.id,-10} [daily] {open.name}\n   Progress: 0/{open.goal} ()", Say("ACT LIST d"));
        Assert.DoesNotContain("[daily]", Say("ACT list o"));
        Assert.Equal(Done, Say($"ACT complete {open.id}"));
        Assert.Equal(open.goal, open.progress);

        // Without an id it completes all daily activities that can be shown, not just one.
        Assert.Equal(Done, Say("ACT complete"));
        Assert.All(activities.Where(activity => activity is { IsDaily: true, Showable: true }), activity => Assert.Equal(activity.goal, activity.progress));
        // The reset puts new entries into the same list instead of setting the old ones to zero,
        // so the object held in open must be gone from it.
        Say("RESET_DAILY_ACTIVITIES");
        Assert.DoesNotContain(open, activities);
        Assert.Contains(activities, activity => activity is { IsDaily: true, progress: 0 });

        // What the server refuses isn't told as done.
        Server.Edit(player => player.Character["daily_activities"]!.AsArray().RemoveAt(0));
        // The server's record has just lost an entry that the client wasn't told about, so the
        // request must fail, and the reply mustn't speak of success as well.
        var said = Say("ACT complete_break_meta");
        Assert.Contains("Request failed:", said);
        Assert.DoesNotContain("succeeded", said);
    }

    [Fact]
    public void GiftsEnergyAndSuppliesComeAtOnce()
    {
        var captain = Character.Get;
        // 2032 is a leap year, so February 29 is valid and its index, counted from 0, is 28. The
        // list is one longer than the month: 29 + 1 = 30 here, and 31 + 1 = 32 once the next day
        // is March 1 with index 0.
        Assert.Equal("Request sent.\nOverride Set", Say("DAILY_REWARDS_OVERRIDE 2032 2 29"));
        Assert.Equal((28, 30, true), (captain.dailyRewardsState!.nextRewardDayIndex, captain.dailyRewardsState.rewardDays.Length, captain.CanClaimTodaysDailyReward));
        // Claimed first, so that the gift offered after DAILY_REWARDS_NEXT can only come from the
        // new day.
        Assert.False(Run(DailyRewardsMessages.ClaimToday().SendAsync(lockUI: false)).IsError);
        Assert.False(captain.CanClaimTodaysDailyReward);
        Say("DAILY_REWARDS_NEXT");
        Assert.Equal((0, 32, true), (captain.dailyRewardsState.nextRewardDayIndex, captain.dailyRewardsState.rewardDays.Length, captain.CanClaimTodaysDailyReward));

        // Energy comes by the player's own clock.
        var now = Time.GetLocalNow().DateTime;
        // Leaps to 03:00 of the next local day, which lies outside the boost windows: from 22:00
        // that is 5 hours. Taking the next day keeps the leap positive at any hour.
        Time.Leap(now.Date.AddDays(1).AddHours(3) - now);
        var usual = (captain.energy.boostWindows[0].Start, captain.energy.boostWindows[0].End);
        Assert.False(captain.energy.InBoostWindow);
        // The offset moves by four hours, which is enough to bring 03:00 into a window. A second
        // call finds nothing to move and says so.
        Assert.StartsWith("adjusting utc offset by 240 minutes", Say("UTC-OFFSET boost"));
        Time.Leap(TimeSpan.FromSeconds(2));
        Assert.True(captain.energy.InBoostWindow);
        Assert.Equal("already in unclaimed boost window", Say("UTC-OFFSET boost"));
        Say("UTC-OFFSET reset");
        Assert.Equal(usual, (captain.energy.boostWindows[0].Start, captain.energy.boostWindows[0].End));

        Assert.Equal("adding 7200 seconds to stimpack..." + Done, Say("STIM add 2 h"));
        Assert.Contains("energy discount: 25%", Say("STIM info"));
        Say("STIM reset");
        Assert.Equal("no stimpack is active", Say("STIM info"));
    }

    [Fact]
    public void EnergyTicketsLevelsAndBuffsAreSet()
    {
        var (captain, account) = (Character.Get, Account.Instance);
        Say("ENERGY 7");
        Assert.Equal("7", Say("ENERGY"));
        // Noted before the commands, because a number is added to what is there. "CT now" instead
        // brings the cadet tickets to 3, whatever they were.
        var (pvp, cadet) = (captain.pvpTickets!.current, captain.cadetTickets!.current);
        Say("T pvp 4");
        Say("CT 1");
        Assert.Equal((pvp + 4, cadet + 1), (captain.pvpTickets.current, captain.cadetTickets.current));
        Say("CT now");
        Assert.Equal(3, captain.cadetTickets.current);

        Say("VIP l 2");
        // The level is kept before points are added, as 100000 points also lift it above 2.
        var (level, points) = (account.vipLevel, account.vipPoints);
        Say("VIP p 100000");
        Assert.Equal((2, points + 100000, true), (level, account.vipPoints, account.vipLevel > 2));

        // The count goes up by one with GB and must be back at the start after RB.
        var count = captain.crewCollectionBuffs.Count;
        Say("GB command_skill_core");
        Assert.Contains("SN:Command", Say("LISTBUFFS"));
        Assert.Equal(count + 1, captain.crewCollectionBuffs.Count);
        Say("RB command_skill_core");
        Assert.Equal(count, captain.crewCollectionBuffs.Count);
    }

    [Fact]
    public void ASkirmishStandsWhereOneWantsIt()
    {
        // Looks the running skirmish up on every call, so no check reads an old content object. It
        // throws if no event is in its skirmish phase.
        GameEvent.SkirmishEventContent Skirmish() => Character.Get.Events.Find(running => running.IsSkirmishPhase)!.SkirmishContent!;
        var intel = Skirmish().currency!.Balance;
        Say("INTEL 25");
        Assert.Equal(intel + 25, Skirmish().currency!.Balance);
        Assert.Contains("\nProgress: success\n", Say("SK details"));
        Assert.Equal("Repair request sent..." + Done, Say("SK repair"));
        Assert.Equal("Only allowed after winning a battle", Say("SK loot"));
        // The skirmish stands at success until now. The reset makes it available, and the two SKP
        // lines with the difficulty then make it ready, which comes before the start.
        Say("SK reset");
        Assert.Equal("available", Skirmish().currentProgress);
        Say("SKP as 5 elite");
        Say("SKP ac 31 0 elite");
        Say("SK difficulty elite");
        Assert.Equal(("ready", "elite"), (Skirmish().currentProgress, Skirmish().currentDifficulty));
        LoadPanels();
        Say("SK start");
        Shown<ShipBattlePanel>();
    }

    [Fact]
    public void ObjectivesAreGivenCountedAndBegunAnew()
    {
        Assert.Contains("\ndark_shuttles [9601]:\n   Bring 3 shuttles home\n      Rewards:\n      name: Credits quantity: 2000,", Say("OBJECTIVES pool"));
        Say("OBJECTIVES give tidy_equip");
        Run(Game.Archetype.ArchetypeCache.Get.WaitForCompleteAsync());
        // Exactly one objective may exist, and its id, given by the server, is what the next
        // commands need.
        var own = Assert.Single(Game.Objective.ObjectiveRoot.Get.Objectives);
        Assert.Equal($"[{own.id}] tidy_equip\n", Say("OBJECTIVES list"));
        // Three steps aren't enough to claim. Completing brings the value to 20, and the claim
        // sets the milestone to 0, the first one, where -1 stands for none claimed.
        Say($"OBJECTIVES inc {own.id} 3");
        Assert.Equal((3, false), (own.CurrentValue, own.IsClaimable));
        Say($"OBJECTIVES complete {own.id}");
        Say($"OBJECTIVES claim {own.id}");
        Assert.Equal((20, 0), (own.CurrentValue, own.MilestoneClaimed));

        var running = Game.ObjectiveEvent.ObjectiveEventRoot.Get.Statuses.First(status => status is { IsInProgress: true, IsSufficientLevel: true });
        // The id is given because more than one event may be active, and without it the command
        // refuses.
        Say($"OBJECTIVE-EVENTS complete-all {running.id}");
        Assert.All(running.Objectives, objective => Assert.True(objective.IsComplete || objective.IsClaimable));
        Say($"OBJECTIVE-EVENTS reset {running.id}");
        // Assert.All passes on an empty list, so the count makes sure that there are objectives to
        // check.
        Assert.Equal(6, running.Objectives.Count);
        Assert.All(running.Objectives, objective => Assert.Equal((0, -1), (objective.CurrentValue, objective.MilestoneClaimed)));
    }

    [Fact]
    public void AVoyageComesHomeInNoTime()
    {
        var line = Voyage!.logIndex;
        // 200 is worth ten lines of the log, thus 20 for each line.
        Say("VFF 200");
        Assert.Equal(line + 10, Voyage.logIndex);
        // The voyage only shows as failed once VREFRESH has fetched it. It must be revived before
        // it can be recalled, and recalled before the speedup brings it home with its rewards.
        Say("VHP 0");
        Assert.EndsWith("Your voyage has run out of resources!", Say("VREFRESH"));
        Assert.Equal(Voyage.State.failed, Voyage!.state);
        Assert.Contains("Your voyage has been revived!\nIt now has ", Say("VREVIVE a b"));
        Say("VRECALL");
        Assert.Contains("Congrats! You received:\n   ", Say("VOYAGES speedup"));
        Assert.Equal(Voyage.State.completed, Voyage.state);
    }

    [Fact]
    public void PostsAreFilledWithWhoeverCanTakeThem()
    {
        LoadPanels();
        Say("GC fenwick_sable 100 5");
        // VFILLCREW works on the open selection panel and refuses without one, so VSELECT goes
        // first.
        Say("VSELECT");
        var panel = Shown<VoyageSelectPanel>();
        Say("VFILLCREW");
        var crew = panel.Object.GetAllInChildren<VoyageSelectionCrew>().Select(post => post.Crew).ToList();
        // OfType drops posts left empty and Distinct drops anyone posted twice, so the second 6
        // holds only if all six posts have different crew.
        Assert.Equal((6, 6), (crew.Count, crew.OfType<Crew>().Distinct().Count()));
    }

    [Fact]
    public void SomebodyBarsTheWayOfAnEventsVoyage()
    {
        LoadPanels();
        Say("VENCOUNTER the_wrong_finish");
        Assert.Equal("The Starter", Shown<VoyageEventContestPanel>().CurrentContest!.title);
    }

    [Fact]
    public void AnEventIsCountedAndGoesOn()
    {
        LoadPanels();
        var id = Character.Get.Events[0].id;
        // The same line toggles the flag: the first call turns it on, the second off again. The id
        // comes from a present event, as an unknown one is refused.
        Assert.Equal("Voyage Event Pending Calculation Flag changed to True successfully!", Say($"VCALC {id} 0"));
        Assert.Equal("Voyage Event Pending Calculation Flag changed to False successfully!", Say($"VCALC {id} 0"));
    }
}
