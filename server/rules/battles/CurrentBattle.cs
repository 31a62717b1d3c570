namespace LocalServer;

/// <summary>
/// The ship battle that a player fights. There is one at a time, paid for when it begins; its end is told once. A feature begins battles of
/// its own type, and hears of their end by <see cref="Routes.OnBattleEnd"/>.
/// </summary>
internal static class CurrentBattle
{
    private const string Key = "ship_battle", Returned = "price_returned";

    public static BattleRecord? Of(PlayerState player) => player.Hidden[Key] is { } battle ? new(battle.AsObject()) : null;

    /// <summary>Answers with the battle, in place of any other.</summary>
    public static void Begin(Call call, BattleRecord battle, PriceRecord? price = null)
    {
        Interrupt(call);
        call.Ephemeral(Key, battle.Json);
        var begun = new BattleRecord(battle.Json.DeepClone().AsObject());
        if (price is not null)
        {
            Wallet.Pay(call, price);
            begun.Price = price;
        }
        call.Remember(Key, begun);
    }

    /// <summary>The game was closed during a battle, or the connection was lost: it costs nothing unless its end is told after all.</summary>
    public static void Interrupt(Call call)
    {
        if (Of(call.Player) is not { Price: { } price } battle || battle.Json.Is(Returned))
            return;
        Wallet.Earn(call, price.Currency, price.Amount);
        call.Remember(Key, Returned, true);
    }

    /// <summary>Nobody waits any more for the end of the battle.</summary>
    public static void Forget(Call call) => call.Remember(Key, null);

    /// <summary>The battle is over: whoever has begun it does the rest.</summary>
    public static void End(Call call, BattleEnd end)
    {
        if (end.Battle is { Price: { } price } battle && battle.Json.Is(Returned))
            Wallet.Pay(call, price);
        Forget(call);
        call.Game.Routes.Result.EndBattle(call, end);
    }
}
