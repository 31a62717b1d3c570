/*
 * Shows one tier in a list that can give a view another tier later. TierListSource.SetItem calls
 * Set, which binds the view to a source, season and index and subscribes SetUI to the source's
 * OnUpdate. Each raise then redraws rewards, price and frames, until Cleanup drops the
 * subscription on the next Set or when the view is disabled. Buying goes through the static
 * PurchaseThroughTier, which sends its request only after the popup completes.
 */
namespace Game.Activities;

/// <summary>A tier as a step of the way up: the further right it stands on the screen, the higher.</summary>
public sealed class SeasonTierDisplay : Component
{
    private const float Slope = 0.093f;
    private const float LowestStep = 440;

    private readonly SceneObject _step = null!;
    private readonly Text _header = null!;
    private readonly SeasonTrackReward _standardReward = null!;
    private readonly SeasonTrackReward _premiumReward = null!;
    private readonly SeasonTrackReward _supremiumReward = null!;
    private readonly SceneObject _purchaseTierIcon = null!;
    private readonly Text priceTxt = null!;
    private readonly SceneObject _reachedIcon = null!;
    private readonly SceneObject _exclusiveTierFrame = null!;
    private readonly SceneObject _readyFrame = null!;
    private readonly Button _tierButton = null!;

    private TierListSource? _parent;
    private Season.Season _season = null!;
    private SeasonProgressDisplay? _progressDisplay;
    private int _index;

    public void Set(TierListSource source, Season.Season season, SeasonProgressDisplay progressDisplay, int index)
    {
        // The view may still be bound to another source; without this, SetUI would stay subscribed
        // to that one's OnUpdate.
        Cleanup();
        (_parent, _season, _progressDisplay, _index) = (source, season, progressDisplay, index);
        source.OnUpdate.Add(SetUI);
        SetUI();
        StandOnSlope();
    }

    /// <summary>Offers all tiers up to one that isn't reached.</summary>
    public static void PurchaseThroughTier(Season.Season season, SeasonProgressDisplay progressDisplay, int index)
    {
        // With 3 tiers met, index 4 gives 4 + 1 - 3 = 2 tiers to buy. A tier already reached gives
        // 0 or less, and no popup appears.
        var count = CountTo(season, index);
        if (count < 1) return;
        PurchasePopupPanel.Build().TitleKey("PurchaseConfirm").TMessage("SeasonsPurchaseSeasonPoints", count * season.pointsPerTier)
            .Cost(new(PriceTo(season, index), Currency.PremiumPurchasable)).OnCompletion(Purchase).Show();

        async void Purchase()
        {
            var reply = await Season.SeasonMessages.PurchaseThroughTier(season.id, index).SendAsync(lockUI: true);
            if (!ErrorPanel.TryHandleError(reply)) Season.Season.GetOnClaimAction(progressDisplay.ShowAnew)(reply);
        }
    }

    /// <summary>
    /// Scrolling moves the content without a call to Set, so the height is worked out again each
    /// frame.
    /// </summary>
    protected override void OnLateFrame() => StandOnSlope();

    protected override void OnDisabled() => Cleanup();

    // All tiers before it are bought, too.
    private static int CountTo(Season.Season season, int index) => index + 1 - season.NumTierThresholdsMet;

    private static int PriceTo(Season.Season season, int index) => CountTo(season, index) * season.tierGlimmeriteCost;

    private void SetUI()
    {
        var tier = _season.tiers![_index];
        _header.SetTextLocalized("SeasonThresholdDisplayHeader", tier.DisplayIndex);
        var (hasPremium, hasSupremium) = (_parent!.HasPremiumEntitlement, _parent.HasSupremiumEntitlement);
        _standardReward.Show(tier.rewards, tier.thresholdMet, isOwned: true, tier.standardClaimed);
        _premiumReward.Show(tier.premiumRewards, tier.thresholdMet, hasPremium, tier.premiumClaimed);
        _supremiumReward.Show(tier.supremiumRewards, tier.thresholdMet, hasSupremium, tier.supremiumClaimed);
        _purchaseTierIcon.SetActive(!tier.thresholdMet);
        priceTxt.Value = FormatUtil.FormatAmount(PriceTo(_season, _index));
        // Rewards on a track the player doesn't own aren't counted, so a reached tier with nothing
        // else left shows the reached icon instead of the ready frame.
        var isReady = tier.CountClaimable(hasPremium, hasSupremium) > 0;
        _reachedIcon.SetActive(tier.thresholdMet && !isReady);
        _readyFrame.SetActive(isReady);
        _tierButton.Object.SetActive(!tier.thresholdMet);
        _exclusiveTierFrame.SetActive(tier.ShouldBeHighlighted);
    }

    private void Cleanup()
    {
        _parent?.OnUpdate.Remove(SetUI);
        _parent = null;
        _exclusiveTierFrame.SetActive(false);
    }

    private void StandOnSlope()
    {
        if (Object.Rect.ParentRect is not { } content) return;
        // The view's own offset plus that of the content it sits in: 1000 and -400 give 440 +
        // 0.093 * 600 = 495.8.
        var height = LowestStep + Slope * (Object.Rect.OffsetMin.X + content.OffsetMin.X);
        // Differences of half a unit or less are skipped, so a resting list doesn't set its
        // heights every frame.
        if (Math.Abs(_step.Rect.Height - height) > 0.5f) _step.Rect.Height = height;
    }

    private void Buy() => PurchaseThroughTier(_season, _progressDisplay!, _index);
}
