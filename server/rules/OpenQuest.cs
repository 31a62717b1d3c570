namespace LocalServer;

/// <summary>A quest that the player can play: one that is next, or one with stars that was played before. A story is told once.</summary>
/// <param name="Mission">Null for a quest that comes by itself.</param>
/// <param name="Entry">The quest as its mission lists it, with the player's stars.</param>
/// <param name="Next">The quest as the player has it while it is next, with what was said so far; null when it is played again.</param>
internal sealed record OpenQuest(MissionRecord? Mission, QuestRecord Entry, QuestRecord? Next)
{
    public static OpenQuest Find(Call call, int id, string? type = null) =>
        TryFind(call, id) is { } quest && (type is null || quest.Entry.Type == type) ? quest : throw new GameError(400, "This quest can't be played now");

    public static OpenQuest? TryFind(Call call, int id)
    {
        if (Missions.ByThemselves(call).FirstOrDefault(quest => quest.Id == id) is { } free)
            return new(null, free, free);
        // One that has not begun is only looked at.
        foreach (var mission in call.Missions.Where(mission => mission.State != MissionState.Unstarted))
        {
            var next = mission.Next is { } current && current.Id == id ? current : null;
            var entry = mission.Quests.FirstOrDefault(quest => quest.Id == id) ?? next;
            if (entry is not null && (next is not null || !entry.IsLocked && entry.HasLevels))
                return new(mission, entry, next);
        }
        return null;
    }

    /// <summary>A level that the player has opened.</summary>
    public MasteryRecord Level(int mastery) => Entry.Level(mastery) is var level && !level.IsLocked ? level : throw new GameError(400, "This level isn't open yet");
}
