/// <remarks>The way to repeat the quest at once.</remarks>
public sealed partial class RewardsPanel
{
    private WarpButtons warpButtons = null!;

    private void ShowWarp()
    {
        // Kept in a local because OnExit replaces _shown with an empty builder: the callback
        // below, when it runs after closing, still finds these level rewards.
        var results = _shown;
        // Cadet challenges are repeated from their own screen.
        var isOffered = results is { _warpQuest: { } quest, _isContinuum: false } && quest.GetMission() is not { IsCadetChallenge: true };
        warpButtons.Object.SetActive(isOffered);
        if (!isOffered) return;
        warpButtons.Set(results._warpQuest!, results._warpMasteryLevel, results._warpQuestState, Close, results._onWarpComplete,
            showRewards => ShowLevelUpOrNext(results._levelRewards, showRewards));
        warpButtons.Show(allowWatchVideo: false);
        // Not awaited: the buttons stand without the video offer until the answer comes. If _shown
        // has changed by then, the answer is dropped.
        UpdateWarpVideo().Forget();
    }

    private async Task UpdateWarpVideo()
    {
        var results = _shown;
        if (results._warpQuest is null) return;
        var hasVideo = await warpButtons.ReserveVideoAsync();
        if (_shown == results) warpButtons.UpdateWarpButtons(hasVideo);
    }
}
