using Game.Activities;

namespace Tests.Features.Seasons;

public class SeasonScreenTests : GameTest
{
    [Fact]
    public void TheEndOfASeasonLeadsToTheNextOneAndItsRewards()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadPanels();
        var seasons = Character.Get.seasonManager;
        SeasonsPanel.Open();
        // What still waits is claimed first.
        Shown<EventRewardsPanel>();
        Answer("Continue");
        Shown<SeasonTransitionPanel>();
        Assert.True(Sees("The Winter Harbour"));
        Assert.Equal(1, SceneTree.FindAll<Text>().Count(text => text.Value == "You weren't on this path" && text.Object.IsVisibleInHierarchy()));
        Answer("Continue");
        RunUntil(() => Sees("Lanterns over Sarn"));
        Assert.Null(seasons.SeasonToConclude);
        Answer("Begin");
        Shown<SeasonsPanel>();
        Assert.False(seasons.CurrentSeason!.IsUnacknowledged);
        Answer("_claimButton");
        RunUntil(() => seasons.CurrentSeason.NumUnclaimedTierRewards == 0);
    }

    [Fact]
    public void TheGiftIsOpenedOnceAndTheButtonSaysWhenTheNextOneComes()
    {
        Open<DailyRewardsPanel>();
        Answer("claimBtn");
        RunUntil(() => Sees("Come back tomorrow"));
        Assert.False(Character.Get.CanClaimTodaysDailyReward);
    }

    [Fact]
    public void AScanShowsWhatItHasFound()
    {
        Open<Game.Scanning.ScanningResultsPopupPanel>();
        Assert.True(Sees("In the net"));
    }
}
