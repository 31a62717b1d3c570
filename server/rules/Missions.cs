using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How missions begin, go from quest to quest, and end.</summary>
internal static class Missions
{
    private const string List = MissionRecord.List, Free = "freestanding_quests", Told = "told";

    // In hundredths of a captain's level, but a star is worth some experience at least.
    private const int NewStar = 2, CadetDay = 2, StarXp = 12;

    // From this level on few new stars are left, so what is mastered brings the captain on, too.
    private const int Far = 40, Mastered = 1;

    // As the energy that they cost: 4, 6 and 10.
    private static readonly int[] _lessons = [2, 3, 5];

    /// <summary>A mission as the player gets it, with the first of its quests to play.</summary>
    public static JsonObject Start(World world, JsonObject archetype)
    {
        var mission = new MissionRecord(archetype.DeepClone().AsObject()) { IsUntold = true, State = MissionState.Started };
        // Whom a battle is against is told when it is looked at, as the captain would meet them then.
        foreach (var level in mission.Quests.SelectMany(quest => quest.Levels))
            level.ForgetOpponent();
        mission.Next = Quest(world, mission.Quests.First());
        foreach (var quest in mission.Quests)
            quest.IsLocked = true;
        return mission;
    }

    public static void Start(Call call, int id)
    {
        if (Find(call, id) is null)
            call.Add(call.Character[List]!.AsArray(), Start(call.World, Archetype(call.World, id)));
    }

    /// <summary>Tells the player of a mission. One that he isn't on stays nobody's.</summary>
    public static void Look(Call call, JsonObject archetype)
    {
        if (Find(call, archetype.Int("id")) is { } known)
        {
            foreach (var (key, value) in archetype)
                call.Show(known, key, known.Json[key] ?? value);
            return;
        }
        var seen = new MissionRecord(archetype.DeepClone().AsObject()) { IsUntold = true, State = MissionState.Unstarted };
        foreach (var quest in seen.Quests)
            quest.IsLocked = true;
        call.Show(call.Character[List]!.AsArray(), seen);
    }

    /// <summary>A mission that the player has; null when there is none.</summary>
    public static MissionRecord? Find(Call call, int id) => call.Character[List].WithId(id) is { } mission ? new(mission, call) : null;

    /// <summary>Quests of no mission: those that play where the ship is, and the stories of events.</summary>
    public static IEnumerable<QuestRecord> ByThemselves(Call call) => call.Character[Free].Objects().Select(quest => new QuestRecord(quest, call))
        .Concat(call.Events.Select(running => running.Story).OfType<QuestRecord>().Where(story => story.Status != QuestStatus.Completed));

    /// <summary>Brings a story or a scene that plays at a place, without a mission; false when it waits there already.</summary>
    public static bool Tell(Call call, JsonObject archetype, string place)
    {
        var told = call.Character[Free]!.AsArray();
        if (told.WithId(archetype.Int("id")) is not null)
            return false;
        call.Add(told, new QuestRecord(archetype.DeepClone().AsObject()) { Status = QuestStatus.Unstarted, Place = place });
        return true;
    }

    /// <summary>Brings a story or a scene to the place where it plays, the first time.</summary>
    public static void TellOnce(Call call, JsonObject archetype)
    {
        var symbol = new QuestRecord(archetype).Symbol;
        if (call.Player.Hidden[Told]?[symbol] is not null)
            return;
        Tell(call, archetype, new QuestRecord(archetype).Place!);
        call.Remember(Told, symbol, true);
    }

    /// <summary>What a quest teaches at a level: the harder ones cost more energy, and are worth it.</summary>
    /// <param name="xp">What it teaches at the first level.</param>
    public static int Lesson(int xp, int mastery) => xp * _lessons[mastery] / _lessons[0];

    /// <summary>What a quest without a star left teaches: for whoever has come far a share of the next level, as all else.</summary>
    /// <param name="xp">What it teaches before that.</param>
    public static int Repetition(Call call, int xp, int mastery) =>
        call.Player.Level < Far ? xp : Math.Max(xp, Lesson(Growth.Share(call, Mastered, 0), mastery));

    /// <summary>What a victory teaches the captain. To be asked before its star is counted: one that is new teaches much, and so do the cadets, who have something else each day.</summary>
    /// <param name="xp">What it teaches at the first level, and half as much when there is no star left.</param>
    public static int Experience(Call call, MissionRecord mission, MasteryRecord level, int xp, int mastery) =>
        (level.IsMastered ? Repetition(call, Lesson(xp, mastery) / 2, mastery) : Lesson(xp, mastery) + Growth.Share(call, NewStar, StarXp)) + (mission.Type == MissionType.Cadet ? Growth.Share(call, CadetDay, 0) : 0);

