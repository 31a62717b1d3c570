public sealed partial class Character
{
    /// <summary>Tickets that the server fills up once a day.</summary>
    public sealed class Tickets : ISerializable, IRegrowing
    {
        public int current;
        public int max;
        public Timestamp spendIn;
        public Timestamp resetIn;

        public Signal Changed { get; } = new();

        /// <summary>The tickets that are left. They are full once the day has passed, also before the server says so.</summary>
        public int Balance => resetIn.IsComplete ? Math.Max(current, max) : current;

        public bool Regenerating => Balance < max;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("current", ref current);
            s.Serialize("max", ref max);
            s.SerializeTimestamp("spend_in", ref spendIn);
            s.SerializeTimestamp("reset_in", ref resetIn);
            Changed.Raise();
        }

        public string? BuildTimerText() =>
            Regenerating ? LanguageManager.Get("CadetTicketsReplenishMessage", resetIn.FormatSecondsFromNow()) : null;
    }
}
