using Corvane.Ads;
using CorvaneEngine;

/// <summary>
/// One place in the game that offers something for watching a film. The server says how often; after a film the place pauses.
/// A place that the server doesn't name offers nothing. Screens go through <see cref="AdContext"/>.
/// </summary>
public sealed partial class VideoAds
{
    private const string _fallback_key = "rewardedVideo";
    private const int PauseWithoutLimit = 5;

    public static readonly List<VideoAds> sAllChannels = [];

    /// <summary>Stands for all others together.</summary>
    public static readonly VideoAds master_limit = new("master_limit");

    public static readonly VideoAds qvm_rewarded_warp = new("qvm_rewarded_warp");
    public static readonly VideoAds qvm_cadet_warp = new("qvm_cadet_warp");
    public static readonly VideoAds qvm_rewarded_scan = new("qvm_rewarded_scan");
    public static readonly VideoAds qvm_rewarded_zarvo = new("qvm_rewarded_zarvo");
    public static readonly VideoAds qvm_rewarded_credits = new("qvm_rewarded_credits");
    public static readonly VideoAds qvm_rewarded_shuttle = new("qvm_rewarded_shuttle");
    public static readonly VideoAds qvm_rewarded_quellon_boost = new("qvm_rewarded_quellon_boost");
    public static readonly VideoAds qvm_rewarded_double_rewards = new("qvm_rewarded_double_rewards");

    private bool _rollSucceeded;
    private int _rollExpirationMinutes;

    private VideoAds(string key)
    {
        Key = key;
        sAllChannels.Add(this);
    }

    public static IAdProvider AdProvider { get; set; } = new NullAdProvider();

    public string Key { get; }

    public Signal TimerReset { get; } = new();

    /// <summary>Whether it does not pause, nor all places together.</summary>
    public bool IsAllowed => (IsMaster || master_limit.IsAllowed) && NowInMinutes >= DisabledUntil;

    /// <summary>Whether chance allows a film in this period, here and in the game as a whole.</summary>
    public bool WasRolled
    {
        get
        {
            if (!IsMaster && !master_limit.WasRolled) return false;
            if (NowInMinutes >= _rollExpirationMinutes) PerformRoll();
            return _rollSucceeded;
        }
    }

    private static int NowInMinutes => (int)(Clock.UtcNow.Ticks / TimeSpan.TicksPerMinute);

    private bool IsMaster => this == master_limit;
    private string DisabledKey => "video_disable_reset." + Key;
    private int DisabledUntil => Preferences.GetInt(DisabledKey);
    private PlayerEnvironment.VideoAdRate? Limit => Account.Instance.environment.videoAdCampaignLimit.GetValueOrDefault(Key);

    public static void ClearAllTimers() => sAllChannels.ForEach(channel => channel.ClearTimers());

    /// <summary>Whether it may show a film now, and there is one.</summary>
    public async Task<bool> VideoReadyAsync() =>
        IsAllowed && (IsMaster || await AdProvider.AdIsReady(Key) || await AdProvider.AdIsReady(_fallback_key));

    /// <summary>Gives whether the player has watched to the reward.</summary>
    public async Task<bool> ShowVideo()
    {
        var key = Key;
        if (!await AdProvider.AdIsReady(key))
        {
            Log.Warning($"Failed to use campaign {Key}, falling back to {_fallback_key}");
            key = _fallback_key;
        }
        var isWatched = await AdProvider.ShowAd(key);
        if (isWatched) DisableForPeriod();
        return isWatched;
    }

    public void DisableForPeriod()
    {
        if (!IsMaster) master_limit.DisableForPeriod();
        DisableUntil(NowInMinutes + (Limit?.period_minutes ?? PauseWithoutLimit));
        _rollExpirationMinutes = 0;
    }

    /// <param name="minutesTimestamp">In minutes of UTC since the year 1.</param>
    public void DisableUntil(int minutesTimestamp) => Preferences.Set(DisabledKey, minutesTimestamp);

    public void ClearTimers()
    {
        _rollExpirationMinutes = 0;
        DisableUntil(0);
        TimerReset.Raise();
    }

    private void PerformRoll()
    {
        var limit = Limit;
        _rollSucceeded = Chance.Value < limit?.chance;
        _rollExpirationMinutes = limit is null ? 0 : NowInMinutes + limit.period_minutes;
    }
}
