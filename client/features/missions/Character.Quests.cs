using System.Collections;
using Core.Coroutines;

/// <summary>What there is to play, and where.</summary>
public sealed partial class Character
{
    private IEnumerable<Quest> ActiveQuests => accepted_missions.Where(mission => mission.IsActive).Select(mission => mission.current_quest).OfType<Quest>();

    public List<Mission> GetAllMissions() => accepted_missions;
    public List<Mission> GetActiveMissions() => accepted_missions.FindAll(mission => mission.IsActive);

    /// <summary>Looks among the quests that can be played now.</summary>
    public Quest? GetQuestForId(int questId) => questId == 0
        ? null
        : freestandingQuests.Find(quest => quest.id == questId) ?? ActiveQuests.FirstOrDefault(quest => quest.id == questId);

    /// <summary>Looks among the current quests of all missions first, whatever their state.</summary>
    public Quest? FindQuestById(int questId) => questId == 0 ? null : FindQuest(quest => quest.id == questId);

    /// <inheritdoc cref="FindQuestById"/>
    public Quest? FindQuestBySymbol(string questSymbol) => FindQuest(quest => quest.symbol == questSymbol);

    public int GetTotalActiveQuestCount() => freestandingQuests.Concat(ActiveQuests).Count(quest => quest.status != Quest.Status.Completed);

    /// <summary>The quests at a place. Completed ones that belong to no mission are never among them.</summary>
    public List<Quest> GetQuestsForPOI(string placeName, bool bFilterOutCompleted) =>
    [
        .. freestandingQuests.Where(quest => quest.placeSymbol == placeName && quest.status != Quest.Status.Completed),
        .. ActiveQuests.Where(quest => quest is { mission.ShowQuests: true } && quest.placeSymbol == placeName
            && !(bFilterOutCompleted && quest.status == Quest.Status.Completed)),
    ];

    public int CountRedeemableQuestsForPOI(string placeSymbol) => ActiveQuests.Count(quest => quest.CanRedeemAt(placeSymbol));

    /// <summary>Calls back once the quest is there, however long that takes.</summary>
    public IEnumerator WaitForQuest(string questSymbol, bool requireStarted, Action<Quest> callback)
    {
        while (true)
        {
            if (FindQuestBySymbol(questSymbol) is { } quest && !(requireStarted && quest.status == Quest.Status.Unstarted))
            {
                callback(quest);
                yield break;
            }
            yield return Yielders.Seconds(1);
        }
    }

    /// <inheritdoc cref="WaitForQuest"/>
    public IEnumerator WaitForMission(string missionSymbol, Action<Mission> callback)
    {
        while (true)
        {
            if (GetMissionBySymbol(missionSymbol) is { } mission)
            {
                callback(mission);
                yield break;
            }
            yield return Yielders.Seconds(1);
        }
    }

    private Quest? FindQuest(Predicate<Quest> matches) =>
        accepted_missions.Find(mission => mission.current_quest is { } quest && matches(quest))?.current_quest ?? freestandingQuests.Find(matches);
}
