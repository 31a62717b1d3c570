namespace Game.Marketplace;

public enum OrderType
{
    Buy = 0,
    Sell = 1,
}

public enum OrderState
{
    Open = 0,
    Fulfilled = 1,
    Cancelled = 2,
}

public enum OrderFillStatus
{
    /// <summary>Nobody was there to trade with.</summary>
    Unfilled = 0,
    Partial = 1,
    Complete = 2,
}

/// <summary>What a captain wants to buy, or offers. Prices are for one.</summary>
public sealed class MarketplaceOrder : ISerializable
{
    public int id;
    public DateTime createdAt;
    public int characterId;
    public int archetypeId;
    public int initialQuantity;
    /// <summary>How many are still wanted or offered.</summary>
    public int quantity;
    /// <summary>How many have been traded, and wait for the captain.</summary>
    public int quantityUnclaimed;
    public int price;
    public Timestamp expiresSeconds;
    public OrderState state;
    public OrderType orderType;

    /// <summary>In the player's own time, as he writes dates.</summary>
    public string CreatedAt => createdAt.ToString("g", Text.Language);

    public bool HasExpiration => expiresSeconds.IsDefined;
    public bool IsExpired => expiresSeconds.IsComplete;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeDateTimeIso8601("created_at", ref createdAt);
        s.Serialize("character_id", ref characterId);
        s.Serialize("archetype_id", ref archetypeId);
        s.Serialize("initial_quantity", ref initialQuantity);
        s.Serialize("quantity", ref quantity);
        s.Serialize("quantity_unclaimed", ref quantityUnclaimed);
        s.Serialize("price", ref price);
        s.SerializeTimestamp("expires_seconds", ref expiresSeconds);
        s.SerializeEnum("state", ref state);
        s.SerializeEnum("order_type", ref orderType);
    }
}

/// <summary>A trade that has been made. The price is for one.</summary>
public sealed class MarketplaceReceipt : ISerializable
{
    public int id;
    public DateTime createdAt;
    public int buyerCharacterId;
    public int sellerCharacterId;
    public int archetypeId;
    public int quantity;
    public int price;

    /// <inheritdoc cref="MarketplaceOrder.CreatedAt"/>
    public string CreatedAt => createdAt.ToString("g", Text.Language);

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeDateTimeIso8601("created_at", ref createdAt);
        s.Serialize("buyer_character_id", ref buyerCharacterId);
        s.Serialize("seller_character_id", ref sellerCharacterId);
        s.Serialize("archetype_id", ref archetypeId);
        s.Serialize("quantity", ref quantity);
        s.Serialize("price", ref price);
    }
}

/// <summary>What the captain has fetched from an order.</summary>
public sealed class MarketplaceClaim : ISerializable
{
    public int id;
    public int characterId;
    public int archetypeId;
    public int quantity;
    public OrderType orderType;
    public int orderId;
    public bool isSellOrder;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("character_id", ref characterId);
        s.Serialize("archetype_id", ref archetypeId);
        s.Serialize("quantity", ref quantity);
        s.Serialize("order_id", ref orderId);
        if (s.Serialize("is_sell_order", ref isSellOrder) && s.isLoading) orderType = isSellOrder ? OrderType.Sell : OrderType.Buy;
    }
}
