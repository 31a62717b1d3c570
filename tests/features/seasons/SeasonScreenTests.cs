/*
 * Walks through the season screens as a player would, pressing buttons and waiting for the panel
 * that follows. The longest test goes from an ended season through its rewards and the transition
 * to the new one, and then back to where the player came from. The others buy tiers, end a season
 * early, and open the daily gift and the scan results.
 */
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
        // Opened and closed again so that it is the screen the player came from; Return has to
        // find it at the very end.
        var tasks = Open<ActivitiesPanel>();
        tasks.Close();
        SeasonsPanel.Open();
        // What still waits is claimed first.
        Shown<EventRewardsPanel>();
        Answer("Continue");
        Shown<SeasonTransitionPanel>();
        Assert.True(Sees("The Winter Harbour"));
        // Exactly one visible text may say so. Hidden copies in the scene don't count.
        Assert.Equal(1, SceneTree.FindAll<Text>().Count(text => text.Value == "You weren't on this path" && text.Object.IsVisibleInHierarchy()));
        Answer("Continue");
        RunUntil(() => Sees("Lanterns over Sarn"));
        Assert.Null(seasons.SeasonToConclude);
        Answer("Begin");
        Shown<SeasonsPanel>();
        // Pressing "Begin" has acknowledged the new season, so its opening won't be shown again.
        Assert.False(seasons.CurrentSeason!.IsUnacknowledged);
        Answer("_claimButton");
        RunUntil(() => seasons.CurrentSeason.NumUnclaimedTierRewards == 0);
        Shown<EventRewardsPanel>();
        Answer("Continue");
        // All these pages don't make the player forget where he came from.
        UIMgr.Instance.FindPanel<SeasonsPanel>()!.Return();
        RunUntil(() => tasks.isEntered);
    }

    [Fact]
    public void TiersThatAreBoughtAreShownAtOnce()
    {
        var panel = Open<SeasonsPanel>();
        var season = Character.Get.seasonManager.CurrentSeason!;
        // Finds the step by its number, since the button inside has the same name in each step.
        var next = SceneTree.FindAll<SeasonTierDisplay>().Single(step => step.Object.GetAllInChildren<Text>().Any(text => text.Value == "12"));
        Press(next.Object.GetAllInChildren<Button>().Single(button => button.Name == "_tierButton"));
        Shown<PurchasePopupPanel>();
        Answer("OK");
        RunUntil(() => season.NumTierThresholdsMet == 12);
        // Lets the screen settle before looking, to see that the purchase neither closed the panel
        // nor left the old number of rewards on its button.
        Rest();
        Assert.True(panel.isEntered);
        Assert.True(Sees("Claim 6 rewards"));
    }

    [Fact]
    public void ASeasonThatEndsBeforeItsTimeIsLeft()
    {
        var panel = Open<SeasonsPanel>();
        // Moves the end to two seconds from now while the panel is open. It must then leave by
        // itself, without a press.
        Apply($"'character': {{'id': {Character.Get.id}, 'seasons': [{{'id': {Character.Get.seasonManager.CurrentSeason!.id}, 'end_at': 2}}]}}");
        RunUntil(() => !panel.isEntered);
    }

    [Fact]
    public void TheGiftIsOpenedOnceAndTheButtonSaysWhenTheNextOneComes()
    {
        Open<DailyRewardsPanel>();
        Answer("claimBtn");
        RunUntil(() => Sees("Come back tomorrow"));
        // The button's text alone could be wrong, so the character is asked as well.
        Assert.False(Character.Get.CanClaimTodaysDailyReward);
    }

    [Fact]
    public void AScanShowsWhatItHasFound()
    {
        Open<Game.Scanning.ScanningResultsPopupPanel>();
        Assert.True(Sees("In the net"));
    }
}
