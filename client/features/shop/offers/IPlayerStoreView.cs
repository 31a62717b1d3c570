namespace Core.Platform.SDK.Payments;

/// <summary>A store in which something is bought.</summary>
public interface IPlayerStoreView
{
    string Symbol { get; }

    /// <summary>Whether those who show the store have to hear of a purchase.</summary>
    bool RefreshAfterPurchase { get; }
}

/// <summary>What is bought there.</summary>
public interface IPlayerListingView
{
    string Symbol { get; }

    /// <summary>Such as "in_game_currency".</summary>
    string PriceType { get; }
}
