/*
 * Finds where an item can be got by walking the world's data lazily, as the caller enumerates.
 * Quests come first: each level is checked for the item among its rewards, then among the critical
 * loot of the quest's challenges. Charters follow, checked by their shuttles' rewards. FindReward
 * decides the match throughout.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The quests and shuttle missions that reward the player with an item.</summary>
internal static class ItemSources
{
    public static IEnumerable<ItemSourceRecord> Of(World world, int item)
    {
        foreach (var mission in MissionRecord.All(world))
        {
            foreach (var quest in mission.Quests)
            {
                var known = QuestRecord.Find(world, quest.Id);
                // The mastery is the level's position, counted from 0.
                foreach (var (mastery, level) in quest.Levels.Index())
                {
                    // A float keeps the fraction in the yields: 3 items for 12 energy give 0.25.
                    var energy = (float)level.EnergyCost;
                    if (FindReward(level.Rewards.Objects(), item) is { } reward)
                        yield return Source(quest.Type == QuestType.ShipBattle ? ItemSourceRecord.ShipBattle : ItemSourceRecord.Conflict, reward.Quantity / energy);
                    foreach (var challenge in known.Challenges)
                    {
                        if (challenge.Critical is not { } critical || FindReward(critical.Loot, item) is not { } prize)
                            continue;
                        // Half the yield of an ordinary reward: 2 items for 8 energy count as
                        // 0.125.
                        var jackpot = Source(ItemSourceRecord.Jackpot, prize.Quantity / energy / 2);
                        jackpot.SetChallenge(challenge, challenge.DifficultyAt(mastery) + critical.Threshold!.Value);
                        yield return jackpot;
                    }

                    ItemSourceRecord Source(int type, float yield)
                    {
                        var source = new ItemSourceRecord(type, quest.Id, quest.Name, yield);
                        source.SetPlace(known.Place, mission.Id, mastery);
                        return source;
                    }
                }
            }
        }
        foreach (var charter in CharterKind.All(world))
        {
            var mission = Shuttles.Chartered(world, charter.FactionId);
            // One source for each charter, however many of its shuttles bring the item. No energy
            // is counted here, so the yield is 0.
            if (mission.Shuttles.Any(shuttle => FindReward(shuttle.Rewards.Objects(), item) is not null))
                yield return new(ItemSourceRecord.Shuttle, charter.Id, mission.Name, yield: 0);
        }
    }

    /// <summary>
    /// Only the first match counts, without adding up later ones; null if there is none.
    /// </summary>
    private static RewardRecord? FindReward(IEnumerable<JsonObject> rewards, int item) =>
        rewards.Select(reward => new RewardRecord(reward)).FirstOrDefault(reward => reward.Type == RewardType.Item && reward.Of == item);
}
