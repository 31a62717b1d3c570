/*
 * Lets players claim, buy and close what a season offers, on top of Seasons, which holds the
 * rules. Handlers for a single season get it through Find, which refuses an unknown id. Buying
 * needs a season that still runs, and concluding needs one that is over. Seasons.GoOn brings the
 * seasons up to date, as a regular step and before a refresh.
 */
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
        routes.Post("season/acknowledge", call => Find(call).IsAcknowledged = true, "id");
        routes.Post("season/conclude", Conclude, "id");
    }

    private static void Refresh(Call call)
    {
        Seasons.GoOn(call);
        // The id 0 asks for all seasons; an id that fits none gives no error here, unlike in Find.
        foreach (var season in Seasons.All(call).Where(season => call.Int("id") == 0 || season.Id == call.Int("id")))
            season.Repeat();
    }

    private static void Claim(Call call) => Grants.Answer(call, Seasons.Claim(call, Find(call)));

    private static void Buy(Call call)
    {
        var season = Find(call);
        if (Seasons.IsOver(call, season))
            throw new GameError(400, "This season is over");
        // The index counts tiers from 0, so the last valid one is the number of tiers less one.
        if (call.Int("index") < 0 || call.Int("index") >= season.Tiers.Count())
            throw new GameError(400, "There is no such tier");
        // Tiers already reached by points are not paid for again. With index 4 and 2 tiers
        // reached, 4 + 1 - 2 = 3 are missing, which cost 3 times TierPrice and bring 3 times
        // PointsPerTier.
        var missing = call.Int("index") + 1 - season.Tiers.Count(tier => tier.Points <= season.Points);
        // Whoever presses twice has it already.
        if (missing < 1)
        {
            season.RepeatPoints();
            return;
        }
        Wallet.Pay(call, "premium_purchasable", missing * season.TierPrice);
        Seasons.Earn(call, missing * season.PointsPerTier);
    }

    private static void Conclude(Call call)
    {
        var season = Find(call);
        if (!Seasons.IsOver(call, season))
            throw new GameError(400, "This season isn't over yet");
        season.IsConcluded = true;
    }

    private static SeasonRecord Find(Call call) => Seasons.All(call).FirstOrDefault(season => season.Id == call.Int("id")) ?? throw new GameError(400, "There is no such season");
}
