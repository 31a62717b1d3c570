using CorvaneEngine;
using Skyvault;

/// <summary>The game's use of the cloud save and the achievements of a games service.</summary>
public static class SkyvaultDelegate
{
    /// <summary>The sign-in that the cloud keeps has been restored, if there is one. The value survives restarts.</summary>
    public static bool IsCloudInitialized { get; set; }

    public static void onCloudLoadComplete()
    {
        AccessToken.LoadInstanceAndSaveForPlatformService();
        IsCloudInitialized = true;
    }

    /// <summary>
    /// Unlocks the achievement of this symbol, if there is one. The callback only hears of a success; the statistics hear once, though each start
    /// grants anew what the captain has.
    /// </summary>
    public static void grantAchievement(string symbol, Action? callback = null)
    {
        if (Achievements.All.FirstOrDefault(achievement => achievement.InternalId == symbol) is not { } match) return;
        var isNew = !Cloud.Provider.IsUnlocked(match);
        Cloud.Provider.Unlock(match, isUnlocked =>
        {
            if (!isUnlocked) return;
            if (isNew) AppsFlyerDelegate.TrackAchievementUnlocked(symbol);
            callback?.Invoke();
        });
    }

    public static void submitLeaderboardScore(string leaderboardId, long score) =>
        Cloud.Provider.SubmitScore(new(leaderboardId, leaderboardId), score);
}
