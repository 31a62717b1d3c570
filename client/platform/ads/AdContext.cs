namespace Corvane.Ads;

/// <summary>
/// How screens offer films: they reserve one for their place, and show it when the player wants to. One place at a time is
/// advertised, by an <see cref="AdNotificationIcon"/> on the buttons that lead there.
/// </summary>
public sealed class AdContext
{
    private VideoAds? _activeChannel;

    public static AdContext Default { get; private set; } = new();

    /// <summary>Another place is advertised, or none any more.</summary>
    public Signal ActiveChannelChanged { get; } = new();

    /// <summary>A new player may be offered something else.</summary>
    [ForgetsPlayer]
    public static void Reset() => Default = new();

    public bool IsActive(VideoAds channel) => _activeChannel == channel;

    /// <summary>Gives whether a film can be offered there now. Until that is known the interface is locked.</summary>
    public async Task<bool> TryReserveAsync(VideoAds channel)
    {
        using var scope = UIMgr.Instance.MakeLockScope(this, true);
        return await Reserve(channel);
    }

    /// <summary>The same without a lock. The place is advertised from then on.</summary>
    public async Task<bool> TryReserveAndActivateChannelAsync(VideoAds channel)
    {
        if (!await Reserve(channel)) return false;
        SetActiveChannel(channel);
        return true;
    }

    /// <summary>The place has nothing to offer any more.</summary>
    public void CancelActive(VideoAds channel)
    {
        if (IsActive(channel)) SetActiveChannel(null);
    }

    /// <summary>Shows a film, and gives whether the player has watched to the reward. That is then asked of the server.</summary>
    public async Task<bool> TryWatchAsync(VideoAds channel)
    {
        AppsFlyerDelegate.TrackAdClicked(channel.Key);
        if (!await channel.VideoReadyAsync())
        {
            Log.Warning($"Failed to show VideoAd: there is none for {channel.Key}");
            return false;
        }
        var isWatched = await channel.ShowVideo();
        if (isWatched)
        {
            AppsFlyerDelegate.TrackAdViewed(channel.Key);
            CancelActive(channel);
        }
        ReevaluateActiveChannelAsync().Forget();
        return isWatched;
    }

    // A place that pauses or has no film uses up no chance.
    private static async Task<bool> Reserve(VideoAds channel) => await channel.VideoReadyAsync() && channel.WasRolled;

    private async Task ReevaluateActiveChannelAsync()
    {
        if (_activeChannel is { } channel && !await channel.VideoReadyAsync()) CancelActive(channel);
    }

    private void SetActiveChannel(VideoAds? channel)
    {
        if (channel == _activeChannel) return;
        _activeChannel = channel;
        ActiveChannelChanged.Raise();
    }
}
