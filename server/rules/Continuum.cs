using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The missions for those who can get no better. One runs at a time, and another follows it; each of its levels has a reward for
/// whoever wins all conflicts there.
/// </summary>
internal static class Continuum
{
    private const string Feature = "gf_continuum";

    public static bool IsEnabled(Call call) => call.Account["environment"].Is("continuum_mission_enabled");

    public static int MissionId(Call call) => ContinuumRecord.Of(call).MissionId;

    /// <summary>Begins the next mission when the present one is over, or when there is none.</summary>
    public static void GoOn(Call call)
    {
        if (!IsEnabled(call) || ContinuumRecord.Of(call).End > call.Now)
            return;
        var (missions, before) = (Data(call.World)["missions"].Objects().ToList(), MissionId(call));
        var next = missions[(missions.FindIndex(mission => mission.Int("id") == before) + 1) % missions.Count];
        Leave(call, before);
        ContinuumRecord.Of(call).Become(Make(call.World, next, call.Now));
        ContinuumProgressRecord.Set(call, new(next.Int("id")));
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
    public static int CaptainXp(Call call, MissionRecord mission) => IsOne(mission) ? Data(call.World).Int("captain_xp") : 0;

    /// <summary>What a won conflict of the mission brings on top: points for the team, and the reward of the level once all of it is won.</summary>
    public static void Reward(Call call, MissionRecord mission, int mastery, IReadOnlyList<CrewRecord> team, EarningsRecord rewards)
    {
        if (!IsOne(mission))
            return;
        var points = Data(call.World).Int("points");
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
        var sample = Data(world)["veteran"]!;
        var current = Data(world)["missions"].WithId(sample.Int("mission"))!;
        ContinuumRecord.Untold(player).Become(Make(world, current, now));
        var progress = new ContinuumProgressRecord(current.Int("id"));
        ContinuumProgressRecord.Put(player, progress);
        Containers.FillVeteran(player.Character, world, now);

        var mission = Missions.Start(world, world["missions"].WithId(current.Int("id"))!);
        foreach (var quest in mission["quests"].Objects().SkipLast(1))
        {
            quest["locked"] = false;
            quest["mastery_levels"]![0]!["progress"]!["goal_progress"] = 1;
            quest["mastery_levels"]![0]!["jackpots"]![0]!["claimed"] = true;
        }
        mission["stars_earned"] = mission["quests"].Objects().Count() - 1;
        mission["current_quest"] = Missions.Quest(world, new MissionRecord(mission).Quests.Last()).Json;
        progress.NextQuest = new MissionRecord(mission).Next!.Id;
        player.Character["accepted_missions"]!.AsArray().Add(mission);
    }

    private static bool IsOne(MissionRecord mission) => mission.Type == MissionType.Continuum;

    /// <summary>Whoever is on the way comes home, and the mission is gone.</summary>
    private static void Leave(Call call, int mission)
    {
        if (ConflictRecord.Of(call) is { IsContinuum: true } run)
            Conflicts.End(call, run);
        Missions.Find(call, mission)?.Remove();
    }

    private static ContinuumRecord Make(World world, JsonObject mission, DateTimeOffset now)
    {
        var (data, archetype) = (Data(world), world["missions"].WithId(mission.Int("id"))!);
        var rewards = mission["chain_rewards"]!.AsObject().Select(level => KeyValuePair.Create(level.Key, new RewardRecord(RewardType.Box)
        {
            Name = archetype.Text("episode_title"),
            Contents = [Offers.Of(world, (string)level.Value!, 1)],
        }.Json));
        return new(archetype, mission.Text("portrait"), data, rewards, now.AddDays(data.Int("days")));
    }

    private static JsonObject Data(World world) => world["continuum"].AsObject();
}