    /// <summary>Says who calls for the quests that are next.</summary>
    public static void NameCallers(JsonObject captain, World world)
    {
        foreach (var quest in captain[List].Objects().Select(mission => new MissionRecord(mission).Next).OfType<QuestRecord>())
            QuestRecord.NameCaller(quest, world);
    }

    /// <summary>Tells that a quest has been won. Whoever counts missions counts ship battles, too: the game calls both so.</summary>
    public static void Tell(Call call, OpenQuest quest, int count = 1)
    {
        call.Did("conflict", count, quest.Entry);
        if (quest.Entry.Type == QuestType.ShipBattle)
            call.Did("ship_battle", count, quest.Entry);
        if (quest.Mission?.Type == MissionType.Cadet)
            call.Did("cadet_challenge", count, quest.Entry);
        if (quest.Mission?.Type == MissionType.Continuum)
            call.Did("continuum_conflict", count, quest.Entry);
    }

    public static JsonObject Archetype(World world, int id) => world["missions"].WithId(id) ?? throw new GameError(400, "There is no such mission");

    /// <summary>What a mission gives when its last quest is won for the first time. Disputes reward their end in their own way.</summary>
    public static (int CaptainXp, IEnumerable<JsonObject> Loot) RewardFor(MissionRecord? mission, int quest) =>
        mission is not null && mission.DisputeId == 0 && mission.Next?.Id == quest && mission.Quests.Last().Id == quest
            ? (mission.CaptainXp, mission.Loot)
            : (0, []);

    /// <summary>Completes a quest: the mission goes on with the next one, or is over.</summary>
    public static void Complete(Call call, QuestRecord quest, MissionRecord? mission)
    {
        if (mission is null)
        {
            // The story of an event stays with it.
            if (quest.Json.Parent is JsonObject)
                quest.Status = QuestStatus.Completed;
            else
                quest.Remove();
            return;
        }
        var quests = mission.Quests.ToList();
        var played = quests.FindIndex(entry => entry.Id == quest.Id);
        if (played >= 0)
            quests[played].IsLocked = false;
        if (played + 1 < quests.Count)
        {
            mission.Next = Quest(call.World, quests[played + 1]);
            return;
        }
        mission.Next = null;
        mission.State = MissionState.Completed;
        Disputes.EndWith(call, mission);
        Openings.Follow(call, mission);
    }

    /// <summary>
    /// What a won conflict or battle counts for: a star of its level, which the mission's sum has too. With its last star a level is
    /// mastered, and the next one opens; <c>Opened</c> is that one, or null.
    /// </summary>
    public static (JsonObject Before, JsonObject After, int? Opened) Win(Call call, MissionRecord mission, QuestRecord entry, int mastery)
    {
        var level = entry.Level(mastery);
        var before = level.Progress.DeepClone().AsObject();
        level.Wins = Math.Min(level.Goals, level.Wins + 1);
        CountStars(call, mission);
        var after = level.Progress.DeepClone().AsObject();
        if (level.Wins < level.Goals || entry.Levels.ElementAtOrDefault(mastery + 1) is not { IsLocked: true } next)
            return (before, after, null);
        next.IsLocked = false;
        return (before, after, mastery + 1);
    }

    /// <summary>Brings the sum of a mission's stars up to date, and that of the dispute which it belonged to.</summary>
    public static void CountStars(Call call, MissionRecord mission)
    {
        if (mission.MostStars is { } most)
            mission.Stars = Math.Min(most, mission.Quests.SelectMany(quest => quest.Levels).Sum(level => level.Stars));
        Disputes.CountStars(call, mission);
    }

    /// <summary>What a level of a quest gives is the same for all players.</summary>
    public static JsonNode? RewardsAt(World world, int quest, int mastery, MasteryRecord own) =>
        QuestRecord.Listed(world, quest)?.Levels.ElementAtOrDefault(mastery)?.Rewards ?? own.Rewards;

    /// <summary>A quest with all that it takes to play it, from the list of its mission.</summary>
    public static QuestRecord Quest(World world, QuestRecord entry)
    {
        var quest = QuestRecord.Find(world, entry.Id).Copy();
        if (entry.HasLevels)
            quest.Levels = entry.Levels.Select(level => level.Copy());
        quest.Status = QuestStatus.Unstarted;
        return quest;
    }
}
