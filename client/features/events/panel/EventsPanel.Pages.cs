/// <remarks>The pages.</remarks>
public sealed partial class EventsPanel
{
    private const double FadeTime = 0.2;

    /// <summary>
    /// Null stands for the main page. ShowEvent also needs the title, to put it back after the
    /// header has been set anew.
    /// </summary>
    private string? _pageTitle;

    private bool IsOnMainPage => _pageTitle is null;

    private void OpenMainEventsPage()
    {
        leaderboardPage.Close();
        rewardsPage.Close();
        ShowPage(null);
    }

    private void OpenMainEventsPageAndRefresh()
    {
        OpenMainEventsPage();
        foreach (var module in modules) module.Refresh(_event!);
    }

    private void OpenRankingPage()
    {
        rewardsPage.Close();
        ShowPage("EventLeaderboard");
        // The wrapper lets the points be brought up to date before the ranking is loaded. An event
        // without content has none, and the ranking is then loaded directly.
        leaderboardPage.Open(_event, null, _event?.content?.RefreshLeaderboardWrapper());
    }

    private void OpenRewardsPage()
    {
        leaderboardPage.Close();
        ShowPage("EventRewards");
        rewardsPage.Open(_event!);
    }

    /// <param name="title">The title of a page over the picture; null for the event itself.</param>
    private void ShowPage(string? title)
    {
        // Has to be set first, because IsOnMainPage is read from it in the lines below.
        _pageTitle = title;
        header.OverrideTitle(title);
        header.ToggleBackButton(!IsOnMainPage);
        header.ToggleIcon(IsOnMainPage);
        // A fade still running would go on changing the alpha that is set to 0 below.
        Tweens.Kill(mainEventScreen);
        mainEventScreen.Object.SetActive(IsOnMainPage);
        mainEventScreen.Alpha = 0;
        mainEventScreen.TweenAlpha(1, FadeTime);
    }
}
