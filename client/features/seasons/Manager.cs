/*
 * Keeps the list of seasons and derives from it which one runs, which wait to be concluded and how
 * many notices to show. Loading sorts the list, plans a refresh for just after the running
 * season's end, and only then raises OnChanged, so listeners find the list in order. The planned
 * refresh and the console both go through RefreshSeasons.
 */
using CorvaneEngine;
using Game.Activities;

namespace Game.Season;

/// <summary>The captain's seasons: the one that runs, and those whose end the captain hasn't seen yet.</summary>
public sealed class Manager
{
    private const string RefreshNote = "seasons_refresh";

    // The server's clock may be a little behind.
    private static readonly TimeSpan _refreshDelay = TimeSpan.FromSeconds(2);

    public List<Season> seasons = [];

    public Signal OnChanged { get; } = new();

    public Season? CurrentSeason => seasons.Find(static season => season.IsInProgress);

    public Season? SeasonToConclude => SeasonsToConclude.FirstOrDefault();
    public List<Season> SeasonsToConclude => seasons.FindAll(static season => season is { acknowledged: true, IsComplete: true, concluded: false });

    public bool IsSeasonEnabled => !GamePlaces.Get<SeasonPlace>().IsLocked && CurrentSeason is not null;

    /// <summary>
    /// Two seasons to conclude plus a running one with rewards to claim and no acknowledgement give
    /// 2 + 1 + 1 = 4. While the place is locked, only the 2 count.
    /// </summary>
    public int GetNotificationCount()
    {
        var count = SeasonsToConclude.Count;
        if (!IsSeasonEnabled || CurrentSeason is not { } season) return count;
        return count + (season.HasUnclaimedRewards ? 1 : 0) + (season.IsUnacknowledged ? 1 : 0);
    }

    public void Serialize(IStreamSerializer s)
    {
        if (!s.SerializeList("seasons", ref seasons) || !s.isLoading) return;
        seasons.Sort(Season.SortByStartAt);
        ScheduleRefresh();
        OnChanged.Raise();
    }

    public async void RefreshSeasons(string key, string message) => await RefreshSeasons();

    public async Task RefreshSeasons()
    {
        var reply = await SeasonMessages.Refresh().SendAsync(lockUI: false);
        if (ErrorPanel.TryHandleError(reply)) return;
        // The list of the day names the season.
        if (UIMgr.Instance.FindPanel<ActivitiesPanel>() is { isEntered: true }) ActivitiesPanel.OpenTo();
    }

    private void ScheduleRefresh()
    {
        // Cancelled even when no season runs, so a timer for an earlier end can't stay behind.
        Notification.instance.CancelInGameNotification(RefreshNote);
        // A season that ends in 60 seconds is refreshed after 62.
        if (CurrentSeason is { } season)
            Notification.instance.ScheduleInGameNotification(RefreshNote, "", TimeSpan.FromSeconds(season.endAt.SecondsFromNow) + _refreshDelay, RefreshSeasons);
    }
}
