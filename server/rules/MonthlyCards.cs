using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Cards that give something every day for a month. A right stands for each: it is "granted" until the day's share has been claimed.</summary>
internal static class MonthlyCards
{
    // The last day of each card, counted from its first.
    private const string LastDays = "monthly_cards";
    private const int Month = 30;

    private static readonly Dictionary<string, (string Currency, string Picture)> _pays = new()
    {
        ["monthly_card_daily_collect"] = ("premium_purchasable", "currency/prisms"),
        ["quantum_monthly_card_daily_collect"] = ("crew_crafting_energy", "currency/quantum"),
    };

    /// <summary>Gives the player a card for some days. Who has it already has it for longer.</summary>
    public static void Lend(Call call, RewardRecord reward)
    {
        var symbol = reward.Symbol;
        var isHeld = Find(call, symbol) is not null;
        call.Remember(LastDays, symbol, (isHeld ? LastDay(call, symbol) : 0) + reward.Days);
        if (isHeld)
            return;
        Replace(call, new(symbol, about: null, RightState.Granted, DailyReset.Next(call.Now), RightRecord.FirstDay(reward.Daily, _pays[symbol].Picture)));
    }

    /// <summary>Brings the share of a new day, and takes back what is over.</summary>
    public static void Update(Call call)
    {
        foreach (var symbol in _pays.Keys)
        {
            if (Find(call, symbol) is not { End: { } end } card || end > call.Now)
                continue;
            var next = card.Copy();
            // A day closes with its midnight, so the minute before tells which it was.
            var days = (call.Now.UtcDateTime.Date - end.AddMinutes(-1).UtcDateTime.Date).Days;
            next.State = RightState.Granted;
            next.End = DailyReset.Next(call.Now);
            next.Day = card.Day + days;
            Replace(call, next, isOver: next.Day > LastDay(call, symbol));
        }
    }

    public static void Claim(Call call, string symbol)
    {
        Update(call);
        if (Find(call, symbol) is not { State: RightState.Granted } card)
            throw new GameError(400, "There is nothing to claim");
        var claimed = card.Copy();
        claimed.State = RightState.Claimed;
        Replace(call, claimed);
        Grants.Answer(call, new RewardRecord(RewardType.Currency, _pays[symbol].Currency, card.Share));
    }

    private static int LastDay(Call call, string symbol) => call.Player.Hidden[LastDays].Int(symbol, Month);

    private static RightRecord? Find(Call call, string symbol) => call.Rights.All.FirstOrDefault(right => right.Symbol == symbol);

    private static void Replace(Call call, RightRecord card, bool isOver = false)
    {
        foreach (var state in new[] { RightState.Granted, RightState.Claimed })
        {
            var others = call.Rights[state].Where(right => right.Symbol != card.Symbol);
            call.Rights[state] = isOver || card.State != state ? others : others.Append(card);
        }
    }
}
