using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>How far developers are in their missions.</summary>
internal static class AdminMissionArea
{
    private const int StarsPerQuest = 3;

    public static void Map(Routes routes) => routes.Get("admin/force_mastery", ForceMastery, "symbol", "level", "stars");

    /// <summary>Opens a mission's quests up to a level, the last with some stars and those before with all. Also for the missions of a dispute.</summary>
    private static void ForceMastery(Call call)
    {
        var (symbol, level, stars) = (call.Text("symbol"), call.Int("level"), Math.Clamp(call.Int("stars"), 0, StarsPerQuest));
        var dispute = call.Character["disputes"].Objects().FirstOrDefault(d => d.Text("symbol") == symbol)?.Int("id");
        var missions = call.Character["accepted_missions"].Objects()
            .Where(mission => mission.Text("symbol", "") == symbol || dispute is not null && mission.Int("dispute_id", 0) == dispute).ToList();
        if (missions.Count == 0)
            throw new GameError(400, "You don't have this mission");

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
}
