/*
 * Prepares the player for boss battles through a chain of server requests. ListRequests builds the
 * chain from the character's level, fleet, ships and difficulties, and FbbReset sends it one
 * request at a time, waiting for each reply and stopping at the first error. The console command
 * starts this without waiting for its end, so progress and failures go to the console log.
 */
using Fleet;

namespace Game.FleetBossBattles;

/// <remarks>Makes the captain ready to meet the first boss.</remarks>
public sealed partial class FleetBossBattlesCheats
{
    private const int ReadyLevel = 10;

    // In the order of the difficulties; the last one does for the hardest, too.
    private static readonly string[] _testShips = ["kestrel_lark", "green_harbour", "beacon_of_ostra", "borrowed_thunder", "hundred_hearths"];

    // All the experience that each level takes, from the first on.
    private static readonly int[] _experience = [0, 35, 70, 125, 310, 540, 1080, 2000, 3300, 5000];

    private string Reset()
    {
        FbbReset().Forget();
        return "Resetting fleet boss battles...";
    }

    public async Task FbbReset()
    {
        if (FeatureUnlocks.IsFleetBossBattlesLocked()) return;
        if (GameInit.exists) GameInit.instance.DisableEnvironmentInfo();
        // The list is filled before the first request is sent, so its conditions see the player as
        // he is now, not as the replies change him. It also gives the total for the progress
        // lines.
        List<NetMsg.Builder> requests = [.. ListRequests()];
        // One lock lasts until the method ends, which is why the single requests are sent with
        // lockUI: false.
        using var isLocked = UIMgr.Instance.MakeLockScope(this, true);
        try
        {
            KelmCommands.AsynchCommandInProcess = true;
            for (var i = 0; i < requests.Count; i++)
            {
                ConsoleLog.Print($"Performing request {i + 1} of {requests.Count}");
                var reply = await requests[i].SendAsync(lockUI: false);
                ConsoleLog.Print(reply.IsError ? "Failure" : "Success", reply.IsError ? ConsoleLineKind.Trouble : ConsoleLineKind.Answer);
                // After an error the remaining requests are not sent, while those that have
                // succeeded keep their effect.
                if (!reply.IsError) continue;
                ErrorPanel.DoStandardError(reply);
                return;
            }
        }
        finally
        {
            // Reached after success, an error reply or an exception, so that the flag doesn't stay
            // set.
            KelmCommands.AsynchCommandInProcess = false;
        }
    }

    private IEnumerable<NetMsg.Builder> ListRequests()
    {
        if (Character.Get.level < ReadyLevel) yield return FbbResetLevelUpRequest();
        if (!Account.Instance.InFleet) yield return FbbResetCreateFleetRequest();
        // The setups cover six tiers with five ships: tiers 0 to 4 take the ship at their own
        // index, and tier 5 takes index Min(5, 4) = 4.
        foreach (var request in FbbResetGiveShipsRequests().Concat(FbbResetSetupShipsRequests())) yield return request;
        yield return StandardGetBuilder("fleet_boss_battle_reset_progress");
        yield return StandardGetBuilder("captains_bridge_reset_buffs");
        yield return StandardGetBuilder("captains_bridge_set_level").Param("level", 1);
    }

    /// <summary>
    /// Asks for the difference of two totals: at level 4 that is 5000 - 125 = 4875. ListRequests
    /// uses it below ReadyLevel only, which keeps the amount above 0.
    /// </summary>
    private static NetMsg.Builder FbbResetLevelUpRequest() => StandardGetBuilder("give_character_xp").Param("xp", _experience[ReadyLevel - 1] - _experience[Character.Get.level - 1]);

    /// <summary>
    /// The seconds of the Unix time are part of the name, so that a later run doesn't ask for the
    /// same one.
    /// </summary>
    private static NetMsg.Builder FbbResetCreateFleetRequest() =>
        FleetMessages.CreateFleet($"fbb_{new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds()}", iconIndex: 0, FleetType.OPEN, minLevel: 0);

    private static IEnumerable<NetMsg.Builder> FbbResetGiveShipsRequests() => _testShips.Select(ship => StandardGetBuilder("give_maxed_ship").Param("ship", ship));

    /// <summary>Only ships that are there already: those that come with the same run find their places with the next one.</summary>
    private static IEnumerable<NetMsg.Builder> FbbResetSetupShipsRequests() =>
        from tier in Enumerable.Range(0, _testShips.Length + 1)
        let ship = Character.Get.ships.FirstOrDefault(ship => ship.symbol == _testShips[Math.Min(tier, _testShips.Length - 1)])
        let difficulty = Character.Get.fbbDifficulties.FirstOrDefault(difficulty => difficulty.Tier == tier)
        where ship is not null && difficulty is not null
        select NetMsg.Post("fleet_boss_battles/setup_ship").Param("difficulty_id", difficulty.Id).Param("ship", ship.id);
}
