using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The missions for those who can get no better. One runs at a time, and another follows it; each of its levels has a reward for
/// whoever wins all conflicts there.
/// </summary>
internal static class Continuum
{
    private const string Feature = "gf_continuum";

    public static bool IsEnabled(Call call) => call.Player.Settings.Is("continuum_mission_enabled");

    public static int MissionId(Call call) => ContinuumRecord.Of(call).MissionId;

    /// <summary>Begins the next mission when the present one is over, or when there is none.</summary>
    public static void GoOn(Call call)
    {
        if (!IsEnabled(call) || ContinuumRecord.Of(call).End > call.Now)
            return;
        var (plan, before) = (new ContinuumPlan(call.World), MissionId(call));
        var next = plan.Missions[(plan.Missions.FindIndex(mission => mission.Id == before) + 1) % plan.Missions.Count];
        Leave(call, before);
        ContinuumRecord.Of(call).Become(Make(call.World, next, call.Now));
        ContinuumProgressRecord.Set(call, new(next.Id));
        if (before != 0)
            call.PushNews(call.Player, "CONTINUUM_MISSION.COMPLETED");
    }

    public static void Enter(Call call)
    {
        GoOn(call);
        if (!IsEnabled(call) || !Openings.IsOpen(call, Feature))
            throw new GameError(400, "The continuum isn't open to you yet");
        Missions.Start(call, MissionId(call));
        FollowMission(call, Missions.Find(call, MissionId(call))!);
    }

    /// <summary>Refuses a team that can't go; what opened the way is used up. For other missions nothing happens.</summary>
    public static void Begin(Call call, MissionRecord mission, IEnumerable<CrewRecord> team)
    {
        if (!IsOne(mission))
            return;
        if (!team.All(Immortals.IsImmortal))
            throw new GameError(400, "Only those who can get no better find the way there");
        Containers.UseOpened(call);
    }

    /// <summary>What the captain learns from a won conflict of the mission.</summary>
    public static int CaptainXp(Call call, MissionRecord mission) => IsOne(mission) ? new ContinuumPlan(call.World).CaptainXp : 0;

    /// <summary>What a won conflict of the mission brings on top: points for the team, and the reward of the level once all of it is won.</summary>
    public static void Reward(Call call, MissionRecord mission, int mastery, IReadOnlyList<CrewRecord> team, EarningsRecord rewards)
    {
        if (!IsOne(mission))
            return;
        var points = new ContinuumPlan(call.World).Points;
        foreach (var member in team)
            AddPoints(member, points);
        rewards.Zentrits = team.Select(member => (member.Id, points));
        foreach (var reward in Complete(call, mission, mastery))
            rewards.Add(reward);
    }

    /// <summary>Gives the reward of a level, once, when all its conflicts are won.</summary>
    public static IEnumerable<JsonObject> Complete(Call call, MissionRecord mission, int mastery)
    {
        var progress = ContinuumProgressRecord.Of(call);
        if (progress.Claimed.Contains(mastery + 1) || !mission.Quests.All(quest => quest.Level(mastery).Wins > 0))
            return [];
        progress.Claimed = [.. progress.Claimed.Append(mastery + 1).Order()];
        return [.. ContinuumRecord.Of(call).RewardsOf(Conflicts.MasteryLevels[mastery].ToLowerInvariant()).Select(reward => Grants.Give(call, reward))];
    }

    /// <summary>Tells which conflict is next; 0 when all have been won.</summary>
    public static void FollowMission(Call call, MissionRecord mission)
    {
        if (IsOne(mission))
            ContinuumProgressRecord.Of(call).NextQuest = mission.Next?.Id ?? 0;
    }

    public static void CountReset(Call call) => ContinuumProgressRecord.Of(call).Resets++;

    public static void AddPoints(CrewRecord member, int points) => member.Zentrits = (int)Math.Clamp((long)member.Zentrits + points, 0, int.MaxValue);

    /// <summary>A player in the middle of the game has won two of the three conflicts.</summary>
    public static void FillVeteran(PlayerState player, World world, DateTimeOffset now)
    {
        var current = new ContinuumPlan(world).OfVeterans;
        ContinuumRecord.Untold(player).Become(Make(world, current, now));
        var progress = new ContinuumProgressRecord(current.Id);
        ContinuumProgressRecord.Put(player, progress);
        Containers.FillVeteran(player.Character, world, now);

        var mission = new MissionRecord(Missions.Start(world, world["missions"].WithId(current.Id)!)) { IsUntold = true };
        foreach (var quest in mission.Quests.SkipLast(1))
        {
            var level = quest.Level(0);
            (quest.IsLocked, level.Wins, level.Jackpots.First().IsClaimed) = (false, 1, true);
        }
        mission.Stars = mission.Quests.Count() - 1;
        mission.Next = Missions.Quest(world, mission.Quests.Last());
        progress.NextQuest = mission.Next.Id;
        player.Character[MissionRecord.List]!.AsArray().Add(mission.Json);
    }

    private static bool IsOne(MissionRecord mission) => mission.Type == MissionType.Continuum;

    /// <summary>Whoever is on the way comes home, and the mission is gone.</summary>
    private static void Leave(Call call, int mission)
    {
        if (ConflictRecord.Of(call) is { IsContinuum: true } run)
            Conflicts.End(call, run);
        Missions.Find(call, mission)?.Remove();
    }

    private static ContinuumRecord Make(World world, ContinuumMissionPlan mission, DateTimeOffset now)
    {
        var (plan, archetype) = (new ContinuumPlan(world), new MissionRecord(world["missions"].WithId(mission.Id)!));
        var rewards = mission.Rewards.Select(level => KeyValuePair.Create(level.Key, new RewardRecord(RewardType.Box)
        {
            Name = archetype.Title,
            Contents = [Offers.Of(world, level.Value, 1)],
        }.Json));
        return new(archetype, mission.Portrait, plan, rewards, now.AddDays(plan.Days));
    }
}
