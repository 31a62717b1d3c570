/*
 * Stages a boss battle for show: StartAttackDemo asks the server for a ship battle against an
 * opponent, and OnFleetBossBattleStart marks the result as a boss battle, adds ships in the
 * background and opens the battle panel.
 */
using ShipBattle;

namespace Game.FleetBossBattles;

/// <remarks>A battle against a boss that no fleet has to fight for.</remarks>
public sealed partial class FleetBossBattlesCheats
{
    private const string DemoOpponent = "s1_fleet_boss_battles_test_opponent";
    private const int DemoShips = 4;

    private static readonly string[] _demoModels =
        ["model_cruiser", "model_scout", "model_warship", "model_explorer", "model_stormbird", "model_freighter", "model_hospital", "model_privateer", "model_flagship"];

    private static string StartAttackDemo(int ships, string? opponent) =>
        Answer("starting...", ShipBattleMessages.CreateForOpponent(string.IsNullOrEmpty(opponent) ? DemoOpponent : opponent), reply => OnFleetBossBattleStart(reply, ships));

    private static void OnFleetBossBattleStart(NetMsg.Response reply, int ships)
    {
        ConsoleLog.Print("Request succeeded");
        var battle = new Battle();
        // The two flags are set after this, so that nothing in the reply can overwrite them.
        reply.DeserializeInto("ship_battle", battle);
        (battle.bossBattle, battle.fleetBattle) = (true, false);
        // The models repeat after the ninth: i = 9 gives 9 % 9 = 0, the cruiser again. A negative
        // count becomes 0, because Enumerable.Range throws on it.
        battle.backgroundBattles = [.. Enumerable.Range(0, Math.Max(0, ships)).Select(i => new BackgroundBattle { ship0 = _demoModels[i % _demoModels.Length] })];
        ShipBattlePanel.Open(battle);
    }
}
