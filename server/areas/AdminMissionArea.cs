using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>How far developers are in their missions.</summary>
internal static class AdminMissionArea
{
    private const int StarsPerQuest = 3;

    public static void Map(Routes routes)
    {
        routes.Get("admin/force_mastery", ForceMastery, "symbol", "level", "stars");
        routes.Get("admin/give_mission", Give, "mission");
        routes.Get("admin/skip_mission", Skip, "mission");
        routes.Get("admin/clear_quest_progress", ClearQuest, "quest");
        routes.Get("admin/start_freestanding_quest", TellStory, "quest");
        routes.Get("admin/conflicts", call => call.Ephemeral("conflicts", new JsonArray([.. FindConflicts(call.World).Select(found =>
            new JsonObject { ["symbol"] = found.Quest.Text("symbol"), ["name"] = call.Translate(found.Quest.Text("name")) })])));
        routes.Get("admin/start_conflict", StartConflict, "conflict");
    }

    /// <summary>Plays a mission to its end, or up to one of its quests: each before it gets one star, if it has none.</summary>
    public static void Play(Call call, JsonObject mission, int upTo = 0)
    {
        while (mission["current_quest"] is JsonObject quest && quest.Int("id") != upTo)
        {
            if (mission["quests"].WithId(quest.Int("id")) is { } entry && entry["mastery_levels"].Objects().FirstOrDefault() is { } level && Missions.StarsOf(level) == 0)
                Missions.Win(call, mission, entry, mastery: 0);
            Missions.Complete(call, quest, mission);
        }
    }

    /// <summary>Opens a mission's quests up to a level, the last with some stars and those before with all. Also for the missions of a dispute.</summary>
    private static void ForceMastery(Call call)
    {
        var (symbol, level, stars) = (call.Text("symbol"), call.Int("level"), Math.Clamp(call.Int("stars"), 0, StarsPerQuest));
        var dispute = call.Character["disputes"].Objects().FirstOrDefault(d => d.Text("symbol") == symbol)?.Int("id");
        var missions = call.Character["accepted_missions"].Objects()
            .Where(mission => mission.Text("symbol", "") == symbol || dispute is not null && mission.Int("dispute_id", 0) == dispute).ToList();
        if (missions.Count == 0)
            throw new DeveloperError(400, "You don't have this mission");

        foreach (var mission in missions)
        {
            var earned = 0;
            foreach (var levels in mission["quests"].Objects().Select(quest => quest["mastery_levels"].Objects().ToList()))
            {
                for (var i = 0; i < levels.Count; i++)
                    earned += Reach(call, levels[i], isOpen: i <= level, i < level ? StarsPerQuest : i == level ? stars : 0);
            }
            call.Set(mission, "stars_earned", Math.Min(earned, mission.Int("total_stars", earned)));
        }
    }

    private static int Reach(Call call, JsonObject level, bool isOpen, int stars)
    {
        var goals = level["progress"]!.Int("goals");
        call.Set(level, "locked", !isOpen);
        call.Set(level, "progress", new JsonObject { ["goal_progress"] = (goals * stars + StarsPerQuest - 1) / StarsPerQuest, ["goals"] = goals });
        return stars;
    }

    /// <summary>Those of events, disputes and the continuum come with these.</summary>
    private static void Give(Call call)
    {
        var archetype = call.World.Find("missions", call.Text("mission"));
        if (archetype?.Text("type") is not ("Standard" or "Cadet") || archetype.Int("dispute_id") != 0)
            throw new DeveloperError(400, "There is no such mission to give");
        if (call.Character["accepted_missions"].WithId(archetype.Int("id")) is { } known && known.Text("state") != "Unstarted")
            throw new DeveloperError(400, "You have this mission already");
        Missions.Start(call, archetype.Int("id"));
    }

    private static void Skip(Call call)
    {
        var (symbol, started) = (call.Text("mission"), call.Character["accepted_missions"].Objects().Where(mission => mission.Text("state", "") == "Started").ToList());
        var skipped = symbol.Length > 0
            ? started.FindAll(mission => mission.Text("symbol", "") == symbol)
            : started.FindAll(mission => mission.Text("type", "") == "Standard" && mission.Int("dispute_id", 0) == 0);
        if (symbol.Length > 0 && skipped.Count == 0)
            throw new DeveloperError(400, "You aren't on this mission");
        foreach (var mission in skipped)
            Play(call, mission);
    }

    /// <summary>The quest can still be played again: it keeps one star.</summary>
    private static void ClearQuest(Call call)
    {
        var (mission, quest) = call.Character["accepted_missions"].Objects()
            .SelectMany(mission => mission["quests"].Objects(), (mission, quest) => (mission, quest))
            .FirstOrDefault(found => found.quest.Text("symbol", "") == call.Text("quest"));
        if (quest is null || quest.Is("locked") || !quest["mastery_levels"].Objects().Any())
            throw new DeveloperError(400, "You have no such quest to play again");
        foreach (var (i, level) in quest["mastery_levels"].Objects().Index())
            Reach(call, level, isOpen: i == 0, i == 0 ? 1 : 0);
        if (mission["total_stars"] is not null)
            call.Set(mission, "stars_earned", mission["quests"].Objects().SelectMany(other => other["mastery_levels"].Objects()).Sum(Missions.StarsOf));
    }

    /// <summary>Tells a story where the ship is, without the mission that it belongs to.</summary>
    private static void TellStory(Call call)
    {
        var story = call.World.Find("quests", call.Text("quest"));
        if (story?.Text("quest_type") != "NarrativeQuest")
            throw new DeveloperError(400, "There is no such story. Conflicts begin with CONFLICT");
        var told = call.Character["freestanding_quests"]!.AsArray();
        if (told.WithId(story.Int("id")) is not null)
            throw new DeveloperError(400, "This story waits already");
        var quest = story.DeepClone().AsObject();
        (quest["status"], quest["place"]) = ("Unstarted", call.Character["location"]!["place"]!.DeepClone());
        call.Add(told, quest);
    }

    /// <summary>Brings the captain to a conflict by the way that leads there in play: the mission, and its quests before.</summary>
    private static void StartConflict(Call call)
    {
        var (archetype, quest) = FindConflicts(call.World).FirstOrDefault(found => found.Quest.Text("symbol") == call.Text("conflict"));
        if (quest is null)
            throw new GameError(400, "There is no such conflict");
        if (call.World["disputes"].WithId(archetype.Int("dispute_id")) is { } dispute)
        {
            Disputes.Open(call, dispute.Text("symbol"));
            if (call.Character["disputes"].WithId(dispute.Int("id")) is { } opened)
                call.Set(opened, "started", true);
        }
        if (call.Character[Conflicts.Run] is JsonObject run && run.Int("id") != quest.Int("id"))
            Conflicts.End(call, run);
        Missions.Start(call, archetype.Int("id"));
        if (OpenQuest.TryFind(call, quest.Int("id")) is null)
            Play(call, call.Character["accepted_missions"].WithId(archetype.Int("id"))!, upTo: quest.Int("id"));
        call.Ephemeral("quest", ConflictArea.Describe(call, quest.Int("id"), mastery: 0));
    }

    private static IEnumerable<(JsonObject Mission, JsonObject Quest)> FindConflicts(World world) =>
        world["missions"].Objects().Where(mission => mission.Text("type") == "Standard")
            .SelectMany(mission => mission["quests"].Objects().Where(quest => quest.Text("quest_type") == "ConflictQuest"), (mission, quest) => (mission, quest));
}
