/*
 * Shows one division as a step with its ship, lock, rank and reward. PvpDivisionsPanel hands it a
 * division through Set, or null to empty it, and calls Rise for the entrance. Set draws what is
 * known at once and requests a stale rank or missing rewards; OnRankChanged follows the division's
 * events and fills in those texts. The buttons lead on to the opponents, or back to the panel for
 * the ranking.
 */
using Pvp;

/// <summary>A league as a step: who is admitted, the player's rank, and what it is worth.</summary>
public sealed class PvpDivisionItem : Component
{
    private const double RiseTime = 0.25, ShipTime = 0.35, Interval = 0.08, UnlockTime = 0.9;
    private const float Depth = 400, Height = 260;

    private static readonly Color _dark = new(0.13f, 0.14f, 0.18f);

    private readonly CanvasGroup step = null!;
    private readonly WebSprite shipImage = null!;
    private readonly Text nameTxt = null!;
    private readonly Text descriptionTxt = null!;
    private readonly Text rankTxt = null!;
    private readonly CanvasGroup rewardGroup = null!;
    private readonly Text rewardTxt = null!;
    private readonly ItemDisplay reward = null!;
    private readonly List<Box> tierBorder = [];
    private readonly List<Box> tierLight = [];
    private readonly WebSprite tierIcon = null!;
    private readonly CanvasGroup lockIcon = null!;
    private readonly Button opponentsBtn = null!;

    private Division? _division;

    /// <param name="division">None when null.</param>
    /// <param name="isMain">Whether this is where the player goes on.</param>
    public void Set(Division? division, bool isMain)
    {
        // Stored before the null check, so that OnRankChanged finds null and does nothing once the
        // step has been emptied.
        _division = division;
        Object.SetActive(division is not null);
        if (division is null)
        {
            reward.Set((Reward?)null);
            return;
        }
        (nameTxt.Value, descriptionTxt.Value, tierIcon.ImageRef, tierIcon.Color) = (division.name, division.description, division.GetDivisionImage(), division.GetDivisionColor());
        var (tone, captain) = (division.GetDivisionColor(), Character.Get);
        foreach (var border in tierBorder) (border.EdgeColor, border.EdgeTo) = (tone, tone.WithAlpha(isMain ? 0.6f : 0.25f));
        // Takes the hue of the division but keeps the transparency each light already has, so
        // calling Set again does not fade them.
        foreach (var light in tierLight) (light.Color, light.To, light.GlowColor) = (tone.WithAlpha(light.Color.A), tone.WithAlpha(light.To.A), tone.WithAlpha(0.75f));
        this.Follow(OnRankChanged, division.RankChanged, division.RewardsChanged);
        if (division.IsRankStale) PvpMessages.PlayerRank(division.id).OnError(ErrorPanel.DoStandardError).Send();
        // Null means not fetched; an empty list counts as an answer and is not asked for again.
        if (division.CurrentRewardTiers is null) PvpMessages.Rewards(division.id).OnError(ErrorPanel.DoStandardError).Send();

        var isOpen = division.CanUseAny(captain.ships);
        ShowShip(division, isOpen);
        opponentsBtn.Interactable = isOpen;
        opponentsBtn.SetMain(isMain, otherwise: "secondary");
        descriptionTxt.Color = isOpen ? Theme.Color("muted") : Theme.Color("bad");
        lockIcon.Object.SetActive(!isOpen);
        // Unlock fades the lock to nothing, and the step is used again for later divisions, so the
        // lock must be made visible anew.
        lockIcon.Alpha = 1;
        // Comes last, because it darkens the ship that ShowShip has just drawn bright and shows
        // the lock that was just hidden.
        if (division.recentlyUnlocked && isOpen) Unlock(division);
    }

