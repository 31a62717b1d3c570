/// <remarks>Between two contests: the ranking, the wins in a row, and the box that the next ones bring.</remarks>
public sealed partial class GauntletPanel
{
    private readonly SceneObject landingState = null!;
    private readonly RankingList leaderboardList = null!;
    private readonly Toggle ShowTop10 = null!;
    private readonly Text currentRank = null!;
    private readonly Text currentScore = null!;
    private readonly Text currentWinStreak = null!;
    private readonly Text streakNameTxt = null!;
    private readonly Text winsLeft = null!;
    private readonly WebSprite streakRewardPreview = null!;
    private readonly GauntletLootBoxParticle lootBoxParticle = null!;
    private readonly Button btnGoToOpponents = null!;

    /// <summary>
    /// Number of the latest ranking request. Flipping the toggle quickly can leave several under
    /// way, and only the reply that still bears this number is shown.
    /// </summary>
    private int _request;

    /// <summary>
    /// Needs an active gauntlet with contest data. ProcessStatus calls it in the STARTED state,
    /// after the landing face is up.
    /// </summary>
    private void ShowLanding()
    {
        var wins = Own!.consecutiveWins;
        currentWinStreak.Value = FormatUtil.FormatAmount(wins);
        currentWinStreak.Color = wins > 0 ? Color.Parse("#FFF0D2") : Color.Parse("#8C7F74");
        // No wins in a row reads as "no wins" only while the score is 0 too. After a lost streak
        // with points on the board, 0 takes the same text as two or more.
        streakNameTxt.Key = wins switch { 0 when Own.score == 0 => "GauntletNoWins", 1 => "GauntletOneWin", _ => "GauntletWinsInARow" };
        currentWinStreak.Transform.PunchScale(new(0.15f, 0.15f, 0), 0.5, vibrations: 1, elasticity: 0.2f);
        ShowPlace();
        // One lookup feeds the count, the picture and the glow, so all three speak of the same
        // box.
        var (more, rarity) = Own.contestData!.NextStreakReward(wins);
        winsLeft.SetTextLocalized("GauntletWinsLeft", more);
        streakRewardPreview.ImageRef = GauntletLootBoxParticle.PictureOf(rarity);
        lootBoxParticle.SetRarity(rarity);
        // Where nobody can fight, there is nothing to do but to wait or pay.
        btnGoToOpponents.SetMain(Own.contestData.BestStrength > 0);
        UpdateLeaderBoard();
    }

    private void ShowPlace()
    {
        currentRank.Value = FormatUtil.FormatAmount(Own!.rank);
        currentScore.Value = FormatUtil.FormatAmount(Own.score);
    }

    private void UpdateLeaderBoard() => LoadLeaderBoardAsync().Forget();

    private async Task LoadLeaderBoardAsync()
    {
        if (Own is not { } gauntlet) return;
        var request = ++_request;
        // The old rows go before the wait, so they are not taken for the ranking just asked for.
        leaderboardList.RemoveSource();
        var hasCome = await gauntlet.GetLeaderBoard(ShowTop10.IsOn);
        if (request != _request || !isEntered) return;
        if (hasCome) PopulateLeaderboard(gauntlet);
        else leaderboardList.ShowFailure(UpdateLeaderBoard);
    }

    private void PopulateLeaderboard(Gauntlet gauntlet)
    {
        if (gauntlet.leaderboard!.leaderboard.Length == 0) Log.Error("Leaderboard had no members");
        var source = new GauntletRankSource(gauntlet.leaderboard.leaderboard, gauntlet.contestData!);
        // A negative OwnIndex is raised to 0, and the list then centres on its first row.
        leaderboardList.SetSourceAndCenterOn(source, Math.Max(0, source.OwnIndex));
        // Own is read anew, since the gauntlet may have ended or gone during the wait, and
        // ShowPlace cannot do without it.
        if (Own is { state: GauntletState.STARTED }) ShowPlace();
    }

    private void ShowRewardPreview() => ItemInfoPopup.ShowLootBoxes();

    private void GoToOpponentPanel() => UIMgr.Instance.GotoPanel<GauntletOpponentsPanel>();
}
