using System.Text.Json.Serialization;

namespace Core.Platform.SDK.Payments;

/// <summary>One offer of a store, and whether this player can have it.</summary>
public sealed class PlayerListingView : IPlayerListingView
{
    public string symbol = "";
    /// <summary>How the listing wants to be shown.</summary>
    public ClientDataEntry[] clientDataList = [];
    public PlayerOfferView offer = null!;
    /// <summary>For one that is not <see cref="active"/>, the seconds until it is again.</summary>
    public long secondsRemain;
    public bool active;
    public long cooldown;
    public int purchasesRemain = int.MaxValue;
    /// <summary>Whether a purchase changes the store.</summary>
    public bool queryAfterPurchase;
    [JsonIgnore] public DateTime endTime;

    [JsonIgnore] public string Symbol => symbol;
    [JsonIgnore] public string PriceType => offer.price.type;
    [JsonIgnore] public bool IsCoolingDown => !active && secondsRemain > 0;

    /// <summary>The listing that is shown together with this one, with a button of its own.</summary>
    [JsonIgnore] public PlayerListingView? SecondaryListing { get; internal set; }

    [JsonIgnore] public Dictionary<string, string> ClientData => field ??= ReadClientData();

    internal void Init() => endTime = Clock.UtcNow.AddSeconds(secondsRemain);

    private Dictionary<string, string> ReadClientData()
    {
        var data = new Dictionary<string, string>();
        foreach (var (name, value) in clientDataList) data[name] = value;
        return data;
    }
}

public struct ClientDataEntry
{
    public string name;
    public string value;

    public readonly void Deconstruct(out string name, out string value) => (name, value) = (this.name, this.value);
}