    /// <summary>The step comes up from below, and the ship sinks into its light.</summary>
    public void Rise(int order)
    {
        // Each step starts 0.08 seconds after the one before. The third, with order 2, starts at
        // 0.16, stands at 0.41, and its ship has landed at 0.76.
        var delay = order * Interval;
        (step.Alpha, step.Object.Rect.AnchoredPosition) = (0, new(0, -Depth));
        step.TweenAlpha(1, RiseTime).Delay(delay);
        step.Object.Rect.TweenAnchoredPosition(default, RiseTime).Ease(Ease.OutCubic).Delay(delay);
        // Moves the parent of the image, while Set and Unlock change only the image itself.
        var ship = shipImage.Object.Parent!.Rect;
        ship.AnchoredPosition = new(0, Height);
        ship.TweenAnchoredPosition(default, ShipTime).Ease(Ease.OutCubic).Delay(delay + RiseTime);
    }

    /// <summary>The captain's own ship where one is admitted, or one of those that would be.</summary>
    private void ShowShip(Division division, bool isOpen)
    {
        var captain = Character.Get;
        // The ship of the saved setup comes first; if it isn't found, the strongest one that the
        // division admits takes its place.
        var own = captain.FindShip(division.setup?.shipId ?? 0) ?? captain.FindStrongestShip(division.CanUseShip);
        // For a closed division, the first preview whose rarity lies within the limits, both
        // included. With no such entry the image is null.
        shipImage.ImageRef = isOpen ? own?.icon : ShipSchematicManager.instance.GetShipPreviewEntries()?
            .Find(entry => entry.info?.ship is { } ship && ship.rarity >= division.minShipRarity && ship.rarity <= division.maxShipRarity)?.info!.ship!.icon;
        shipImage.Color = isOpen ? Color.White : _dark;
    }

    /// <summary>Once: the lock falls off, and the ship brightens.</summary>
    private void Unlock(Division division)
    {
        // Cleared first, so the next Set, which follows every change of the buildable ships, does
        // not play it again.
        division.recentlyUnlocked = false;
        UISoundMgr.PlayClip(Sounds.Get("crowd_cheers"));
        lockIcon.Object.SetActive(true);
        lockIcon.Object.Rect.AnchoredPosition = default;
        shipImage.Color = _dark;
        // The lock waits 0.45 seconds and is gone at 0.9; the ship starts to brighten at 0.45 and
        // is done at 1.35.
        lockIcon.TweenAlpha(0, UnlockTime / 2).Delay(UnlockTime / 2).OnComplete(() => lockIcon.Object.SetActive(false));
        shipImage.TweenColor(Color.White, UnlockTime).Delay(UnlockTime / 2);
    }

    private void OnRankChanged()
    {
        if (_division is null) return;
        UpdateRankText(_division);
        UpdateRewardDisplay(_division);
    }

    private void UpdateRankText(Division division)
    {
        var hasRank = division.rank > 0;
        // A rank below 1 is none. "Unranked" appears only once the server has answered; until then
        // the text stays empty.
        rankTxt.Value = hasRank ? $"#{FormatUtil.FormatAmount(division.rank)}" : division.HasFetchedRank ? LanguageManager.Get("Unranked") : "";
        (rankTxt.Size, rankTxt.Color) = hasRank ? (56, Theme.Color("text")) : (32, Theme.Color("muted"));
    }

    /// <summary>What the player's rank would win now, or the least that there is to win.</summary>
    private void UpdateRewardDisplay(Division division)
    {
        var tiers = division.CurrentRewardTiers;
        var isKnown = tiers is { Length: > 0 } && division.HasFetchedRank;
        rewardGroup.Object.SetActive(isKnown);
        if (!isKnown) return;
        // Takes the first tier that reaches the rank, which is the best one only while tiers run
        // from the smallest percentage up. With 200 players and tiers of 1, 10 and 50 percent, the
        // last ranks are 2, 20 and 100: rank 15 gets the second, and rank 150 none, so the last
        // tier is shown as something to aim for.
        var own = division.rank > 0 ? Array.Find(tiers!, tier => tier.PredictedRank(division.SizeForRewardCalculation) >= division.rank) : null;
        rewardTxt.SetTextLocalized(own is null ? "pvpAspirationalReward" : "pvpDivisionReward");
        reward.Set((own ?? tiers![^1]).rewards.FirstOrDefault());
    }

    private void ShowOpponents() => PVPMatchPanel.Open(_division);

    private void ShowLeaderboard()
    {
        if (_division is { } division) Object.GetInParents<PvpDivisionsPanel>()!.OpenLeaderboard(division);
    }
}
