/// <summary>How a contest went, roll by roll.</summary>
public sealed class CrewContestResults : ISerializable
{
    /// <summary>
    /// The roll arrays run side by side with their critical flags, one entry for each roll.
    /// </summary>
    public int[] playerRolls = [];
    public int[] opponentRolls = [];
    public bool[] playerCritRolls = [];
    public bool[] opponentCritRolls = [];
    /// <summary>
    /// Comes with the data, while PlayerWon ignores it and adds up the rolls: 30 and 20 against 50
    /// is no win.
    /// </summary>
    public bool win;
    public int value;
    public int opponentValue;
    public int opponentScore;
    public List<Reward>? lootRewards;
    public int lootBoxRarity;

    /// <summary>Whoever has more in sum wins; equal sums are the opponent's.</summary>
    public bool PlayerWon => playerRolls.Sum() > opponentRolls.Sum();

    /// <summary>
    /// Fields go in by ref, so one list serves loading and saving. The key ties a field to the
    /// data, not its name, as "loot" does for lootRewards.
    /// </summary>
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
}
