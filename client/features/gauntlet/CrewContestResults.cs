/// <summary>How a contest went, roll by roll.</summary>
public sealed class CrewContestResults : ISerializable
{
    public int[] playerRolls = [];
    public int[] opponentRolls = [];
    public bool[] playerCritRolls = [];
    public bool[] opponentCritRolls = [];
    public bool win;
    public int value;
    public int opponentValue;
    public int opponentScore;
    public List<Reward>? lootRewards;
    public int lootBoxRarity;

    /// <summary>Whoever has more in sum wins; equal sums are the opponent's.</summary>
    public bool PlayerWon => playerRolls.Sum() > opponentRolls.Sum();

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeArray("player_rolls", ref playerRolls);
        s.SerializeArray("opponent_rolls", ref opponentRolls);
        s.SerializeArray("player_crit_rolls", ref playerCritRolls);
        s.SerializeArray("opponent_crit_rolls", ref opponentCritRolls);
        s.Serialize("value", ref value);
        s.Serialize("win", ref win);
        s.Serialize("opponent_value", ref opponentValue);
        s.Serialize("opponent_score", ref opponentScore);
        s.SerializeList("loot", ref lootRewards);
        s.Serialize("loot_box_rarity", ref lootBoxRarity);
    }

    /// <summary>How both stand after some rolls, and how far that is of what the better of them gets in the end.</summary>
    public (int Player, int Opponent, float PlayerShare, float OpponentShare) SumsAfter(int rolls)
    {
        var (player, opponent) = (playerRolls.Take(rolls).Sum(), opponentRolls.Take(rolls).Sum());
        var most = Math.Max(1f, Math.Max(playerRolls.Sum(), opponentRolls.Sum()));
        return (player, opponent, player / most, opponent / most);
    }
}
