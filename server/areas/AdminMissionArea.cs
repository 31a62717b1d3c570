/*
 * Moves missions forward or back for developers: gives and skips them, sets the stars of their
 * levels, tells single stories and leads to conflicts. Play is the common path, also for the
 * dispute and event areas: it wins and completes one quest after another until the mission has no
 * next one or the wanted one is reached. Routes that set levels do it through Reach and then have
 * Missions.CountStars count the mission again.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>How far developers are in their missions.</summary>
internal static class AdminMissionArea
{
    public static void Map(Routes routes)
    {
        routes.Get("admin/force_mastery", ForceMastery, "symbol", "level", "stars");
        routes.Get("admin/give_mission", Give, "mission");
        routes.Get("admin/skip_mission", Skip, "mission");
        routes.Get("admin/clear_quest_progress", ClearQuest, "quest");
        routes.Get("admin/start_freestanding_quest", TellStory, "quest");
        routes.Get("admin/conflicts", call => call.Ephemeral("conflicts", new JsonArray([.. FindConflicts(call.World).Select(found =>
            new JsonObject { ["symbol"] = found.Quest.Symbol, ["name"] = call.Translate(found.Quest.Name) })])));
        routes.Get("admin/start_conflict", StartConflict, "conflict");
    }

    /// <summary>Plays a mission to its end, or up to one of its quests: each before it gets one star, if it has none.</summary>
    public static void Play(Call call, MissionRecord mission, int upTo = 0)
    {
        // Next is read anew each round, so the loop depends on Complete moving it on. If 11, 12
        // and 13 follow each other, an upTo of 13 plays 11 and 12 and leaves 13 waiting. An id
        // that doesn't come up lets the mission run to its end.
        while (mission.Next is { } quest && quest.Id != upTo)
        {
            // The stars are read from the mission's own entry for the quest. A quest that already
            // has a star on its first level isn't won again, and one without levels is just
            // completed.
            if (mission.Quests.FirstOrDefault(entry => entry.Id == quest.Id) is { HasLevels: true } entry && entry.Level(0).Stars == 0)
                Missions.Win(call, mission, entry, mastery: 0);
            Missions.Complete(call, quest, mission);
        }
    }

    /// <summary>Opens a mission's quests up to a level, the last with some stars and those before with all. Also for the missions of a dispute.</summary>
    private static void ForceMastery(Call call)
    {
        var (symbol, level, stars) = (call.Text("symbol"), call.Int("level"), Math.Clamp(call.Int("stars"), 0, MasteryRecord.MostStars));
        // This is null if the symbol names no dispute of the player. No mission matches null
        // below, as those outside disputes have 0, so then the mission's own symbol decides.
        var dispute = call.Disputes.FirstOrDefault(dispute => dispute.Symbol == symbol)?.Id;
        var missions = call.Missions.Where(mission => mission.Symbol == symbol || mission.DisputeId == dispute).ToList();
        if (missions.Count == 0)
            throw new DeveloperError(400, "You don't have this mission");

        foreach (var mission in missions)
        {
            // Levels are numbered from 0 within each quest. With level 1 and 2 stars, level 0 is
            // open with all stars, level 1 is open with two, and those above are locked with none.
            // A level of -1 locks them all.
            foreach (var (i, reached) in mission.Quests.SelectMany(quest => quest.Levels.Index()))
                Reach(reached, isOpen: i <= level, i < level ? MasteryRecord.MostStars : i == level ? stars : 0);
            Missions.CountStars(call, mission);
        }
    }

    /// <summary>
    /// Stars are stored as wins, so this takes the share of the goals that the stars stand for,
    /// rounded up. If MostStars were 3 and a level had 4 goals, one star would need (4 + 2) / 3 = 2
    /// wins, and no star (0 + 2) / 3 = 0.
    /// </summary>
    private static void Reach(MasteryRecord level, bool isOpen, int stars) =>
        (level.IsLocked, level.Wins) = (!isOpen, (level.Goals * stars + MasteryRecord.MostStars - 1) / MasteryRecord.MostStars);

    /// <summary>Those of events, disputes and the continuum come with these.</summary>
    private static void Give(Call call)
    {
        var archetype = call.World.Find("missions", call.Text("mission")) is { } found ? new MissionRecord(found) : null;
        // The pattern fails for null too, so an unknown symbol gets the same answer as a mission
        // of the wrong kind.
        if (archetype is not { Type: MissionType.Standard or MissionType.Cadet, DisputeId: 0 })
            throw new DeveloperError(400, "There is no such mission to give");
        if (Missions.Find(call, archetype.Id) is not null)
            throw new DeveloperError(400, "You have this mission already");
        Missions.Start(call, archetype.Id);
    }

    private static void Skip(Call call)
    {
        var (symbol, started) = (call.Text("mission"), call.Missions.Where(mission => mission.State == MissionState.Started).ToList());
        // A symbol can name a started mission of any kind, but without one just standard missions
        // outside disputes are played. Finding none is an error only if a symbol was given.
        var skipped = symbol.Length > 0
            ? started.FindAll(mission => mission.Symbol == symbol)
            : started.FindAll(mission => mission is { Type: MissionType.Standard, DisputeId: 0 });
        if (symbol.Length > 0 && skipped.Count == 0)
            throw new DeveloperError(400, "You aren't on this mission");
        foreach (var mission in skipped)
            Play(call, mission);
    }

    /// <summary>The quest can still be played again: it keeps one star.</summary>
    private static void ClearQuest(Call call)
    {
        var (mission, quest) = call.Missions.SelectMany(mission => mission.Quests, (mission, quest) => (mission, quest)).FirstOrDefault(found => found.quest.Symbol == call.Text("quest"));
        // If no symbol matches, the quest is null, which fails here in the same way as a locked
        // quest or one without levels.
        if (quest is not { IsLocked: false, HasLevels: true })
            throw new DeveloperError(400, "You have no such quest to play again");
        // A quest with three levels ends with the first open at one star and the other two locked
        // without wins.
        foreach (var (i, level) in quest.Levels.Index())
            Reach(level, isOpen: i == 0, i == 0 ? 1 : 0);
        Missions.CountStars(call, mission);
    }

    /// <summary>Tells a story where the ship is, without the mission that it belongs to.</summary>
    private static void TellStory(Call call)
    {
        var story = call.World.Find("quests", call.Text("quest"));
        if (story is null || new QuestRecord(story).Type != QuestType.Narrative)
            throw new DeveloperError(400, "There is no such story. Conflicts begin with CONFLICT");
        if (!Missions.Tell(call, story, call.Player.Position.Place))
            throw new DeveloperError(400, "This story waits already");
    }

    /// <summary>Brings the captain to a conflict by the way that leads there in play: the mission, and its quests before.</summary>
    private static void StartConflict(Call call)
    {
        var (archetype, quest) = FindConflicts(call.World).FirstOrDefault(found => found.Quest.Symbol == call.Text("conflict"));
        if (quest is null)
            throw new GameError(400, "There is no such conflict");
        // The conflict may belong to a dispute, which then has to be open and started before the
        // mission is. If the id finds no dispute, this step falls away.
        if (call.World["disputes"].WithId(archetype.DisputeId) is { } dispute)
        {
            Disputes.Open(call, new DisputeRecord(dispute).Symbol);
            if (Disputes.Find(call, archetype.DisputeId) is { } opened)
                opened.IsStarted = true;
        }
        // Another conflict that is under way is ended first. A run in the wanted one is left
        // alone, so asking for it twice doesn't end it.
        if (ConflictRecord.Of(call) is { } run && run.Id != quest.Id)
            Conflicts.End(call, run);
        Missions.Start(call, archetype.Id);
        // If the quest is open already, nothing is played. Otherwise the quests before it are
        // played until it is the next, and Start above is what gives the player the mission that
        // is looked up here.
        if (OpenQuest.TryFind(call, quest.Id) is null)
            Play(call, Missions.Find(call, archetype.Id)!, upTo: quest.Id);
        call.Ephemeral("quest", ConflictArea.Describe(call, quest.Id, mastery: 0));
    }

    /// <summary>
    /// Gives each conflict together with its mission, as StartConflict needs the mission to reach
    /// the quest. The search is lazy, so it stops at the first match there.
    /// </summary>
    private static IEnumerable<(MissionRecord Mission, QuestRecord Quest)> FindConflicts(World world) =>
        MissionRecord.All(world).Where(mission => mission.Type == MissionType.Standard)
            .SelectMany(mission => mission.Quests.Where(quest => quest.Type == QuestType.Conflict), (mission, quest) => (mission, quest));
}
