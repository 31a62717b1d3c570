using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How missions begin, go from quest to quest, and end.</summary>
internal static class Missions
{
    public const int StarsPerLevel = 3;

    // As the energy that they cost: 4, 6 and 10.
    private static readonly int[] _lessons = [2, 3, 5];

    /// <summary>A mission as the player gets it, with the first of its quests to play.</summary>
    public static JsonObject Start(World world, JsonObject archetype)
    {
        var mission = archetype.DeepClone().AsObject();
        mission["state"] = "Started";
        // Locked is what the player has yet to play.
        foreach (var quest in mission["quests"].Objects())
            quest["locked"] = true;
        mission["current_quest"] = Quest(world, mission["quests"]![0]!.AsObject());
        return mission;
    }

    public static void Start(Call call, int id)
    {
        var list = call.Character["accepted_missions"]!.AsArray();
        var known = list.WithId(id);
        if (known is null)
            call.Add(list, Start(call.World, Archetype(call, id)));
        // One that somebody has only looked at.
        else if (known.Text("state") == "Unstarted")
            foreach (var (key, value) in Start(call.World, Archetype(call, id)))
                call.Set(known, key, value?.DeepClone());
    }

    /// <summary>What a quest teaches at a level: the harder ones cost more energy, and are worth it.</summary>
    /// <param name="xp">What it teaches at the first level.</param>
    public static int Lesson(int xp, int mastery) => xp * _lessons[mastery] / _lessons[0];

    /// <summary>Says who calls for the quests that are next. Once nobody did.</summary>
    public static void NameCallers(JsonObject captain, World world)
    {
        foreach (var quest in captain["accepted_missions"].Objects().Select(mission => mission["current_quest"]).OfType<JsonObject>().Where(quest => quest["notifier_icon"] is null))
        {
            if (world["quests"].WithId(quest.Int("id"))?["notifier_icon"] is { } caller)
                quest["notifier_icon"] = caller.DeepClone();
        }
    }

    /// <summary>Tells that a quest has been won.</summary>
    public static void Tell(Call call, OpenQuest quest, int count = 1)
    {
        call.Did(quest.Entry.Text("quest_type") == "ShipBattleQuest" ? "ship_battle" : "conflict", count, quest.Entry);
        if (quest.Mission.Text("type", "") == "Cadet")
            call.Did("cadet_challenge", count, quest.Entry);
    }

    public static JsonObject Archetype(Call call, int id) =>
        call.World["missions"].WithId(id) ?? throw new GameError(400, "There is no such mission");

    /// <summary>What a mission gives when its last quest is won for the first time. Disputes reward their end in their own way.</summary>
    public static (int CaptainXp, IEnumerable<JsonObject> Loot) RewardFor(JsonObject? mission, int quest) =>
        mission is not null && mission.Int("dispute_id") == 0 && mission["current_quest"].Int("id", 0) == quest && mission["quests"]!.AsArray()[^1]!.Int("id") == quest
            ? (mission.Int("character_xp_reward"), mission["loot_rewards"].Objects())
            : (0, []);

    /// <summary>Completes a quest: the mission goes on with the next one, or is over.</summary>
    public static void Complete(Call call, JsonObject quest, JsonObject? mission)
    {
        if (mission is null)
        {
            // The story of an event stays with it.
            if (quest.Parent is JsonObject)
                call.Set(quest, "status", "Completed");
            else
                call.Remove(quest);
            return;
        }
        var quests = mission["quests"]!.AsArray();
        var played = quests.WithId(quest.Int("id"));
        if (played is not null)
            call.Set(played, "locked", false);
        var next = quests.IndexOf(played) + 1;
        if (next < quests.Count)
        {
            call.Set(mission, "current_quest", Quest(call.World, quests[next]!.AsObject()));
            return;
        }
        call.Set(mission, "current_quest", null);
        call.Set(mission, "state", "Completed");
        Disputes.EndWith(call, mission);
    }

    /// <summary>
    /// What a won conflict or battle counts for: a star of its level, which the mission's sum has too. With its last star a level is
    /// mastered, and the next one opens; <c>Opened</c> is that one, or null.
    /// </summary>
    public static (JsonObject Before, JsonObject After, int? Opened) Win(Call call, JsonObject mission, JsonObject entry, int mastery)
    {
        var levels = entry["mastery_levels"].Objects().ToList();
        var (before, after) = AddStar(call, levels[mastery]);
        if (mission["total_stars"] is not null)
            call.Set(mission, "stars_earned", Math.Min(mission.Int("total_stars"), mission["quests"].Objects().SelectMany(quest => quest["mastery_levels"].Objects()).Sum(StarsOf)));
        if (after.Int("goal_progress") < after.Int("goals") || levels.ElementAtOrDefault(mastery + 1) is not { } next || !next.Is("locked"))
            return (before, after, null);
        call.Set(next, "locked", false);
        return (before, after, mastery + 1);
    }

    /// <summary>The stars that a level of a quest shows, of three.</summary>
    public static int StarsOf(JsonObject level)
    {
        var progress = level["progress"]!.AsObject();
        return StarsPerLevel * progress.Int("goal_progress") / Math.Max(1, progress.Int("goals"));
    }

    /// <summary>Gives a level of a quest one more star, up to all that it has; returns its stars before and after.</summary>
    public static (JsonObject Before, JsonObject After) AddStar(Call call, JsonObject level)
    {
        var before = level["progress"]!.DeepClone().AsObject();
        var after = before.DeepClone().AsObject();
        after["goal_progress"] = Math.Min(before.Int("goals"), before.Int("goal_progress") + 1);
        call.Set(level, "progress", after.DeepClone());
        return (before, after);
    }

    /// <summary>What a level of a quest gives is the same for all players.</summary>
    public static JsonNode? RewardsAt(Call call, int quest, int mastery, JsonObject own) =>
        call.World["missions"].Objects().Select(mission => mission["quests"].WithId(quest)).FirstOrDefault(found => found is not null)?["mastery_levels"]?[mastery]?["rewards"] ?? own["rewards"];

    /// <summary>A quest with all that it takes to play it, from the list of its mission.</summary>
    public static JsonObject Quest(World world, JsonObject entry)
    {
        var quest = world["quests"].WithId(entry.Int("id"))!.DeepClone().AsObject();
        quest["status"] = "Unstarted";
        if (entry["mastery_levels"]!.AsArray().Count > 0)
            quest["mastery_levels"] = entry["mastery_levels"]!.DeepClone();
        return quest;
    }
}
