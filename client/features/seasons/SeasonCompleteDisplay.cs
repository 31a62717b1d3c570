/*
 * Fills the closing page of a season and clears it again. The public Show sets the header, points
 * and photographs, gathers the rewards of the reached tiers for each track, and passes each track
 * to the private Show. A track without rewards is hidden, and one that the player doesn't own is
 * dimmed. Hide resets the three lists before the page is switched off.
 */
namespace Game.Activities.SeasonTransition;

/// <summary>The last page of a season: its points, and what the tiers that were reached have brought on each track.</summary>
public sealed class SeasonCompleteDisplay : Component
{
    private readonly Text _header = null!;
    private readonly Text _pointsEarned = null!;
    /// <summary>
    /// Filled by position: with three photographs and two crew members, the third gets null and
    /// hides itself.
    /// </summary>
    private readonly AlbumPhoto[] photos = [];
    private readonly SceneObject _rewardContainer = null!;
    private readonly SceneObject _premiumContainer = null!;
    private readonly SceneObject _supremiumContainer = null!;
    private readonly RewardScrollView _rewardDisplay = null!;
    private readonly RewardScrollView _premiumRewardDisplay = null!;
    private readonly RewardScrollView _supremiumRewardDisplay = null!;
    private readonly SceneObject premiumMissed = null!;
    private readonly SceneObject supremiumMissed = null!;

    public void Show(UIPanel parent, Season.Season season)
    {
        Object.SetActive(true);
        _header.SetTextLocalized("SeasonTransitionCompleteHeader", season.title);
        _pointsEarned.Value = FormatUtil.FormatAmount(season.points);
        foreach (var (i, photo) in photos.Index()) photo.Show(season.exclusiveCrew.ElementAtOrDefault(i));
        // Made into a list once, since all three tracks go through it. It stops at the first tier
        // that isn't reached.
        var reached = season.ReachedTiers.ToList();
        // The standard track belongs to everybody, so it has no marker for being missed.
        Show(_rewardContainer, _rewardDisplay, null, reached.SelectMany(tier => tier.rewards ?? []), isOwned: true);
        Show(_premiumContainer, _premiumRewardDisplay, premiumMissed, reached.SelectMany(tier => tier.premiumRewards ?? []), season.HasPremiumEntitlement);
        Show(_supremiumContainer, _supremiumRewardDisplay, supremiumMissed, reached.SelectMany(tier => tier.supremiumRewards ?? []), season.HasSupremiumEntitlement);
    }

    public void Hide()
    {
        foreach (var display in new[] { _rewardDisplay, _premiumRewardDisplay, _supremiumRewardDisplay }) display.Reset();
        Object.SetActive(false);
    }

    /// <summary>What was on a track that the player didn't have must not look won.</summary>
    private static void Show(SceneObject container, RewardScrollView display, SceneObject? missed, IEnumerable<Reward> rewards, bool isOwned)
    {
        // The rewards are a lazy query; the list keeps it from running twice, for the count and
        // for the display.
        var list = rewards.ToList();
        container.SetActive(list.Count > 0);
        missed?.SetActive(!isOwned);
        display.Object.GetOrAdd<CanvasGroup>().Alpha = isOwned ? 1 : 0.3f;
        display.Set(list, doAni: false, preview: false);
    }
}
