/*
 * Times the frame in which the season panel fills itself. Measure puts one made-up season into the
 * player's data before the scene loads, steps once so that loading stays out of the time, then
 * times entering the panel and one frame.
 */
using Game.Activities;
using Game.Season;

/// <summary>Opening a season with a hundred and fifty tiers.</summary>
public static class SeasonOpening
{
    private const int TierCount = 150;

    /// <summary>Milliseconds until the first steps are there.</summary>
    public static double Measure()
    {
        NewPlayer.Begin();
        Reward[] rewards = [new() { type = Reward.Type.currency, name = "Lanterns", quantity = 20 }];
        Character.Get.seasonManager.seasons = [new Season
        {
            // The 1000 points equal the figure of tier 25 (40 * 25), so the season opens part of
            // the way along its 150 tiers.
            id = 1, title = "Lanterns", endAt = Timestamp.FromOffset(100_000), points = 1000,
            tiers = [.. Enumerable.Range(1, TierCount).Select(tier => new Tier { points = 40 * tier, rewards = rewards, premiumRewards = rewards, supremiumRewards = rewards })],
        }];
        Scenes.Load("SeasonsPanel");
        Loop.Step(1 / 60.0);
        var panel = SceneTree.FindAll<SeasonsPanel>().Single();
        var time = Timing.Milliseconds(() =>
        {
            panel.Entered = true;
            Loop.Step(1 / 60.0);
        });
        if (!SceneTree.FindAll<SeasonTierDisplay>().Any()) throw new InvalidOperationException("The season shows no tier");
        Loop.Reset();
        return time;
    }
}
