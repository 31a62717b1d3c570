using Game.Extensions;

[assembly: NetMsg.ObjectType<Game.FleetBossBattles.Energy>]

namespace Game.FleetBossBattles;

/// <summary>What an attack on a boss costs. It comes back by itself; the server keeps only how much there was at a moment.</summary>
public sealed class Energy : NetMsg.RootObject, ISerializable
{
    public int id;
    private int recordedQuantity;
    private Regeneration regeneration = new();
    private Core.Serialization.Timestamp regeneratedAt;

    public int Quantity => Calculate();
    public int MaxQuantity => regeneration.regenerationCap;

    public bool IsRegenerationComplete => !regeneratedAt.IsDefined || !regeneration.IsPossible || Quantity >= MaxQuantity;

    public float NextRegenerationSeconds => regeneration.IsPossible ? Basis + MathF.Ceiling(MathF.Abs(Basis / regeneration.interval_seconds)) * regeneration.interval_seconds : 0;

    public float RegenerationCompleteSeconds => regeneration.IsPossible
        ? Basis + (MaxQuantity - recordedQuantity) / (float)regeneration.increment * regeneration.interval_seconds
        : 0;

    /// <summary>Raised after each reply that brings it.</summary>
    public Signal OnSerialize { get; } = new();

    private float Basis => regeneratedAt.RawSecondsFromNow;

    public override string GetObjectTypeName() => "fleet_boss_battles_energy";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("quantity", ref recordedQuantity);
        s.SerializeOrEmpty("regeneration", ref regeneration);
        s.SerializeTimestamp("regenerated_at", ref regeneratedAt);
        AfterLoad();
        if (s.isLoading) OnSerialize.Raise();
    }

    public string BuildTimerText() => IsRegenerationComplete
        ? LanguageManager.Get("FleetBossBattlesEnergyFullMessage")
        : LanguageManager.Get("FleetBossBattlesEnergyReplenishMessage", Timestamp.FormatSecondsFromNow(NextRegenerationSeconds), Timestamp.FormatSecondsFromNow(RegenerationCompleteSeconds));

    private int Calculate()
    {
        if (recordedQuantity >= MaxQuantity || !regeneratedAt.IsDefined || !regeneration.IsPossible) return recordedQuantity;
        return Math.Min(recordedQuantity - regeneration.increment * (int)(Basis / regeneration.interval_seconds), MaxQuantity);
    }

    public sealed class Regeneration : ISerializable
    {
        public int increment;
        public int interval_seconds;
        public int regenerationCap;

        /// <summary>Without steps or time between them nothing comes back.</summary>
        public bool IsPossible => increment > 0 && interval_seconds > 0;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("increment", ref increment);
            s.Serialize("interval_seconds", ref interval_seconds);
            s.Serialize("regeneration_cap", ref regenerationCap);
        }
    }
}
