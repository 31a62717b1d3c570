using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What a crew comes across on the way. It belongs to the captain once the ship is home.</summary>
internal static class VoyageFinds
{
    private const int Rare = 3;

    public static JsonObject At(VoyageRun run, int line)
    {
        // On the way of an event, every other find is one for it.
        if (run.IsOfEvent && line / VoyageRun.LinesPerFind % 2 == 1)
            return VoyageEvents.Find(run);
        var hours = line * VoyageRun.LineSeconds / 3600.0;
        var finds = run.Call.World["voyages"]["finds"].Objects().Concat(VoyageRoutes.Of(run)?.Finds ?? []).Where(find => find.Int("from_hour", 0) <= hours && (run.IsOfEvent || !find.Is("race"))).ToList();
        var found = LootTables.Pick(finds, new(run.Seed ^ ~line));
        return Offers.Of(run.Call.World, found);
    }

    /// <summary>A find worth more than a line.</summary>
    public static bool IsRare(RewardRecord find) => find.Rarity >= Rare || find.Symbol == "premium_earnable";
}
