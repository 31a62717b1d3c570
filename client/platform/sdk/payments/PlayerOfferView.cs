using System.Text.Json.Serialization;
using Core.Platform.SDK.Inventory;

namespace Core.Platform.SDK.Payments;

/// <summary>What a listing gives, what it costs, and how it presents itself. Which text stands where is up to the screen.</summary>
public sealed class PlayerOfferView
{
    public string symbol = "";
    public List<string?> titles = [];
    public List<string?> descriptions = [];
    public List<OfferImages> images = [];
    public List<Obtain> obtain = [];
    public List<ObtainCurrency> obtainCurrency = [];
    public List<ObtainItem> obtainItems = [];
    public Price price = null!;
    /// <summary>How often the player can have it for nothing.</summary>
    public int coupons;
}

public sealed class Price
{
    public string type = "";
    /// <summary>The currency, for a price in one of the game's.</summary>
    public string symbol = "";
    public int amount;
    public int step;

    [JsonIgnore] public bool IsFree => amount == 0;
}

/// <summary>One picture in up to three sizes.</summary>
public sealed class OfferImages
{
    public ImageRef? small;
    public ImageRef? medium;
    public ImageRef? large;
}

public sealed class ImageRef
{
    public string? file;
    public string? atlas_info;
}

/// <summary>Something that a purchase grants.</summary>
public sealed class Obtain
{
    /// <summary>The kind of right that it is.</summary>
    public string ent = "";
    /// <summary>What the right is for.</summary>
    public string spec = "";
    public int count;
}

public sealed class ObtainCurrency
{
    public string symbol = "";
    public int amount;
}

public sealed class ObtainItem
{
    public string contentId = "";
    public List<ItemProperty> properties = [];
}
