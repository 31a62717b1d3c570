namespace Game;

/// <summary>The way to the events, or straight to the end of one that the player has yet to close.</summary>
[HomePart(HomeArea.Rows, 50)]
public sealed class GameEventHubButton : Component, IHomePart
{
    private readonly Text _label = null!;
    private readonly Box ring = null!;
    private readonly NotificationIcon news = null!;

    public ISignal?[] Changes => [.. EventHUBSource.All.Select(static source => source.Changed), Character.Get.LevelChanged, Seconds.Passed];

    private static List<GameEvent> Events => Character.Get.Events;

    /// <summary>The event whose end comes before anything else.</summary>
    private static GameEvent? Ended => Events.Find(static known => known.CanClaimRankRewards);

    /// <summary>It comes with the level that opens the board.</summary>
    public bool Show()
    {
        if (!Account.Instance.npe_complete || !Character.Get.IsFeatureUnlocked(EventsPlace.FirstFeature)) return false;
        var canClaim = EventHUBSource.All.Any(static source => source.HasRewardsToClaim);
        var running = Events.Find(static known => known is { IsRunning: true, IsCalculatingCurrentPhase: false });
        _label.Value = Ended is not null ? LanguageManager.Get("EventComplete")
            : canClaim ? LanguageManager.Get("ClaimReward")
            : running is not null ? running.phases[^1].end_time.FormatSecondsFromNowShort() : LanguageManager.Get("EventHubAll");
        news.SetShriek(Ended is not null || canClaim);
        ring.Amount = 1;
        return true;
    }

    private void OnClick()
    {
        if (Ended is { } ended) EventResolutionPanel.Open(ended, static () => EventHUB.OpenAndRefresh().Forget());
        else EventHUB.OpenAndRefresh().Forget();
    }
}
