/// <summary>A ship battle that can be fought now: a duel, or while the arena is closed to the captain a quest.</summary>
public sealed class FightPlace : GamePlace
{
    public override IReadOnlyList<string> Tasks => ["ship_battle"];

    public override async void Open(Action? back)
    {
        var arena = GamePlaces.Get<ArenaPlace>();
        if (arena is { IsLocked: false, Count: > 0 } || await FindAsync() is not var (mission, quest)) arena.Enter(back);
        else DisputePanel.Open(mission, quest);
    }

    /// <summary>One with stars left, as late as there is.</summary>
    private static async Task<(Mission Mission, int Quest)?> FindAsync()
    {
        var known = Character.Get.accepted_missions.Where(static mission => mission is { IsStandard: true, dispute_id: 0, state: not Mission.State.Unstarted }).Select(static mission => mission.id);
        var missions = await Character.Get.missionFetcher.FetchAsync(known, lockUI: true);
        var fights = from mission in missions.OfType<Mission>()
                     from quest in mission.quests ?? []
                     where quest.questType == Quest.QuestType.ShipBattleQuest && (!quest.locked || mission.current_quest?.id == quest.id)
                     orderby quest.Complete descending, mission.episode
                     select (mission, quest.id);
        return fights.Cast<(Mission, int)?>().LastOrDefault();
    }
}
