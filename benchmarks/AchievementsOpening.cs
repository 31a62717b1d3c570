/*
 * Times how long the achievements take to show, together with the one frame that follows. The
 * display is created, hidden and stepped once before the clock starts, so that its creation
 * doesn't count.
 */
using Game.Activities;

/// <summary>Opening the achievements of a captain who has three hundred of them.</summary>
public static class AchievementsOpening
{
    private const int AchievementCount = 300;

    /// <summary>Milliseconds until the first ones are there.</summary>
    public static double Measure()
    {
        NewPlayer.Begin();
        // Progress runs from nothing to the whole goal: id 10 has 3 * 10 / 6 = 5 of 10, id 13 has
        // all 13. Each fourth activity has no reward.
        Character.Get.dailyActivities = [.. Enumerable.Range(1, AchievementCount).Select(id => new DailyActivity
        {
            id = id, description = $"Light {id} lanterns", goal = id, progress = id % 7 * id / 6f, lifetime = DailyActivity.Lifetime.one_time, area = "map",
            rewards = id % 4 == 0 ? [] : [new Reward { type = Reward.Type.currency, symbol = "honor", quantity = id }],
        })];
        var root = new SceneObject("root", isRect: true);
        root.Add<Canvas>();
        var display = Templates.Create<AchievementsDisplay>("Achievements", root);
        display.Object.SetActive(false);
        Loop.Step(1 / 60.0);
        var time = Timing.Milliseconds(() =>
        {
            display.Show();
            Loop.Step(1 / 60.0);
        });
        // An empty screen would be quick and its time worthless, so it counts as a failure.
        if (display.Object.GetAllInChildren<ActivityDisplay>().Count == 0) throw new InvalidOperationException("There is no achievement to be seen");
        Loop.Reset();
        return time;
    }
}
