/// <summary>
/// An energy of which the server keeps only how much there was at a moment. It comes back in steps up to its limit; what is bought may go
/// beyond that.
/// </summary>
/// <param name="currency">Its texts begin with the name.</param>
public abstract class RegrowingEnergy(Currency currency) : NetMsg.RootObject, ISerializable, IRegrowing
{
    public int id;
    private int recordedQuantity;
    private Regeneration regeneration = new();
    private Core.Serialization.Timestamp regeneratedAt;

    public int Balance => recordedQuantity >= MaxQuantity || !regeneratedAt.IsDefined || !regeneration.IsPossible ? recordedQuantity
        : Math.Min(recordedQuantity - regeneration.increment * (int)(Basis / regeneration.seconds), MaxQuantity);

    public int MaxQuantity => regeneration.limit;

    public bool Regenerating => regeneratedAt.IsDefined && regeneration.IsPossible && Balance < MaxQuantity;

    public float NextRegenerationSeconds => regeneration.IsPossible ? Basis + MathF.Ceiling(MathF.Abs(Basis / regeneration.seconds)) * regeneration.seconds : 0;

    public float RegenerationCompleteSeconds => regeneration.IsPossible ? Basis + (MaxQuantity - recordedQuantity) / (float)regeneration.increment * regeneration.seconds : 0;

    private float Basis => regeneratedAt.RawSecondsFromNow;

    public virtual void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("quantity", ref recordedQuantity);
        s.SerializeOrEmpty("regeneration", ref regeneration);
        s.SerializeTimestamp("regenerated_at", ref regeneratedAt);
        AfterLoad();
    }

    public string BuildTimerText() => Regenerating
        ? LanguageManager.Get($"{currency}ReplenishMessage", Timestamp.FormatSecondsFromNow((int)NextRegenerationSeconds), Timestamp.FormatSecondsFromNow((int)RegenerationCompleteSeconds))
        : LanguageManager.Get($"{currency}FullMessage");

    public sealed class Regeneration : ISerializable
    {
        public int increment;
        public int seconds;
        public int limit;

        /// <summary>Without steps or time between them nothing comes back.</summary>
        public bool IsPossible => increment > 0 && seconds > 0;

        // Each energy has names of its own for the two.
        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("increment", ref increment);
            s.Serialize(s.HasKey("interval_seconds") ? "interval_seconds" : "seconds", ref seconds);
            s.Serialize(s.HasKey("regeneration_cap") ? "regeneration_cap" : "amount", ref limit);
        }
    }
}
