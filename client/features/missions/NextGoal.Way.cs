/// <remarks>The way there.</remarks>
public static partial class NextGoal
{
    /// <summary>Goes on with what the home screen names, or else to the star map.</summary>
    public static void GoOn()
    {
        if (FindQuest() is { } quest) GoTo(quest);
        else if (FindDispute() is { } dispute) dispute.OpenUI();
        else if (FindEpisodeWithStars() is { } episode) GoToStars(episode);
        else GamePlaces.Get<StarMapPlace>().Open();
    }

    public static void GoTo(Quest quest)
    {
        // Whoever is called for help reads first what has happened.
        if (quest is { status: Quest.Status.Unstarted, mission: { episode: < 0, stars_earned: 0, description.Length: > 0 } call })
            SectorMapPanel.Open().ToPoint(call.marker).OnArrival(() => DisputePanel.Open(call)).Show();
        else if (quest.IsHere) quest.TravelAndResumeNoConfirmAsync().Forget();
        // On the map one sees where it goes.
        else UIMgr.Instance.EnsurePanel<SectorMapUIPanel>(_ =>
        {
            SectorMapPanel.instance!.open = true;
            quest.TravelAndResumeAsync().Forget();
        });
    }

    /// <summary>To the lowest level of an episode that has stars left.</summary>
    public static void GoToStars(Mission episode) => SectorMapPanel.Open().ToPoint(episode.marker).OnArrival(async () =>
    {
        var whole = await Character.Get.missionFetcher.FetchAsync(episode.id, lockUI: true) ?? episode;
        DisputePanel.Open(whole, forceMasteryLevel: FindLevelWithStars(whole));
    }).Show();
}
