using static ItemSource;

namespace Game.Archetype;

/// <summary>Where the player can get an item.</summary>
public static class IGettableItemArchetypeExtensions
{
    private const int AllCompleted = 100;

    /// <summary>Loads the sources only once, since screens hold them.</summary>
    public static void SerializeItemSources(IStreamSerializer s, ref List<ItemSource>? sources)
    {
        if (sources is null) s.SerializePolymorphicList("item_sources", ref sources, Factory);
    }

    /// <summary>The sources that are still worth something, the most rewarding first, with their missions.</summary>
    public static async Task<List<DisplayRec>> EnrichSourcesAsync(this IGettableItemArchetype archetype)
    {
        var missions = await Character.Get.missionFetcher.FetchAsync(archetype.Sources.OfType<QuestSource>().Select(source => source.mission));
        return
        [
            .. archetype.Sources
                .Select(source => Describe(source, missions))
                .Where(record => !IsGone(record) && !IsClaimed(record))
                .OrderByDescending(record => record.source!.energyQuotient),
        ];
    }

    private static DisplayRec Describe(ItemSource source, Mission?[] missions)
    {
        var mission = source is QuestSource quest ? Array.Find(missions, mission => mission?.id == quest.mission) : null;
        return new() { source = source, mission = mission, questOverview = mission?.quests?.Find(overview => overview.id == source.id) };
    }

    // A completed mission does not get back the quests that have left it.
    private static bool IsGone(DisplayRec record) => record is { mission: { } mission, questOverview: null } && mission.PercentComplete >= AllCompleted;

    private static bool IsClaimed(DisplayRec record) => record is { source: JackpotSource source, questOverview: { } quest }
        && quest.masteryLevels?.ElementAtOrDefault((int)source.mastery)?.jackpots?.Find(jackpot => jackpot.id == source.challengeId) is { claimed: true };
}
