using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A quest that the player can play: one that is next, or one with stars that was played before. A story is told once.</summary>
/// <param name="Mission">Null for a quest that comes by itself.</param>
/// <param name="Entry">The quest as its mission lists it, with the player's stars.</param>
/// <param name="Next">The quest as the player has it while it is next, with what was said so far; null when it is played again.</param>
internal sealed record OpenQuest(JsonObject? Mission, JsonObject Entry, JsonObject? Next)
{
    public static OpenQuest Find(Call call, int id, string? type = null) =>
        TryFind(call, id) is { } quest && (type is null || quest.Entry.Text("quest_type") == type) ? quest : throw new GameError(400, "This quest can't be played now");

    public static OpenQuest? TryFind(Call call, int id)
    {
        if (call.Character["freestanding_quests"].WithId(id) is { } free)
            return new(null, free, free);
        if (call.Character["events"].Objects().Select(running => running["quest"]).OfType<JsonObject>().FirstOrDefault(quest => quest.Int("id") == id && quest.Text("status") != "Completed") is { } story)
            return new(null, story, story);
        // One that has not begun is only looked at.
        foreach (var mission in call.Character["accepted_missions"].Objects().Where(mission => mission.Text("state", "") != "Unstarted"))
        {
            var next = mission["current_quest"] is JsonObject current && current.Int("id") == id ? current : null;
            var entry = mission["quests"].WithId(id) ?? next;
            if (entry is not null && (next is not null || !entry.Is("locked") && entry["mastery_levels"].Objects().Any()))
                return new(mission, entry, next);
        }
        return null;
    }

    /// <summary>A level that the player has opened.</summary>
    public JsonObject Level(int mastery) => LevelOf(Entry, mastery) is var level && !level.Is("locked") ? level : throw new GameError(400, "This level isn't open yet");

    public static JsonObject LevelOf(JsonObject entry, int mastery) =>
        entry["mastery_levels"].Objects().ElementAtOrDefault(mastery) ?? throw new GameError(400, "There is no such level");
}
