public sealed partial class Character
{
    /// <summary>A time of the day in which free energy can be claimed once.</summary>
    public sealed class BoostWindow : ISerializable
    {
        public const string BoundryNoteKey = "QVM_INTERNAL.ENERGY.BOOST_WINDOW_BOUNDRY";

        /// <summary>Start and end, in seconds since midnight UTC.</summary>
        public int[] window = [0, 0];
        public Reward? reward;

        public int Start => window[0];
        public int End => window[1];

        public DateTime LocalStartTime => LocalWindowTime(0);
        public DateTime LocalEndTime => LocalWindowTime(1);

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeArray("window", ref window);
            s.Serialize("reward", ref reward);
        }

        /// <summary>Today's start (0) or end (1) in UTC.</summary>
        public DateTime WindowTime(int index) => Clock.UtcNow.Date.AddSeconds(window[index]);

        public DateTime LocalWindowTime(int index) => Clock.ToLocal(WindowTime(index));
    }
}
