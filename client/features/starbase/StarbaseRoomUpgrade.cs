/*
 * Describes what one room level costs, how long it takes and what it brings, read from and written
 * to the server's format by the same Serialize methods.
 */
namespace Assets.Kelm.Scripts.ServerState.Starbase;

/// <summary>One level of a room.</summary>
public sealed class StarbaseRoomUpgrade : ISerializable
{
    public string? name;
    public string? shortDescription;
    public string? longDescription;
    /// <summary>In seconds.</summary>
    public int timeToUpgrade;
    public List<Item> buffs = [];
    public List<Item> items = [];
    public List<DonationCost> donationCosts = [];

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("name", ref name);
        s.Serialize("short_description", ref shortDescription);
        s.Serialize("description", ref longDescription);
        s.Serialize("time_to_upgrade", ref timeToUpgrade);
        s.SerializeList("buffs", ref buffs);
        s.SerializeList("items", ref items);
        s.SerializeList("cost", ref donationCosts);
    }
}

/// <summary>How much of one item the fleet must donate, and how much it has donated.</summary>
public sealed class DonationCost : ISerializable
{
    public string? itemSymbol;
    public int totalRequired;
    public int currentPoints;

    /// <summary>
    /// The cast to float keeps the division from dropping the fraction: 30 of 40 gives 75. Zero
    /// points return early, so 0 of 0 is never divided. Halves round to the even number, so 1 of 8
    /// (12.5) gives 12, and nothing caps the result: 60 of 40 gives 150.
    /// </summary>
    internal int Percent => currentPoints == 0 ? 0 : (int)MathF.Round((float)currentPoints / totalRequired * 100);

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("item_symbol", ref itemSymbol);
        s.Serialize("quantity", ref totalRequired);
        s.Serialize("points", ref currentPoints);
    }
}
