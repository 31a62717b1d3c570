public sealed partial class Character
{
    /// <summary>The honor paid for dismissing a crew member, by rarity.</summary>
    public int[]? dismissHonorPerStar;

    private void SerializeCrew(IStreamSerializer s)
    {
        s.SerializeArray("honor_reward_by_rarity", ref dismissHonorPerStar);
    }
}
