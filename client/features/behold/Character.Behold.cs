using Game.Behold;

/// <summary>Rewards of which the player chooses one.</summary>
public sealed partial class Character
{
    private List<BeholdRewardRoll> _beholdRewardRolls = [];
    private LegendaryBeholdProgress _legendaryBeholdProgress = new();

    /// <summary>The rolls that wait for the player's choice.</summary>
    public List<BeholdRewardRoll> BeholdRewardRolls => _beholdRewardRolls;

    public LegendaryBeholdProgress LegendaryBeholdProgress => _legendaryBeholdProgress;

    private void SerializeBehold(IStreamSerializer s)
    {
        s.SerializeList("behold_reward_rolls", ref _beholdRewardRolls);
        s.SerializeOrEmpty("spendings_tracker", ref _legendaryBeholdProgress);
    }
}
