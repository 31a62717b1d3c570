using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Cards that give something every day for a month. A right stands for each: it is "granted" until the day's share has been claimed.</summary>
internal static class MonthlyCards
{
    // The last day of each card, counted from its first.
    private const string LastDays = "monthly_cards";
    private const int Month = 30;
    private const string Closes = "cwinSecsTillClose";

    private static readonly Dictionary<string, (string Currency, string Picture)> _pays = new()
    {
        ["monthly_card_daily_collect"] = ("premium_purchasable", "currency/prisms"),
        ["quantum_monthly_card_daily_collect"] = ("crew_crafting_energy", "currency/quantum"),
    };

    /// <summary>Gives the player a card for some days. Who has it already has it for longer.</summary>
    public static void Lend(Call call, JsonObject reward)
    {
        var symbol = reward.Text("symbol");
        var isHeld = Find(call, symbol) is not null;
        call.Remember(LastDays, symbol, (isHeld ? LastDay(call, symbol) : 0) + reward.Int("days"));
        if (isHeld)
            return;
        Replace(call, new JsonObject
        {
            ["symbol"] = symbol,
            ["specialized"] = null,
            ["state"] = "granted",
            ["cwinSecsTillOpen"] = 0,
            [Closes] = Moment.CountDown(DailyReset.Next(call.Now)),
            ["history"] = new JsonArray(new JsonObject { ["ecount"] = 1, ["obtain"] = reward.Int("daily"), ["reward_image"] = _pays[symbol].Picture }),
        });
    }

    /// <summary>Brings the share of a new day, and takes back what is over.</summary>
    public static void Update(Call call)
    {
        foreach (var symbol in _pays.Keys)
        {
            if (Find(call, symbol) is not { } card || Moment.EndOr(card[Closes], call.Now) > call.Now)
                continue;
            var next = card.DeepClone().AsObject();
            // A day closes with its midnight, so the minute before tells which it was.
            var days = (call.Now.UtcDateTime.Date - Moment.Read(card[Closes]!).AddMinutes(-1).UtcDateTime.Date).Days;
            next["state"] = "granted";
            next[Closes] = Moment.CountDown(DailyReset.Next(call.Now));
            var day = card["history"]![0]!.Int("ecount") + days;
            next["history"]![0]!["ecount"] = day;
            Replace(call, next, isOver: day > LastDay(call, symbol));
        }
    }

    public static void Claim(Call call, string symbol)
    {
        Update(call);
        if (Find(call, symbol) is not { } card || card.Text("state") != "granted")
            throw new GameError(400, "There is nothing to claim");
        var claimed = card.DeepClone().AsObject();
        claimed["state"] = "claimed";
        Replace(call, claimed);
        Grants.Answer(call, new JsonObject { ["type"] = "currency", ["symbol"] = _pays[symbol].Currency, ["quantity"] = card["history"]![0]!.Int("obtain") });
    }

    private static int LastDay(Call call, string symbol) => call.Player.Hidden[LastDays].Int(symbol, Month);

    private static JsonObject? Find(Call call, string symbol) =>
        Rights(call, "granted").Concat(Rights(call, "claimed")).FirstOrDefault(right => right.Text("symbol") == symbol);

    private static IEnumerable<JsonObject> Rights(Call call, string state) => call.Account["entitlements"]![state].Objects();

    // Rights have no ids, so the lists go as a whole.
    private static void Replace(Call call, JsonObject card, bool isOver = false)
    {
        foreach (var state in new[] { "granted", "claimed" })
        {
            var others = Rights(call, state).Where(right => right.Text("symbol") != card.Text("symbol")).Select(right => right.DeepClone());
            call.Set(call.Account["entitlements"]!.AsObject(), state, new JsonArray([.. others, .. isOver || card.Text("state") != state ? [] : new[] { card.DeepClone() }]));
        }
    }
}
