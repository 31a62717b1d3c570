namespace Game.Activities;

/// <summary>How far the captain has come, and the button that claims all that has been reached.</summary>
public sealed class SeasonProgressDisplay : Component
{
    private readonly TimerDisplay _timerDisplay = null!;
    private readonly ProgressBar _progressSlider = null!;
    private readonly Text _headerLabel = null!;
    private readonly Text _currentTierLabel = null!;
    private readonly Text _progressLabel = null!;
    private readonly Button _claimButton = null!;
    private readonly SceneObject _claimParticles = null!;

    private Season.Season? _season;
    private UIPanel? _parent;
    private Action? _refreshPanel;

    /// <param name="refreshPanel">Shows the tiers anew, once something has been claimed.</param>
    public void Show(UIPanel parent, Season.Season season, Action refreshPanel)
    {
        Hide();
        (_parent, _season, _refreshPanel) = (parent, season, refreshPanel);
        season.OnChanged.Add(SetUI);
        Account.Instance.entitlements.OnEntitlementsUpdated.Add(SetUI);
        SetUI();
    }

    public void Hide()
    {
        _season?.OnChanged.Remove(SetUI);
        Account.Instance.entitlements.OnEntitlementsUpdated.Remove(SetUI);
        _timerDisplay.Clear();
        (_season, _parent, _refreshPanel) = (null, null, null);
    }

    /// <summary>An answer may come when nothing is shown any more.</summary>
    public void SetUI()
    {
        if (_season is not { } season) return;
        _headerLabel.SetPlain(season.title ?? "");
        if (season.ActiveThreshold is { } tier)
        {
            _currentTierLabel.Value = FormatUtil.FormatAmount(season.NumTierThresholdsMet);
            _progressSlider.Value = tier.CurrentProgressPercent(season.points);
            if (tier.thresholdMet) _progressLabel.SetTextLocalized("SeasonAllTiersReached");
            else _progressLabel.SetTextLocalized("SeasonTierProgress", tier.CurrentProgressPoints(season.points), tier.GoalProgressPoints, tier.DisplayIndex);
        }
        var count = season.NumUnclaimedTierRewards;
        _claimButton.Interactable = count > 0;
        _claimParticles.SetActive(count > 0);
        _claimButton.SetKey(count switch { 0 when season.ActiveThreshold is { thresholdMet: true } => "AllThresholdRewardsClaimed", 0 => "SeasonNothingToClaim", 1 => "SeasonTierRedeemableRewardCountOne", _ => "SeasonTierRedeemableRewardCount" }, count);
        // Last, as it may be over by now.
        _timerDisplay.Set(season.endAt, End, clearOnComplete: true);
    }

    /// <summary>Shows what has been claimed or bought, on the tiers, too.</summary>
    public void ShowAnew()
    {
        SetUI();
        _refreshPanel?.Invoke();
    }

    protected override void OnDestroyed() => Hide();

    private void End()
    {
        _parent?.Close();
        SeasonsPanel.Open(seasonJustCompleted: true);
    }

    private void Claim() => _season?.Claim(ShowAnew);
}
