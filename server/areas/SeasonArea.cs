using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Seasons: what their tiers bring, and their beginnings and ends.</summary>
internal static class SeasonArea
{
    public static void Map(Routes routes)
    {
        routes.Every(TimeSpan.Zero, "seasons", (call, _) => Seasons.GoOn(call));
        routes.Get("season/refresh", Refresh, "id");
        routes.Post("season/claim_tier_rewards", Claim, "id");
        routes.Post("season/purchase_tiers", Buy, "id", "index");
        routes.Post("season/acknowledge", call => Tick(call, "acknowledged"), "id");
        routes.Post("season/conclude", Conclude, "id");
    }

    private static void Refresh(Call call)
    {
        Seasons.GoOn(call);
        foreach (var season in call.Character["seasons"].Objects().Where(season => call.Int("id") == 0 || season.Int("id") == call.Int("id")))
            call.Repeat(season, "end_at", "points", "redeemed_points", "redeemed_premium", "redeemed_supremium", "acknowledged", "concluded");
    }

    private static void Claim(Call call) => Grants.Answer(call, Seasons.Claim(call, Find(call)));

    private static void Buy(Call call)
    {
        var season = Find(call);
        if (Seasons.IsOver(call, season))
            throw new GameError(400, "This season is over");
        var tiers = season["tiers"]!.AsArray();
        if (call.Int("index") < 0 || call.Int("index") >= tiers.Count)
            throw new GameError(400, "There is no such tier");
        var missing = call.Int("index") + 1 - tiers.Objects().Count(tier => tier.Int("points") <= season.Int("points"));
        // Whoever presses twice has it already.
        if (missing < 1)
        {
            call.Repeat(season, "points");
            return;
        }
        Wallet.Pay(call, "premium_purchasable", missing * season.Int("tier_glimmerite_cost"));
        Seasons.Earn(call, missing * season.Int("points_per_tier"));
    }

    private static void Conclude(Call call)
    {
        if (!Seasons.IsOver(call, Find(call)))
            throw new GameError(400, "This season isn't over yet");
        Tick(call, "concluded");
    }

    private static void Tick(Call call, string mark) => call.Set(Find(call), mark, true);

    private static JsonObject Find(Call call) => call.Character["seasons"].WithId(call.Int("id")) ?? throw new GameError(400, "There is no such season");
}
