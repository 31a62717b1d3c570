namespace ShipBattle;

public enum PenaltyType
{
    Attack,
    Evasion,
    Accuracy,
    ShieldRegen,
    /// <summary>No penalty: what this client does not know reads as this.</summary>
    MAX,
}

/// <summary>What an action costs the ship while it is active.</summary>
public sealed class Penalty : ISerializable
{
    public PenaltyType type;
    /// <summary>In levels; for the shields, in points a second.</summary>
    public int amount;

    public bool Invalid => type > PenaltyType.ShieldRegen;

    public void Serialize(IStreamSerializer s)
    {
        if (s.TrySerializeEnum("type", ref type) is (true, false)) type = PenaltyType.MAX;
        s.Serialize("amount", ref amount);
    }
}
