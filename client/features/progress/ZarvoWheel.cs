/// <summary>The prize wheel.</summary>
public sealed class ZarvoWheel : ISerializable
{
    public int id;
    /// <summary>
    /// While this is null, ZarvoMessages.Spin throws, since it must send the expected price and
    /// currency.
    /// </summary>
    public Cost? nextSpinCost;
    public Timestamp secondsToReset;
    public List<Drop> drops = [];

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("next_spin_cost", ref nextSpinCost);
        s.SerializeTimestamp("seconds_to_reset", ref secondsToReset);
        s.SerializeList("drops", ref drops);
    }

    public sealed class Drop : ISerializable
    {
        public int id;
        public Reward? reward;
        public bool claimed;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("reward", ref reward);
            s.Serialize("claimed", ref claimed);
            // The flags below are set on loading only, and after both fields have been read. A
            // drop without a reward has nothing to mark.
            if (!s.isLoading || reward is null) return;
            // The tiles show a prize that has been won as they show a claimed jackpot.
            reward.jackpot = true;
            // The drop's own flag replaces whatever the reward brought with it.
            reward.claimed = claimed;
        }
    }
}
