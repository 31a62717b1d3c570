using System.Collections;
using Core.Coroutines;
using Game.Marketplace;

public sealed partial class Character
{
    private const float ClaimablesInterval = 60;

    /// <summary>Orders at the market that wait to be claimed.</summary>
    public int totalMarketplaceClaimables;

    public Signal OnMarketplaceClaimablesChanged { get; } = new();

    /// <summary>Asks for the number of orders to be claimed.</summary>
    public void RefreshTotalClaimables() => MarketplaceMessages.RefreshTotalClaimables().Send();

    /// <summary>Keeps the number fresh where the server doesn't push it.</summary>
    public IEnumerator PollForMarketTransactionsCoroutine()
    {
        while (true)
        {
            yield return Yielders.Seconds(ClaimablesInterval);
            RefreshTotalClaimables();
        }
    }

    /// <summary>Counts what the player has claimed, before the server does.</summary>
    public void DecrementTotalClaimables(int delta)
    {
        totalMarketplaceClaimables = Math.Max(0, totalMarketplaceClaimables - delta);
        OnMarketplaceClaimablesChanged.Raise();
    }
}
