using Core.GameServer.Net;

public sealed partial class Account
{
    public long money;
    public int premiumPurchasable;
    public int premiumEarnable;
    public int honor;
    public int shuttleRentalTokens;

    public Signal OnMoneyChange { get; } = new();

    public int GetCurrency(Currency currency) => currency switch
    {
        Currency.Nonpremium => int.CreateSaturating(money),
        Currency.PremiumPurchasable => premiumPurchasable,
        Currency.PremiumEarnable => premiumEarnable,
        Currency.Energy => character.energy.Balance,
        Currency.CadetTickets or Currency.PvpTickets or Currency.EventTickets => character.GetTickets(currency)?.Balance ?? 0,
        Currency.Honor => honor,
        Currency.Intel => GetIntelBalance,
        Currency.ShuttleRentalTokens => shuttleRentalTokens,
        Currency.IsmSubcoin => int.CreateSaturating(Game.Zarod.ZarodRoot.Get().IsmSubcoinBalance),
        Currency.CrewCraftingEnergy => Game.CrewCrafting.CrewCraftingRoot.Get().energy?.Quantity ?? 0,
        Currency.FleetBossBattlesEnergy => Game.FleetBossBattles.FleetBossBattlesRoot.Get().Energy?.Quantity ?? 0,
        _ => 0,
    };

    /// <summary>What entries to skirmishes cost. It belongs to the one that runs; null without one.</summary>
    public Chargeable? GetIntel => CanParticipateInEvents() ? character.Events?.Find(e => e is { IsRunning: true, IsSkirmishPhase: true })?.SkirmishContent?.currency : null;

    public int GetIntelBalance => GetIntel?.Balance ?? 0;

    public bool CanPay(Cost? cost) => cost is null || CanPay(cost.currency, cost.amount);
    public bool CanPay(Currency currency, int amount) => GetCurrency(currency) >= amount;

    /// <summary>When more of a currency comes; null for one that doesn't come by itself.</summary>
    public string? CurrencyTimerText(Currency currency) => currency switch
    {
        Currency.Energy => character.energy.BuildTimerText(),
        Currency.CrewCraftingEnergy => Game.CrewCrafting.CrewCraftingRoot.Get().energy?.BuildTimerText(),
        Currency.FleetBossBattlesEnergy => Game.FleetBossBattles.FleetBossBattlesRoot.Get().Energy?.BuildTimerText(),
        _ => character.GetTickets(currency)?.BuildTimerText(),
    };

    public bool CurrencyIsBelowCap(Currency currency) => currency switch
    {
        Currency.Energy => character.energy.Regenerating,
        Currency.CrewCraftingEnergy => Game.CrewCrafting.CrewCraftingRoot.Get().energy is { IsRegenerationComplete: false },
        Currency.FleetBossBattlesEnergy => Game.FleetBossBattles.FleetBossBattlesRoot.Get().Energy is { IsRegenerationComplete: false },
        Currency.Intel => GetIntel is { Regenerating: true },
        _ => false,
    };

    private void SerializeBalances(IStreamSerializer s)
    {
        var hasAny = s.Serialize("money", ref money);
        hasAny |= s.Serialize("premium_purchasable", ref premiumPurchasable);
        hasAny |= s.Serialize("premium_earnable", ref premiumEarnable);
        hasAny |= s.Serialize("honor", ref honor);
        hasAny |= s.Serialize("shuttle_rental_tokens", ref shuttleRentalTokens);
        if (!hasAny) return;
        OnMoneyChange.Raise();
        EventBuffer.TryNotify(typeof(Currency));
    }
}
