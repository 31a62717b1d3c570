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
        routes.Get("scanning/scan", Scan, "ad_reward");
        routes.Get("admin/reset_scanning", BeginAgain);
        routes.Get("admin/reset_scanning_soon", call => EndIn(call, call.Has("delay") ? Math.Clamp(call.Number("delay"), 0, MostSeconds) : SoonSeconds), "delay");
        routes.Get("admin/set_scanning_critical_success_chance",
            call => call.Set(Status(call), "critical_success_chance", call.Has("chance") ? Math.Clamp(call.Number("chance"), 0, 1) : FirstChance), "chance");
    }

    private static JsonObject Status(Call call) => call.Player["scanning_root"]["scanning_status"]!.AsObject();

    private static void BeginAgain(Call call)
    {
        call.Set(Status(call), "cost_step", 0);
        EndIn(call, Status(call).Int("seconds_in_reset_period"));
    }

    private static void EndIn(Call call, double seconds) => call.Set(Status(call), "seconds_to_reset", Moment.CountDown(call.Now.AddSeconds(seconds)));

    private static void Scan(Call call)
    {
        var (root, status) = (call.Player["scanning_root"], Status(call));
        var (reset, period) = (Moment.Read(status["seconds_to_reset"]!), TimeSpan.FromSeconds(status.Int("seconds_in_reset_period")));
        if (reset <= call.Now)
        {
            call.Set(status, "cost_step", 0);
            call.Set(status, "seconds_to_reset", Moment.CountDown(reset + period * (Math.Floor((call.Now - reset) / period) + 1)));
        }
        // Who has watched a film pays nothing, and the next one costs no more for it.
        if (!(call.Has("ad_reward") && call.Flag("ad_reward")))
        {
            var prices = root["config"]!["ism_subcoin_cost"].Ints().ToList();
            Wallet.Pay(call, "ism_subcoin", prices[Math.Min(status.Int("cost_step"), prices.Count - 1)]);
            call.Set(status, "cost_step", status.Int("cost_step") + 1);
        }

        var chance = status.Number("critical_success_chance");
        var hasCrate = call.Random.NextDouble() < chance;
        call.Set(status, "critical_success_chance", hasCrate ? FirstChance : Math.Min(1, Math.Round(chance + ChanceStep, 2)));
        call.Did("scan");
        call.Ephemeral("standard_reward", Grants.Give(call, LootTables.Draw(call, Loot)));
        if (hasCrate)
            call.Ephemeral("critical_reward", Crate(call));
    }

    private static JsonObject Crate(Call call)
    {
        var crates = call.World["archetypes"].Objects().Where(Keystones.IsCrate).ToList();
        var crate = crates[call.Random.Next(crates.Count)];
        Keystones.Add(call, crate.Int("id"), 1);
        return new()
        {
            ["type"] = "item",
            ["id"] = crate.Int("id"),
            ["symbol"] = crate.Text("symbol"),
            ["name"] = crate.Text("name"),
            ["icon"] = crate["icon"]!.DeepClone(),
            ["quantity"] = 1,
        };
    }
}
