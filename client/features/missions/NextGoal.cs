/// <summary>
/// What a captain could do next who has nothing else in mind, for the home screen to name. A quest comes first, and beside it a dispute
/// that is new or can be decided; without either, the stars that bring the next level.
/// </summary>
public static partial class NextGoal
{
    /// <summary>All that can change it.</summary>
    public static ISignal?[] Changes
    {
        get
        {
            var captain = Character.Get;
            return [captain.MissionsChanged, captain.QuestsChanged, captain.FreestandingQuestsChanged, captain.DisputesChanged, captain.NavMapChanged, captain.LocationChanged, captain.XpChanged];
        }
    }

    /// <summary>
    /// The quest to go on with: somebody who calls the ship wherever it is, or else one that has begun, the next of an episode that has, or
    /// the one that has waited longest.
    /// </summary>
    public static Quest? FindQuest()
    {
        var captain = Character.Get;
        var quests = captain.accepted_missions.Where(static mission => mission is { IsActive: true, ShowQuests: true }).Select(static mission => mission.current_quest).OfType<Quest>()
            .Concat(captain.freestandingQuests)
            .Where(static quest => quest.status != Quest.Status.Completed && (quest.AllowOpenAnywhere || quest.FindPlace() is not null) && !IsAhead(quest));
        return quests.OrderByDescending(static quest => (quest.AllowOpenAnywhere, quest.status, quest.mission is { stars_earned: > 0 })).FirstOrDefault();
    }

    /// <summary>Whether a quest begins an episode while an earlier one, which is a dispute, still waits for the captain.</summary>
    private static bool IsAhead(Quest quest) => quest is { status: Quest.Status.Unstarted, mission: { main_story: true, episode: var episode } }
        && FindDispute() is { episode: > 0 } earlier && earlier.episode < episode;

    /// <summary>One that asks for the captain. While it runs, its quests do that.</summary>
    public static Dispute? FindDispute() => Character.Get.GetKnownDisputes().FirstOrDefault(static dispute => DisputeInfoPrefab.StageOf(dispute) != DisputeInfoPrefab.Stage.Running);

    /// <summary>Whether nothing waits, so that the stars of an episode are what there is to do.</summary>
    public static bool IsForStars => FindQuest() is null && FindDispute() is null && FindEpisodeWithStars() is not null;

    /// <summary>
    /// An episode that has been played and has stars left: the latest one, since it brings most. Once all have their stars of the first
    /// level they begin anew with the first episode, which is the easiest.
    /// </summary>
    public static Mission? FindEpisodeWithStars() => Character.Get.accepted_missions
        .Where(static mission => mission is { main_story: true, dispute_id: 0, IsStandard: true, state: not Mission.State.Unstarted, exclude_from_timeline: false, episode_title.Length: > 0 } && mission.stars_earned < mission.total_stars)
        .MinBy(static mission => (LevelsOf(mission), LevelsOf(mission) == 0 ? -mission.episode : mission.episode));

    /// <summary>How many levels' stars an episode has, whichever they are.</summary>
    private static int LevelsOf(Mission episode) => episode.stars_earned * MasteryUtils.NUM_MASTERIES / episode.total_stars;

    /// <summary>The lowest level at which an episode has stars left that the captain can earn.</summary>
    public static Quest.MasteryLevel FindLevelWithStars(Mission episode)
    {
        for (var level = Quest.MasteryLevel.Standard; (int)level < MasteryUtils.NUM_MASTERIES && !MasteryUtils.LevelLocked((int)level); level++)
        {
            var (awarded, total) = (0, 0);
            episode.GetStarsForMastery(level, ref awarded, ref total);
            if (awarded < total) return level;
        }
        return Quest.MasteryLevel.Standard;
    }
}
