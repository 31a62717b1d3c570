/*
 * Implements the cloud provider with local preferences: unlocked achievements go into a list, and
 * each leaderboard keeps its best score under its own key.
 */
using System.Globalization;
using Kelm.Scripts.Utility;

namespace Skyvault;

/// <summary>Keeps on this machine what a games service would keep for the player.</summary>
internal sealed class LocalProvider : ICloudProvider
{
    private readonly PlayerPrefsList _unlocked = new("achievements");

    public Signal OnInitializeComplete { get; } = new();
    public Signal<bool> OnCloudLoadComplete { get; } = new();

    /// <summary>
    /// Posted to the loop, so that callers can still add listeners after this call returns;
    /// completion is raised before the load result.
    /// </summary>
    public void Initialize(bool loadsCloud) => Loop.Post(() =>
    {
        OnInitializeComplete.Raise();
        if (loadsCloud) OnCloudLoadComplete.Raise(true);
    });

    public void Unlock(Achievement achievement, Action<bool>? whenDone)
    {
        // Achievements are granted again at each start, so the check keeps duplicates out of the
        // list.
        if (!_unlocked.ContainsItem(achievement.InternalId)) _unlocked.AddItem(achievement.InternalId);
        whenDone?.Invoke(true);
    }

    public bool IsUnlocked(Achievement achievement) => _unlocked.ContainsItem(achievement.InternalId);

    public void SubmitScore(Leaderboard leaderboard, long score)
    {
        var key = $"leaderboard/{leaderboard.InternalId}";
        // Only a higher score replaces the stored one: after 120, 90 changes nothing and 150 is
        // written.
        if (score > Preferences.GetText(key).ToLong(long.MinValue)) Preferences.Set(key, score.ToString(CultureInfo.InvariantCulture));
    }

    public void Reset()
    {
        // Removes listeners only; stored achievements and scores remain.
        OnInitializeComplete.Clear();
        OnCloudLoadComplete.Clear();
    }
}
