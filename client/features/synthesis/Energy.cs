using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<Game.CrewCrafting.Energy>]

namespace Game.CrewCrafting;

/// <summary>The strength to make crew members, which comes back by itself.</summary>
public sealed class Energy : NetMsg.RootObject, ISerializable
{
    public const string TypeSymbol = "crew_craft_energy";

    public int id;
    private int quantity;
    private Core.Serialization.Timestamp regeneratedAt;
    private Regeneration regeneration = new();
    private int coupons;

    public int Quantity => quantity;
    public int MaxQuantity => regeneration.amount;

    /// <summary>How many crew members cost nothing.</summary>
    public int Coupons => coupons;

    /// <summary>Whether it is full.</summary>
    public bool IsRegenerationComplete => !regeneratedAt.IsDefined;

    public float NextRegenerationSeconds => regeneratedAt.RawSecondsFromNow + regeneration.seconds;

    public float RegenerationCompleteSeconds =>
        regeneratedAt.RawSecondsFromNow + (float)(regeneration.amount - quantity) / regeneration.increment * regeneration.seconds;

    public static void Notify()
    {
        EventBuffer.TryNotify(typeof(Energy));
        EventBuffer.TryNotify(typeof(Currency));
    }

    public override string GetObjectTypeName() => TypeSymbol;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("quantity", ref quantity);
        s.SerializeOrEmpty("regeneration", ref regeneration);
        s.SerializeTimestamp("regenerated_at", ref regeneratedAt);
        s.Serialize("coupons", ref coupons);
        if (!s.isLoading) return;
        Regenerate();
        AfterLoad();
        Notify();
    }

    public override void AfterDelete()
    {
        base.AfterDelete();
        Notify();
    }

    /// <summary>Adds what has come back since it was last looked at.</summary>
    public void Regenerate()
    {
        if (!IsRegenerationComplete && regeneration.seconds > 0)
        {
            var steps = (int)(regeneratedAt.RawSecondsFromNow / regeneration.seconds);
            quantity -= regeneration.increment * steps;
            if (quantity < regeneration.amount) regeneratedAt = Core.Serialization.Timestamp.FromOffset(regeneratedAt.RawSecondsFromNow + regeneration.seconds * -steps);
            else (quantity, regeneratedAt) = (regeneration.amount, default);
        }
        Notify();
    }

    public string? BuildTimerText() => IsRegenerationComplete
        ? "CrewCraftingEnergyFullMessage".Translate()
        : "CrewCraftingEnergyReplenishMessage".Translate(((int)NextRegenerationSeconds).ToFormattedSecondsFromNow(), ((int)RegenerationCompleteSeconds).ToFormattedSecondsFromNow());

    public sealed class Regeneration : ISerializable
    {
        public int increment;
        public int seconds;
        public int amount;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("increment", ref increment);
            s.Serialize("seconds", ref seconds);
            s.Serialize("amount", ref amount);
        }
    }
}
