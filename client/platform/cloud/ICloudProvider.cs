namespace Skyvault;

/// <summary>Keeps saves, achievements and scores for the player.</summary>
public interface ICloudProvider
{
    Signal OnInitializeComplete { get; }

    /// <summary>Raised after the start, with whether the cloud's values could be read.</summary>
    Signal<bool> OnCloudLoadComplete { get; }

    /// <summary>Begins the start, whose end the signals tell, never inside this call.</summary>
    void Initialize(bool loadsCloud);

    /// <summary>Tells whether the player has the achievement now.</summary>
    void Unlock(Achievement achievement, Action<bool>? whenDone = null);

    bool IsUnlocked(Achievement achievement);

    void SubmitScore(Leaderboard leaderboard, long score);
}
