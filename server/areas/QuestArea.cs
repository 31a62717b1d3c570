/*
 * Moves quests of dialogue and scene from start to completion, and notes the start of ship
 * battles. Each handler first gets the quest through FindNext, which refuses one that isn't next
 * in its mission. Start sets the status and the opening screen, Choose adds one answer at a time
 * to the quest's Way until it equals one of its Ways, and CompleteAnimation ends a scene at once.
 * Both endings go through Missions.Complete.
 */
namespace LocalServer.Areas;

/// <summary>The start of quests, and their dialogues and scenes.</summary>
internal static class QuestArea
{
    private const int Story = 5, StoryXp = 10;

    public static void Map(Routes routes)
    {
        routes.Get("quest/start", Start, "id", "continuum");
        routes.Get("quest/choose", Choose, "id", "event_instance_id", "screen", "button");
        routes.Get("quest/complete_animation", CompleteAnimation, "id");
        routes.Post("quest/double_rewards", Grants.Double, "mission_id");
    }

    private static void Start(Call call)
    {
        var (quest, _) = FindNext(call);
        quest.Status = QuestStatus.Started;
        if (quest.Type == QuestType.ShipBattle)
            quest.Levels = Opponents.Levels(call, quest);
        // A dialogue begins with the screen that all its ways begin with.
        if (quest.Ways.FirstOrDefault() is { } way)
            quest.Way ??= way.Split(',')[0];
    }

    private static void Choose(Call call)
    {
        var (quest, mission) = FindNext(call);
        var paths = quest.Ways.ToList();
        if (paths.Count == 0)
            throw new DeveloperError(400, "There is nothing to choose in this quest");
        var screen = call.Text("screen");
        var before = quest.Way ?? "";
        // A Way without a comma is just the opening screen, which the client names again, so it is
        // dropped: "s0" and button 1 give "s0,r1". After that, screen "s2" and button 0 give
        // "s0,r1,s2,r0".
        var path = $"{(before.Contains(',') ? before + "," : "")}{screen},r{call.Int("button")}";
        // The comma at the end makes whole steps match, so that "r1" doesn't pass for the start of
        // "r10".
        if (!paths.Exists(p => $"{p},".StartsWith(path + ",", StringComparison.Ordinal)))
            throw new GameError(400, "This answer can't be given now");

        quest.Way = path;
        // A screen such as "s3r10r20" splits into "s3", "10" and "20". Button 1 takes the part at
        // index 2, so the points come from RewardsOf(3, 20). A screen without an "r" brings none.
        var offered = screen.Split('r');
        if (offered.Length > 1)
            Disputes.AddPoints(call, quest.RewardsOf(int.Parse(offered[0].TrimStart('s')), int.Parse(offered[call.Int("button") + 1])), mission);
        // A path that is only the beginning of a way waits for the next answer, and pays nothing
        // yet.
        if (!paths.Contains(path))
            return;
        var (missionXp, missionLoot) = Missions.RewardFor(mission, quest.Id);
        Grants.Answer(call, Growth.Share(call, Story, StoryXp) + missionXp, [], crewXp: 0, missionLoot);
        Missions.Complete(call, quest, mission);
    }

    private static void CompleteAnimation(Call call)
    {
        var (quest, mission) = FindNext(call);
        if (quest.Type != QuestType.Animation)
            throw new DeveloperError(400, "This quest is no scene");
        Missions.Complete(call, quest, mission);
    }

    /// <summary>A story goes on only while it is next.</summary>
    private static (QuestRecord Quest, MissionRecord? Mission) FindNext(Call call) =>
        OpenQuest.Find(call, call.Int("id")) is { Next: { } next, Mission: var mission } ? (next, mission) : throw new GameError(400, "This quest can't be played now");
}
