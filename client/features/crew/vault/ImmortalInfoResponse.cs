/// <summary>
/// Holds the reply to StasisVaultMessages.Info, from which RestoreCrew takes the price to show.
/// </summary>
public sealed class ImmortalInfoResponse : ISerializable
{
    /// <summary>As it would come back.</summary>
    public UnownedCrew? crew;
    public Cost? reviveCost;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("crew", ref crew);
        s.Serialize("revive_cost", ref reviveCost);
    }
}
