using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Disputes end with the mission of the faction that the player has chosen.</summary>
internal static class Disputes
{
    private const string Running = "disputes", Over = "dispute_histories";

    /// <summary>Brings the captain a dispute, once.</summary>
    public static void Open(Call call, string symbol)
    {
        var archetype = call.World.Find("disputes", symbol)!;
        if (Find(call, archetype.Int("id")) is null && call.Character[Over].WithId(new DisputeRecord(archetype).HistoryId) is null)
            call.Add(call.Character[Running]!.AsArray(), Moment.FromData(archetype, call.Now)!.AsObject());
    }

    public static DisputeRecord? Find(Call call, int id) => call.Disputes.FirstOrDefault(dispute => dispute.Id == id);

    /// <summary>Gives a side of a dispute influence. A faction that is heard thanks with more: twice as much from half of what it strives for, and three times with all of it.</summary>
    public static void AddPoints(Call call, DisputeRecord dispute, SideRecord side, int points)
    {
        side.Points = Math.Max(0, side.Points + points);
        Weigh(call, dispute, side);
    }

    private static void Weigh(Call call, DisputeRecord dispute, SideRecord side)
    {
        var reward = new RewardRecord(new DisputeRecord(call.World["disputes"].WithId(dispute.Id)!).Sides.First(known => known.Id == side.Id).Reward);
        side.Reward = reward.Times(reward.Quantity * (1 + Math.Min(2, 2 * side.Points / dispute.MostPoints)));
    }

    public static void EndWith(Call call, MissionRecord mission)
    {
        if (Find(call, mission.DisputeId) is not { } dispute || dispute.Sides.FirstOrDefault(side => side.LastMission == mission.Id) is not { } winner)
            return;

        Weigh(call, dispute, winner);
        call.Add(call.Character[Over]!.AsArray(), DisputeHistoryRecord.Of(dispute, winner));
        CountStars(call, mission);
        Growth.Captain(call, mission.CaptainXp);
        new EarningsRecord
        {
            CaptainXp = mission.CaptainXp,
            Loot = [.. dispute.Rewards.Prepend(winner.Reward).Select(reward => Grants.Give(call, reward))],
            Text = mission.Description,
        }.Tell(call);
        dispute.Remove();
    }

    /// <summary>Brings the stars of a dispute that is over up to date with those of its missions.</summary>
    public static void CountStars(Call call, MissionRecord played)
    {
        if (call.Character[Over].Objects().Select(over => new DisputeHistoryRecord(over, call)).FirstOrDefault(over => over.Missions.Contains(played.Id)) is not { } history)
            return;
        var levels = history.Missions.Select(id => Missions.Find(call, id)).OfType<MissionRecord>().SelectMany(mission => mission.Quests).SelectMany(quest => quest.Levels).ToList();
        (history.Stars, history.MostStars) = (levels.Sum(level => level.Stars), levels.Count * MasteryRecord.MostStars);
    }

    /// <summary>Adds the points of an answer or a mission to the faction that it names.</summary>
    public static void AddPoints(Call call, JsonNode? rewards, MissionRecord? mission)
    {
        if (mission is null || Find(call, mission.DisputeId) is not { } dispute)
            return;
        foreach (var reward in rewards.Objects().Select(reward => new RewardRecord(reward)).Where(reward => reward.Type == RewardType.Dispute))
        {
            if (dispute.Sides.FirstOrDefault(side => side.Name == (string?)reward.Name) is { } side)
                AddPoints(call, dispute, side, reward.Quantity);
        }
    }
}
