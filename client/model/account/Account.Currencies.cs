/*
 * Keeps the player's balances and answers what can be paid. Reads go through CurrencyInfo.Of,
 * whose entry takes the balance from this account, while SerializeBalances fills the fields and
 * then tells the listeners.
 */
using Core.GameServer.Net;

public sealed partial class Account
{
    public long money;
    public int premiumPurchasable;
    public int premiumEarnable;
    public int honor;
    public int shuttleRentalTokens;

    public Signal OnMoneyChange { get; } = new();

    /// <summary>
    /// A currency without an entry counts as 0, so CanPay refuses a positive amount of it and
    /// accepts 0.
    /// </summary>
    public int GetCurrency(Currency currency) => CurrencyInfo.Of(currency)?.BalanceOf(this) ?? 0;

    /// <summary>What entries to skirmishes cost. It belongs to the one that runs; null without one.</summary>
    public Chargeable? GetIntel => CanParticipateInEvents() ? character.Events?.Find(e => e is { IsRunning: true, IsSkirmishPhase: true })?.SkirmishContent?.currency : null;

    public bool CanPay(Cost? cost) => cost is null || CanPay(cost.currency, cost.amount);
    public bool CanPay(Currency currency, int amount) => GetCurrency(currency) >= amount;

    /// <summary>When more of a currency comes; null for one that doesn't come by itself.</summary>
    public string? CurrencyTimerText(Currency currency) => CurrencyInfo.Of(currency)?.Source(this)?.BuildTimerText();

    public bool CurrencyIsBelowCap(Currency currency) => CurrencyInfo.Of(currency)?.Source(this) is { Regenerating: true };

    private void SerializeBalances(IStreamSerializer s)
    {
        var hasAny = s.Serialize("money", ref money);
        // The |= runs the call even when hasAny is already true; a short-circuiting || would leave
        // the later balances unread.
        hasAny |= s.Serialize("premium_purchasable", ref premiumPurchasable);
        hasAny |= s.Serialize("premium_earnable", ref premiumEarnable);
        hasAny |= s.Serialize("honor", ref honor);
        hasAny |= s.Serialize("shuttle_rental_tokens", ref shuttleRentalTokens);
        if (!hasAny) return;
        // Raised after all five fields are set, so that listeners don't see old and new balances
        // mixed.
        OnMoneyChange.Raise();
        EventBuffer.TryNotify(typeof(Currency));
    }
}
