namespace LocalServer;

/// <summary>How a ship battle has ended.</summary>
/// <param name="Result">As the client tells it, or <see cref="GivenUp"/>.</param>
/// <param name="OwnHull">What is left of the player's ship.</param>
/// <param name="EnemyHull">What is left of the other one.</param>
internal sealed record BattleEnd(BattleRecord Battle, string Result, long OwnHull = 0, long EnemyHull = 0)
{
    public const string Won = "player_won", Lost = "enemy_won", Timeout = "timeout", GivenUp = "given_up";

    public bool HasWon => Result == Won;
    public bool IsGivenUp => Result == GivenUp;
}
