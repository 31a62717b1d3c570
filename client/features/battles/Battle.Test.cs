namespace ShipBattle;

/// <remarks>A battle for developers, of which the server hears nothing.</remarks>
public sealed partial class Battle
{
    private static readonly int[] _testLevels = [.. Enumerable.Range(0, 40).Select(static level => level * 100)];

    /// <summary>Two equal ships. Between them, their crews do everything that an action can do.</summary>
    /// <param name="isSwapped">Whether the player has what is otherwise the opponent's.</param>
    public static Battle MakeTest(bool isSwapped = false)
    {
        var (one, other) = (MakeTestShip(1, TestActions.Combining()), MakeTestShip(2, TestActions.Hiding()));
        var (player, enemy) = isSwapped ? (other, one) : (one, other);
        (player.model, enemy.model) = ("model_cruiser", "model_warship");
        return new()
        {
            type = BattleType.ClientTest,
            player = player,
            enemy = enemy,
            opponentName = "Maro Tesk",
            opponentIcon = Character.Get.crew.LastOrDefault()?.portrait,
            opponentBehavior = BehaviorType.WithCombos,
            timeLimit = 600,
            config = new()
            {
                sigmoidMidpoint = 0.8f,
                sigmoidSteepness = 2.5f,
                condensedToRaw = [.. _testLevels],
                critChanceCurve = [0, 0, 1000, 1100, 4000, 4000],
                positionBonus = 600,
                boardingDamage = 10,
            },
        };
    }

    private static UnitSpec MakeTestShip(int seed, List<UnitAction> actions) => new()
    {
        maxShields = 40_000,
        shields = 40_000,
        maxHull = 90_000,
        hull = 90_000,
        seed = seed,
        stats = new() { attack = 1200, attacksPerSecond = 0.8f, chargeDuration = 0.6f, accuracy = 1000, evasion = 900, critRate = 500, critDamage = 5000, shieldRegen = 80 },
        actions = actions,
    };
}
