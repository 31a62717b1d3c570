/*
 * Runs scans, which are paid in coins or with a film and give a draw from a loot table, sometimes
 * with a crate besides. The state is in ScansRecord: how many were paid for in this period, when
 * the period ends, and the chance of a crate. GoOn starts a new period when the old one is over,
 * and runs both on its own and at the head of Scan. The admin routes set the same three values by
 * hand.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Scans of the place where the ship is. Each one costs more, until some hours have passed, and makes a crate of keystones likelier.</summary>
internal static class ScanningArea
{
    private const string Loot = "scan_loot";
    private const double FirstChance = 0.05;
    private const double ChanceStep = 0.1;

    private const double SoonSeconds = 5, MostSeconds = 24 * 60 * 60;

    public static void Map(Routes routes)
    {
        // Whoever comes back after hours sees when the price is low again, and not a whole period.
        routes.Every(TimeSpan.Zero, "scans", (call, _) => GoOn(ScansRecord.Of(call), call.Now));
        routes.Get("scanning/scan", Scan, "ad_reward");
        routes.Get("admin/reset_scanning", BeginAgain);
        // Without a delay the period ends in 5 seconds; a given one is held between 0 and 86400
        // seconds, a full day.
        routes.Get("admin/reset_scanning_soon", call => EndIn(call, call.Has("delay") ? Math.Clamp(call.Number("delay"), 0, MostSeconds) : SoonSeconds), "delay");
        routes.Get("admin/set_scanning_critical_success_chance",
            call => ScansRecord.Of(call).Chance = call.Has("chance") ? Math.Clamp(call.Number("chance"), 0, 1) : FirstChance, "chance");
    }

    /// <summary>
    /// Sets the paid count back and gives a whole period from now, but leaves the chance of a crate
    /// as it is.
    /// </summary>
    private static void BeginAgain(Call call)
    {
        var scans = ScansRecord.Of(call);
        scans.Paid = 0;
        EndIn(call, scans.Period.TotalSeconds);
    }

    private static void GoOn(ScansRecord scans, DateTimeOffset now)
    {
        // Whole periods are added until the end lies ahead, so the rhythm is kept after a long
        // absence. If a period of 4 hours ended at 10:00 and it is 19:00, 9 / 4 rounds down to 2,
        // plus 1 is 3, and the next end is 22:00. An end exactly now counts as past.
        if (scans.Reset <= now)
            (scans.Paid, scans.Reset) = (0, scans.Reset + scans.Period * (Math.Floor((now - scans.Reset) / scans.Period) + 1));
    }

    private static void EndIn(Call call, double seconds) => ScansRecord.Of(call).Reset = call.Now.AddSeconds(seconds);

    private static void Scan(Call call)
    {
        var scans = ScansRecord.Of(call);
        // The period must be renewed before the price is read, or the first scan after it would
        // cost as much as the last.
        GoOn(scans, call.Now);
        // After one for a film the next costs no more.
        if (call.Has("ad_reward") && call.Flag("ad_reward"))
        {
            Films.Pay(call, Films.Scan);
        }
        else
        {
            // The price is read before the count goes up, so this scan pays the price that was on
            // show.
            Wallet.Pay(call, "ism_subcoin", scans.Price);
            scans.Paid++;
        }

        var hasCrate = call.Random.NextDouble() < scans.Chance;
        // Ten misses in a row lead from 0.05 over 0.15 to 0.95 and then to 1, where the draw
        // always succeeds, since NextDouble stays below 1. Rounding keeps sums of 0.1 from
        // drifting.
        scans.Chance = hasCrate ? FirstChance : Math.Min(1, Math.Round(scans.Chance + ChanceStep, 2));
        call.Did("scan");
        call.Ephemeral("standard_reward", Grants.Give(call, LootTables.Draw(call, Loot)));
        if (hasCrate)
            call.Ephemeral("critical_reward", Crate(call));
    }

    /// <summary>
    /// Picks among the crates with equal chances, adds one to the keystones and returns the reward
    /// to show. The icon is cloned because a JSON node can have just one parent.
    /// </summary>
    private static JsonObject Crate(Call call)
    {
        var crates = KeystoneKind.All(call.World).FindAll(good => good.IsCrate);
        var crate = crates[call.Random.Next(crates.Count)];
        Keystones.Add(call, crate.Id, 1);
        return new RewardRecord(RewardType.Item) { Of = crate.Id, Symbol = crate.Symbol, Name = crate.Name, Icon = crate.Icon.DeepClone(), Quantity = 1 };
    }
}
