namespace ShipBattle;

/// <remarks>A battle for developers, of which the server hears nothing.</remarks>
public sealed partial class Battle
{
    /// <summary>Two equal ships with one ability each.</summary>
    public static Battle MakeTest() => new()
    {
        type = BattleType.ClientTest,
        player = MakeTestShip("model_cruiser", 1),
        enemy = MakeTestShip("model_warship", 2),
        opponentName = "Test",
        timeLimit = 180,
        config = new()
        {
            sigmoidMidpoint = 0.8f,
            sigmoidSteepness = 2.5f,
            condensedToRaw = [0, 500, 1000, 1500, 2000, 3000, 4000, 5000],
            critChanceCurve = [0, 0, 1000, 1100, 4000, 4000],
            positionBonus = 600,
            boardingDamage = 10,
        },
    };

    private static UnitSpec MakeTestShip(string model, int seed) => new()
    {
        model = model,
        maxShields = 40_000,
        shields = 40_000,
        maxHull = 60_000,
        hull = 60_000,
        seed = seed,
        stats = new() { attack = 1500, attacksPerSecond = 0.8f, chargeDuration = 0.6f, accuracy = 1500, evasion = 1500, critRate = 500, critDamage = 5000 },
        actions = [new() { name = "Broadside", symbol = "broadside", cooldown = 12, initialCooldown = 6, duration = 6, bonusType = CondensedStatType.Attack, bonusAmount = 2, icon = new("sb_torpedo_attack", "atlas_qvm_icons_info") }],
    };
}
