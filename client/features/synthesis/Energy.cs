using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<Game.CrewCrafting.Energy>]

namespace Game.CrewCrafting;

/// <summary>The strength to make crew members.</summary>
public sealed class Energy() : RegrowingEnergy(Currency.CrewCraftingEnergy)
{
    public const string TypeSymbol = "crew_craft_energy";

    private int coupons;

    /// <summary>How many crew members cost nothing.</summary>
    public int Coupons => coupons;

    /// <summary>To be called when there is another amount of it.</summary>
    public static void Notify()
    {
        EventBuffer.TryNotify(typeof(Energy));
        EventBuffer.TryNotify(typeof(Currency));
    }

    public override string GetObjectTypeName() => TypeSymbol;

    public override void Serialize(IStreamSerializer s)
    {
        s.Serialize("coupons", ref coupons);
        base.Serialize(s);
        if (s.isLoading) Notify();
    }

    public override void AfterDelete()
    {
        base.AfterDelete();
        Notify();
    }
}
