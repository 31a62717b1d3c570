using Game.Season;

namespace Game.Activities;

/// <summary>Leads to the season: the one that runs, or else the one that is over and still to be looked at.</summary>
public sealed class SeasonActivityDisplay : ActivityDisplay
{
    private NotificationIcon _notif = null!;

    /// <summary>Whether a season is running for the player, or waits to be concluded.</summary>
    public static bool ShowActionBtn => Seasons.IsSeasonEnabled || Seasons.SeasonToConclude is not null;

    protected override ISignal?[] Changes => [Seasons.OnChanged];

    protected override bool IsClaimable => Shown is { HasUnclaimedRewards: true };

    private static Manager Seasons => Character.Get.seasonManager;
    // Whoever has been reached and not been fetched yet would seem to be still to come.
    private static (Tier Tier, string Name)? NextGuest => Seasons.IsSeasonEnabled && Shown is { HasUnclaimedRewards: false } season ? season.NextGuest : null;
    private static Season.Season? Shown => Seasons.IsSeasonEnabled ? Seasons.CurrentSeason : Seasons.SeasonToConclude;

    protected override void SetupUI()
    {
        base.SetupUI();
        icon.ImageRef = new("daily_activities/season_link");
        var state = Seasons.IsSeasonEnabled ? "Active" : Shown is not null ? "Conclude" : "NoneRunning";
        description.SetTextLocalized($"Seasons{state}Header", Shown?.title);
        ShowStatus(Shown is null && GamePlaces.Get<SeasonPlace>() is { IsLocked: true } season
            ? LanguageManager.Get(season.LockText, season.Level)
            : Shown?.NumUnclaimedTierRewards is > 0 and var count ? LanguageManager.Get(count == 1 ? "SeasonTierRedeemableRewardCountOne" : "SeasonTierRedeemableRewardCount", count)
            : NextGuest is { } guest ? LanguageManager.Get("SeasonsNextGuest", Shown!.NumTierThresholdsMet, guest.Tier.DisplayIndex, guest.Name)
            : LanguageManager.Get($"Seasons{state}Desc"));
        // How many rewards there are is said beside it.
        _notif.SetShriek(Seasons.GetNotificationCount() > 0);
    }

    protected override void SetButtonOrClaim()
    {
        if (IsClaimable) SetClaimable();
        else if (ShowActionBtn) ShowState(canClaim: false, canGo: true);
        else SetDisabled();
    }

    protected override void SetRewards()
    {
        foreach (var display in new[] { reward, seasonPointsReward, ismSubcoinReward }) ShowReward(display, null);
    }

    protected override void SetProgress()
    {
        progressBar.Object.SetActive(NextGuest is not null);
        if (NextGuest is { } guest) progressBar.Get<AnimatedSlider>()!.SetValue((float)Shown!.points / guest.Tier.points);
    }

    protected override void OnActionClick()
    {
        Parent!.Panel.Close();
        SeasonsPanel.Open();
    }

    protected override void Claim() => OnActionClick();
}
