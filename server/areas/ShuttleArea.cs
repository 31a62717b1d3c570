using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Crew who are away on missions for factions.</summary>
internal static class ShuttleArea
{
    public static void Map(Routes routes)
    {
        routes.Get("shuttle", Refresh, "id");
        routes.Post("shuttle/complete", Complete, "id");
        routes.Post("shuttle/speedup", Speedup, "id");
        routes.Post("shuttle/speedup_with_ad", call => Return(call, FindAway(call)), "id");
        routes.Post("shuttle/redeem_token", RedeemToken, "id", "event_instance_id");
    }

    /// <summary>The client asks when the time of a shuttle is over.</summary>
    private static void Refresh(Call call)
    {
        var shuttle = Find(call) ?? throw new GameError(400, "There is no such shuttle");
        var isOver = Moment.Read(shuttle["expires_in"]!) <= call.Now;
        if (isOver && shuttle.Text("state") == "InProcess")
            call.Set(shuttle, "state", "Completed");
        else
            call.Repeat(shuttle, "state", "expires_in");
    }

    private static void Complete(Call call)
    {
        var shuttle = FindAway(call);
        if (Moment.Read(shuttle["expires_in"]!) > call.Now)
            throw new GameError(400, "The shuttle is still on its way");
        Return(call, shuttle);
    }

    private static void Speedup(Call call)
    {
        var shuttle = FindAway(call);
        var price = Price((Moment.Read(shuttle["expires_in"]!) - call.Now).TotalSeconds, call.World["config"]["shuttle_adventures"]!.AsObject());
        Wallet.Pay(call, "premium_purchasable", price);
        Return(call, shuttle);
    }

    private static void RedeemToken(Call call)
    {
        var token = call.Character["items"].WithId(call.Int("id"));
        if (token is null || token.Text("type") != "ShuttleToken")
            throw new GameError(400, "You don't have this token");
        var faction = call.World["items"].WithId(token.Int("archetype_id"))!["definition"]!["faction_id"]!.GetValue<int>();
        var template = call.World["shuttles"].Objects().First(t => t.Int("faction_id") == faction);

        Inventory.Take(call, token.Int("archetype_id"), 1);
        var adventure = Shuttles.Offer(call.Player, template, token.Int("archetype_id"), call.Now);
        call.Add(call.Character["shuttle_adventures"]!.AsArray(), adventure);
        call.Ephemeral("shuttle", new JsonObject { ["shuttle_id"] = adventure["shuttles"]![0]!["id"]!.DeepClone() });
    }

    private static void Return(Call call, JsonObject shuttle) => Shuttles.Return(call, shuttle.Parent!.Parent!.AsObject(), shuttle);

    private static JsonObject FindAway(Call call)
    {
        var shuttle = Find(call);
        return shuttle is not null && shuttle.Text("state") is "InProcess" or "Completed" ? shuttle : throw new GameError(400, "This shuttle isn't away");
    }

    private static JsonObject? Find(Call call) =>
        call.Character["shuttle_adventures"]!.AsArray().Select(adventure => adventure!["shuttles"].WithId(call.Int("id"))).FirstOrDefault(s => s is not null);

    /// <summary>The settings give five points of the curve. Between them it is straight, and the last stretch goes on.</summary>
    private static int Price(double seconds, JsonObject settings)
    {
        if (seconds < 1)
            return 0;
        var points = Enumerable.Range(1, 5).Select(i => (Time: Read("time", i), Cost: Read("gmr_cost", i))).ToList();
        if (seconds <= points[0].Time)
            return (int)Math.Round(points[0].Cost);
        var next = points.FindIndex(1, point => seconds <= point.Time) is var found and > 0 ? found : points.Count - 1;
        var (from, to) = (points[next - 1], points[next]);
        return (int)Math.Round(from.Cost + (seconds - from.Time) * (to.Cost - from.Cost) / (to.Time - from.Time));

        double Read(string name, int i) => settings[$"shuttle_speedup_formula_v2_{name}_{i}"]!.GetValue<double>();
    }
}
