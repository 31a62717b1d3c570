using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The prize wheel: each of its prizes is won once, each spin costs more, and a new wheel comes in time.</summary>
internal static class PrizeWheelArea
{
    private const int Prizes = 10;

    private static readonly TimeSpan _time = TimeSpan.FromDays(1);
    private static readonly int[] _prices = [10, 15, 20, 30, 40, 55, 70, 90, 110, 140];

    public static void Map(Routes routes)
    {
        routes.Get("zarvo", Show, "refresh");
        // Nobody keeps what was won before.
        routes.Get("admin/force_zarvo_reset", Build, "include_history");
        routes.Post("zarvo/spin", Spin, "expected_cost", "is_free", "expected_currency");
    }

    /// <summary>A film brings a new wheel before its time.</summary>
    private static void Show(Call call)
    {
        var isDue = HasEnded(call);
        if (!isDue && call.Has("refresh") && call.Flag("refresh"))
        {
            Films.Pay(call, Films.Wheel);
            isDue = true;
        }
        if (isDue)
            Build(call);
        else
            WheelRecord.Of(call)!.Repeat();
    }

    private static void Spin(Call call)
    {
        if (HasEnded(call))
            throw new GameError(400, "There is a new wheel");
        var wheel = WheelRecord.Of(call)!;
        var left = wheel.Prizes.Where(prize => !prize.IsWon).ToList();
        if (left.Count == 0 || wheel.Price is not { } cost)
            throw new GameError(400, "You have won everything on this wheel");
        if (call.Flag("is_free"))
            Films.Pay(call, Films.Wheel);
        else if (call.Int("expected_cost") == cost.Amount)
            Wallet.Pay(call, cost);
        else
            throw new GameError(400, "The price has changed");
        // The crew member is the last in the list, and the rarest to win.
        var ordinary = left.Where(prize => prize.Reward.Type != RewardType.Crew).ToList();
        var won = ordinary.Count == 0 || call.Random.Next(1 + 3 * ordinary.Count) == 0 ? left[^1] : ordinary[call.Random.Next(ordinary.Count)];
        won.IsWon = true;
        wheel.Price = Price(wheel.Prizes.Count(prize => prize.IsWon), wheel.Prizes.Count);
        Grants.Answer(call, won.Reward);
    }

    private static bool HasEnded(Call call) => WheelRecord.Of(call)?.End is not { } end || end <= call.Now;

    private static void Build(Call call)
    {
        var prizes = call.World["wheel"].Objects().ToArray();
        call.Random.Shuffle(prizes);
        var legends = CrewRecord.All(call.World).Where(crew => crew.MaxRarity == 5).ToList();
        var chosen = prizes.Take(Prizes - 1).Select(prize => Offers.Of(call.World, prize))
            .Append(Offers.Crew(call.World, legends[call.Random.Next(legends.Count)]))
            .Select(reward => new WheelPrizeRecord(call.Player.NextId(), reward));
        var end = call.Now + _time;
        if (WheelRecord.Of(call) is not { } wheel)
        {
            WheelRecord.Put(call, new(call.Player.NextId(), Price(0, Prizes), end, chosen));
            return;
        }
        // Clients merge prizes by their ids, so the old ones have to go one by one.
        foreach (var old in wheel.Prizes)
            old.Remove();
        foreach (var prize in chosen.ToList())
            wheel.Add(prize);
        wheel.Price = Price(0, Prizes);
        wheel.End = end;
    }

    private static PriceRecord? Price(int won, int prizes) => won >= prizes ? null : Wallet.Price("PremiumEarnable", _prices[won]);
}
