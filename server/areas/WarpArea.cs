/*
 * Gives the rewards of a mastered quest without a fight, paid for with energy, a cadet ticket or a
 * film. Both handlers start with FindMastered, which refuses whatever isn't a mastered standard or
 * cadet quest. They then take the payment and end in Warp, which grants the loot and the
 * experience and tells the client. Payment stands before Warp so that a refusal there leaves
 * nothing granted.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Quests that the player has mastered can be left to the crew: their rewards come at once.</summary>
internal static class WarpArea
{
    private const int MaxFactor = 10;
    private const int CaptainXp = 10;

    public static void Map(Routes routes)
    {
        routes.Get("quest/warp", WarpForMoney, "id", "mastery_level", "factor");
        routes.Get("quest/warp_with_ad", WarpForFilm, "id", "mastery_level");
    }

    private static void WarpForFilm(Call call)
    {
        var (mission, level) = FindMastered(call);
        Films.Pay(call, mission.Type == MissionType.Cadet ? Films.CadetWarp : Films.Warp);
        Warp(call, level, 1);
    }

    private static void WarpForMoney(Call call)
    {
        var (mission, level) = FindMastered(call);
        var (factor, isCadet) = (call.Int("factor"), mission.Type == MissionType.Cadet);
        // A cadet quest allows only a factor of 1, others 1 to 10. Zero and negative factors must
        // stop here, as the factor multiplies both price and rewards.
        if (factor < 1 || factor > (isCadet ? 1 : MaxFactor))
            throw new GameError(400, "That is too often at once");
        // Only a factor of 1 is judged by warp_1; 2 needs the same VIP level as 10.
        var right = call.World["config"]["vip"]!["unlocks"]![factor == 1 ? "warp_1" : "warp_10"]!.AsObject();
        if (VipRecord.Of(call).Level < right.Int("level"))
            throw new GameError(400, "This needs a higher VIP level");
        if (isCadet)
            Wallet.Pay(call, "cadet_tickets", 1);
        else
            Wallet.Pay(call, "energy", factor * Energy.Discounted(call, level.EnergyCost));
        Warp(call, level, factor);
    }

    private static void Warp(Call call, MasteryRecord level, int factor)
    {
        var (id, mastery) = (call.Int("id"), call.Int("mastery_level"));
        // ToList makes the grants happen here and just once; a lazy sequence would give them again
        // whenever the loot is read below. With a factor of 10, a reward of 5 countable things
        // becomes one of 50, but a box is granted ten times.
        var loot = Missions.RewardsAt(call.World, id, mastery, level).Objects()
            .SelectMany(reward => Times(reward, factor)).Select(reward => Grants.Give(call, reward)).ToList();
        var xp = Missions.Repetition(call, Missions.Lesson(CaptainXp, mastery), mastery) * factor;
        Growth.Captain(call, xp);
        Missions.Tell(call, OpenQuest.Find(call, id), factor);
        new EarningsRecord { CaptainXp = xp, Loot = loot, MoreLoot = StimPacks.GiveMore(call, loot) }.Tell(call);
        // A film doubles only what a single one has brought.
        if (factor == 1)
            Grants.KeepToDouble(call, id, loot);
        else
            call.Player.Hidden.Remove("last_loot");
    }

    /// <summary>What can be counted comes as one; every box and every crew member is one of its own.</summary>
    private static IEnumerable<JsonObject> Times(JsonObject given, int factor) => new RewardRecord(given) is var reward && reward.Type is RewardType.Box or RewardType.Crew
        ? Enumerable.Repeat(given, factor)
        : [reward.Times(reward.Quantity * factor)];

    private static (MissionRecord Mission, MasteryRecord Level) FindMastered(Call call)
    {
        var quest = OpenQuest.Find(call, call.Int("id"));
        if (quest.Mission is { Type: MissionType.Standard or MissionType.Cadet } mission)
        {
            if (mission.Type == MissionType.Cadet)
                Cadets.Check(call, mission.Id);
            var level = quest.Level(call.Int("mastery_level"));
            if (level.IsMastered)
                return (mission, level);
        }
        // Reached by a quest of another type as well as by a level not yet mastered.
        throw new GameError(400, "This quest hasn't been mastered");
    }
}
