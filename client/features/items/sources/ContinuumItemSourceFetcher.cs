/*
 * Asks the server about each quest of the continuum and builds a static index from an item's
 * archetype id to the quests and mastery levels that reward it. FetchCache starts one Fetch per
 * quest and waits for them all; Fetch enters rewards through Add, and GetRelikitSource reads
 * whatever has come in so far. The counter _asked ties a reply to the call that wanted it.
 */
using Conflict;
using Continuum;
using Core.GameServer.Net;

namespace Game.CrewQuarters;

/// <summary>A quest of the continuum that rewards an item, and the level at which it does.</summary>
public sealed record ContinuumQuestItemSource(ConflictQuest Quest, Quest.MasteryLevel MasteryLevel);

/// <summary>Knows which quests of the continuum reward which items, as they were when somebody last asked.</summary>
public static class ContinuumItemSourceFetcher
{
    private static readonly Dictionary<int, List<ContinuumQuestItemSource>> Cache = [];
    private static int _asked;

    public static bool IsPopulating { get; private set; }

    public static List<ContinuumQuestItemSource> GetRelikitSource(int archetypeId) => Cache.GetValueOrDefault(archetypeId) ?? [];

    public static async Task FetchCache()
    {
        var asked = ++_asked;
        IsPopulating = true;
        Cache.Clear();
        await Task.WhenAll(ContinuumInfo.Get().QuestIds.Select(id => Fetch(id, asked)));
        // If a second call began while this one waited, asked is 1 and _asked is 2, so the flag
        // stays up for the second.
        if (asked == _asked) IsPopulating = false;
    }

    [ForgetsPlayer]
    internal static void Reset()
    {
        // Makes replies still on their way fail the check in Fetch, so they can't refill the
        // emptied cache.
        _asked++;
        IsPopulating = false;
        Cache.Clear();
    }

    private static async Task Fetch(int questId, int asked)
    {
        var reply = await MissionMessages.ConflictInfo(questId, isContinuum: true, Quest.MasteryLevel.Standard).SendAsync(lockUI: false);
        // What was asked for before would stand twice.
        if (reply.IsError || asked != _asked) return;
        ConflictQuest quest = new() { IsEphemeral = true, traits_used = [] };
        reply.DeserializeInto(quest);
        foreach (var (level, mastery) in (quest.masteryLevels ?? []).Index())
        {
            foreach (var reward in mastery.AllRewards)
            {
                if (reward.type == Reward.Type.item) Add(reward.id, new(quest, (Quest.MasteryLevel)level));
                else if (reward.type == Reward.Type.loot)
                    foreach (var inside in reward.potentialRewards ?? []) Add(inside.id, new(quest, (Quest.MasteryLevel)level));
            }
        }
    }

    private static void Add(int archetypeId, ContinuumQuestItemSource source)
    {
        if (!Cache.TryGetValue(archetypeId, out var sources)) Cache[archetypeId] = sources = [];
        // Records compare by value, so an item that one level gives both directly and inside loot
        // is entered once.
        if (!sources.Contains(source)) sources.Add(source);
    }
}
