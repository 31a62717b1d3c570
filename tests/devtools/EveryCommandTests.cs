/*
 * Runs the command database as a whole, once with poor arguments and once with good ones. Both
 * tests hand lines straight to Host.RunLines and wait until Host.IsBusy falls, since a command
 * that never reports its end would block the rest of a script. The first test asks for no more
 * than that; the second also demands that no line causes trouble. Commands share one session
 * within a test, so what one leaves behind meets the next.
 */
namespace Tests.DevTools;

/// <summary>All commands, one after the other.</summary>
public sealed class EveryCommandTests : ConsoleTest
{
    // They end the session that the others need, or go on by themselves.
    private static readonly string[] _farewells =
    [
        "FORCERESTART", "FORCELOGOUT", "RESET", "VEGAS", "TOKEN_CLEAR", "EXPIRETOKEN", "DESTROY_GUI", "HAMMER", "TUTORIALRUN", "WEBGL-PVPCYCLE", "MOVIECAPTURE",
        "SLOW-SERVER", "TIMESCALE", "ADSTEST",
    ];

    [Fact]
    public void NoneLeavesAScriptHangingWhenItIsUsedWrongly()
    {
        LoadPanels();
        // Distinct is there because several commands may share a main name, and each name need run
        // only once. Names are left out by exact spelling, so an entry in _farewells must match
        // MainName to the letter. ToList fixes the names before the first command runs.
        foreach (var name in CommandDatabase.All.Select(command => command.MainName).Distinct().Except(_farewells).ToList())
        {
            // No argument, one that is no number, and four with a number in second place: for XP
            // that makes "XP", "XP x" and "XP x 1 x x". These reach both the missing and the
            // unreadable argument.
            foreach (var line in new[] { name, name + " x", name + " x 1 x x" })
            {
                Host.RunLines(line, [], []);
                RunUntil(() => !Host.IsBusy, line);
            }
        }
    }

    [Fact]
    public void OneScriptUsesThemRightly()
    {
        LoadPanels();
        SignInToPlatform();
        // Counted after the panels and the sign-in, so that trouble from the preparations isn't
        // blamed on the script.
        var troubles = ConsoleLog.Troubles;
        // The order matters where lines build on each other: STARTDISPUTE comes before the DISPUTE
        // lines for the same symbol, and GB gives the buff that RB takes away. A new command
        // belongs before the closing ECHO, whose text is looked for at the end.
        Host.RunLines("""
            spaceview-list
            ADS info
            ADSINFO
            ADSRESET
            CCDESC 1
            IMCREW ilka_voss
            CCFDC
            INTEL 5
            SKIRMISH details
            SK reset
            SKP as 5 elite
            ENGAGE test 1
            IMPULSE
            shuttle speedupcost 600
            TUTORIAL fetch npe
            TUTORIAL clear
            VDESCRIBE the_long_way_round
            VACTIVE
            VHP 10
            VSUMMARY
            VREFRESH
            VQD the_last_orchard
            VFF 60
            VRECALL
            VSPEEDUP
            VEC
            VSELECT
            GE listmissions
            GE listcooldowns
            dfp reset
            GIVEC honor 5
            np 5
            SHIP-VISUALS clear
            SES st 50
            SCANNING reset
            SCANNING soon
            OFFERS
            COMMERCE-TIME 13:58:00
            COMMERCE-TIME
            OBJECTIVES pool
            OBJECTIVES give tidy_equip
            OBJECTIVE-EVENTS list
            MARKETPLACE manifest
            GAUNTLET filldaily 2
            FLEETBOSS battles
            FLEETBOSS unlockall
            CREWCRAFT crewsrc
            CREWCRAFT open
            FILL-CONTAINERS
            ZENTRITS 31 5
            OPEN-CM
            BRIDGE list
            ACTIVE_CAMERAS
            ASSETBUNDLES_SHOW
            ASSETBUNDLES_CLEAR
            ASSETSERVER
            ASSETVARIANT
            BTNHELPER
            CXP 5
            ENERGY 50
            CQP dark_beacon
            CONFIG list
            CREW
            CREWPOP ilka_voss
            CREW-ALERTS
            CREWSTATS 31
            CT 1
            COMPLETEROOM
            ZARVO-RESET
            DAILY_REWARDS_OVERRIDE 2032 2 28
            DAILY_REWARDS_NEXT
            STARTDISPUTE dispute_the_singing_trees
            DISPUTE dispute_the_singing_trees points murrow_groves 5
            DISPUTE dispute_the_singing_trees completemissions
            DSK
            DEBUFF 31 1
            EVENT list
            EVENT points * 5
            EVENT svp * 5
            EVENT endattempt
            EFW 60
            FLEET
            FLEETV2
            GCCOLLECT
            GIVE hull_plate 2
            GIVE_RANDOM_ITEMS 2
            GC ilka_voss 10 1
            GAC 2
            GIVE-ALL-SLOTS
            GIVE_PLACE painted_moon
            GIVE_SHIP_LOADOUT wayfarer
            sbitems 2
            HELP
            INFO 31
            INSPECTOR
            INSPECTOR
            IGOD
            IGODQ
            ITEMS
            LANG
            CLE
            LEVELREWARDS
            LISTBUFFS
            CLEARBUFFS
            LOCATION dump
            MASTER first_light
            NAV LIST
            PLAYER_ENVIRONMENT
            PROFILE
            CONFLICT
            MISSION cadet_pirate
            MSK cadet_pirate
            MSK
            QUEST
            QUEST-FORCE nine_cups
            GB command_skill_core
            RB command_skill_core
            REP ostran_compact 5
            REPL reset
            RESET_DAILY_ACTIVITIES
            ACT complete
            REWARDS
            SETC
            SCROLL 12
            SHIPS
            SHIPIT
            SHIPFF
            SHIPFF
            SKIP
            SPACECAMERAINFO
            SQUADRON
            STARBASE
            STIM add 2 h
            STIM reset
            T pvp 1
            TEXTURES
            TOGGLE_GUI
            TOGGLE_GUI
            TOKEN
            TUTORIALSKIP
            UTC-OFFSET reset
            VERSION
            VIP p 5
            WHERE
            XP 13 5
            PINK
            SEASON refresh
            SR
            PPREF set_int n 5
            BEHOLD
            ECHO the end
            """, [], []);
        RunUntil(() => !Host.IsBusy);
        // The last line proves that the script ran through to its end, and the unchanged count
        // that no command on the way reported trouble. Either alone would let a failure pass.
        Assert.Equal(("the end", troubles), (ConsoleLog.Lines[^1].Text, ConsoleLog.Troubles));
    }
}
