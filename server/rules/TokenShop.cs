using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// A stall that takes tokens in place of money. It stays for a season, then comes back with its shelves full. Tokens come from dilemmas and
/// contests, up to a limit each day.
/// </summary>
internal static class TokenShop
{
    public const string Pass = "season_shop_pass";

    public static void Refresh(Call call)
    {
        GoOn(call);
        StallRecord.Of(call).Repeat();
    }

    /// <summary>Begins the next season when one is over, the next day of tokens, and puts what is due on the shelves.</summary>
    public static void GoOn(Call call)
    {
        var stall = StallRecord.Of(call);
        if (IsOver(call))
            Begin(call, stall);
        if (stall.NextDay <= call.Now)
        {
            stall.NextDay = DailyReset.Next(call.Now);
            stall.Today = 0;
        }
        if (stall.Items.Any(item => item.IsLocked && Unlocks(stall, item) <= call.Now))
            ChangeItems(stall, item => item.IsLocked = Unlocks(stall, item) > call.Now);
    }

    public static void Buy(Call call, string symbol, int run)
    {
        GoOn(call);
        var stall = StallRecord.Of(call);
        if (stall.Items.FirstOrDefault(each => each.Symbol == symbol) is not { } item || stall.Run != run)
            throw new GameError(400, "The stall doesn't have this any more");
        if (item.IsLocked || item.IsSoldOut)
            throw new GameError(400, "The stall doesn't sell this now");
        if (stall.Tokens < item.Price)
            throw new GameError(400, "You don't have enough tokens");
        stall.Tokens -= item.Price;
        Grants.Answer(call, item.Reward);
        ChangeItems(stall, each =>
        {
            if (each.Symbol == symbol)
                each.Sell();
        });
    }

    /// <summary>Gives tokens for something done, as far as the day's limit goes, and tells how many.</summary>
    public static void Earn(Call call, int amount)
    {
        if (!Openings.IsOpen(call, "gf_seasonal_event_shop"))
            return;
        GoOn(call);
        var stall = StallRecord.Of(call);
        var given = Math.Clamp(stall.MostToday - stall.Today, 0, amount);
        if (given == 0)
            return;
        stall.Today += given;
        stall.Tokens += given;
        call.Ephemeral("conquest_tokens_rewards", new JsonObject { ["conquest_tokens_added"] = given });
    }

    /// <summary>When the stall moves on. The pass is good until then.</summary>
    public static DateTimeOffset End(Call call) => IsOver(call) ? NextBegin(call).AddDays(call.World["tokenshop"].Int("days")) : StallRecord.Of(call).End;

    public static bool HasPass(Call call) => !IsOver(call) && StallRecord.Of(call).HasPass;

    public static void OpenPass(Call call)
    {
        GoOn(call);
        StallRecord.Of(call).HasPass = true;
    }

    /// <summary>For developers, as are the next two.</summary>
    public static void SetTokens(Call call, int amount)
    {
        if (amount < 0)
            throw new DeveloperError(400, "Nobody can have less than nothing");
        GoOn(call);
        StallRecord.Of(call).Tokens = amount;
    }

    public static void SetReset(Call call, int seconds)
    {
        GoOn(call);
        StallRecord.Of(call).NextDay = call.Now.AddSeconds(seconds);
    }

    public static void ForgetAnnouncement(Call call)
    {
        GoOn(call);
        StallRecord.Of(call).IsAnnounced = false;
    }

    private static bool IsOver(Call call) => StallRecord.Of(call) is var stall && (!stall.HasBegun || stall.End <= call.Now);

    /// <summary>Somebody in the middle of the game comes to a season that is under way.</summary>
    private static bool ComesLater(Call call) => !StallRecord.Of(call).HasBegun && call.Player.IsVeteran;

    /// <summary>When the next season begins. One that is under way is a minute before the next thing is put on the shelf.</summary>
    private static DateTimeOffset NextBegin(Call call) => ComesLater(call) ? call.Now - TimeSpan.FromDays(5) + TimeSpan.FromMinutes(1) : call.Now;

    private static void Begin(Call call, StallRecord stall)
    {
        var (isUnderWay, begin, data) = (ComesLater(call), NextBegin(call), call.World["tokenshop"].AsObject());
        stall.Open(data, begin, begin.AddDays(data.Int("days")), tokens: isUnderWay ? 130 : stall.Tokens, today: isUnderWay ? 60 : 0, DailyReset.Next(call.Now));
        stall.Items = [.. data["items"].Objects().Select(item =>
            new StallGoodRecord(item, new(Offers.Of(call.World, item.Text("gives"), item.Int("quantity"))), isLocked: begin.AddDays(item.Int("day")) > call.Now))];
    }

    private static void ChangeItems(StallRecord stall, Action<StallGoodRecord> change)
    {
        var items = stall.Items.Select(item => item.Copy()).ToList();
        items.ForEach(change);
        stall.Items = items;
    }

    private static DateTimeOffset Unlocks(StallRecord stall, StallGoodRecord item) => stall.Begin.AddDays(item.Day);
}
