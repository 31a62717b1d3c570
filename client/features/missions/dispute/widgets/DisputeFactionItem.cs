/*
 * Shows one faction's points against the dispute's minimum, and optionally the points an answer
 * would add. Set stores the data and follows the faction's change signal, so UpdatePoints redraws
 * bars, amounts and colours when points change. UpdateControls then picks between the resolve and
 * the shuttle group, and runs again when AllowResolution is set. Several widgets are optional, so
 * the same class serves layouts that lack them. Set must come before SetFrom copies from an item
 * or a points update runs, since both rely on the stored dispute and faction.
 */
using Game;

/// <summary>How a faction stands in a dispute, on the way to the points with which it can win. It may show what an answer would add.</summary>
public sealed class DisputeFactionItem : Component
{
    private const double MoveTime = 1;

    private readonly WebSprite? factionImage;
    private readonly WebSprite? factionPortrait;
    private readonly Text factionNameText = null!;
    private readonly AnimatedSlider influenceSlider = null!;
    private readonly ProgressBar? influenceAddedSlider;
    private readonly Text currentAmountText = null!;
    private readonly Text futureAmountText = null!;
    private readonly Text totalAmountText = null!;
    private readonly NotificationIcon? factionMissionCount;
    private readonly CanvasGroup? resolveGroup;
    private readonly Button? factionMissionBtn;
    private readonly CanvasGroup? shuttleGroup;

    // Where they are, all is in the faction's own colour.
    private readonly Box? frame;
    private readonly Box? light;

    private Dispute? _dispute;
    private Dispute.FactionData? _factionData;
    private bool _allowResolution = true;

    /// <summary>Shown as what an answer would bring.</summary>
    public bool narrativeResponseMode { get; private set; }

    public float addedPoints { get; private set; }

    /// <summary>Whether the way to the faction's victory may be shown.</summary>
    public bool AllowResolution
    {
        get => _allowResolution;
        set
        {
            _allowResolution = value;
            UpdateControls();
        }
    }

    /// <summary>Whether the way to the faction's shuttle missions is there.</summary>
    public bool HasMissions { set => factionMissionBtn?.Object.SetActive(value); }

    /// <summary>
    /// At least 1, so a dispute with a minimum of 0 does not divide by zero.
    /// </summary>
    private float Needed => MathF.Max(1, _dispute!.min_points);

    public void Set(Dispute dispute, Dispute.FactionData faction, float added = 0, bool isAnswer = false)
    {
        (_dispute, _factionData, addedPoints, narrativeResponseMode) = (dispute, faction, added, isAnswer);
        shuttleGroup?.SetVisible(!GamePlaces.Get<ShuttlesPlace>().IsLocked);
        factionNameText.Value = faction.name ?? "";
        factionImage?.Object.SetActive(!isAnswer);
        factionImage?.ImageRef = faction.icon;
        factionPortrait?.ImageRef = faction.portrait;
        factionMissionCount?.SetCount(Item.InventoryCount(Character.Get.FindFactionById(faction.id)?.shuttle_token_id ?? 0));
        this.Follow(UpdatePoints, faction.Changed);
        // Comes after UpdatePoints is hooked up, because that method puts this bar back to the
        // present points. With 50 points, 30 added and 200 needed it stands at 0.4.
        if (added != 0) influenceAddedSlider?.Value = (faction.points + added) / Needed;
    }

    /// <summary>Shows the same as another one.</summary>
    public void SetFrom(DisputeFactionItem other)
    {
        Set(other._dispute!, other._factionData!, other.addedPoints, other.narrativeResponseMode);
        // Set hides the image for an answer, but the copy shows it in either mode.
        factionImage?.Object.SetActive(true);
    }

    /// <summary>The points that were to be added have been.</summary>
    public void AnimateAcquisition()
    {
        // Moves the main bar up to the preview and never backwards. The points themselves stay as
        // they are until the faction reports a change.
        if (influenceAddedSlider is { } added && influenceSlider.value < added.Value) influenceSlider.AnimateToValue(added.Value, duration: MoveTime);
    }

    private void OpenFactionMissions() => FeatureUnlocks.CheckShuttleAdventure(() => ShuttleBayPanel.OpenToFaction(_factionData!.id));

    private void UpdatePoints()
    {
        // The old value is read before it is overwritten below. With 200 needed, going from 40 to
        // 60 starts the bar at 0.2 and moves it to 0.3. A negative old value, or points that fell,
        // puts the bar straight at its target.
        var (points, before) = (_factionData!.points, _factionData.previouslyViewedPoints);
        var target = Math.Clamp(points / Needed, 0, 1);
        // Only what is new moves.
        influenceSlider.SetValue(before >= 0 && before < points ? Math.Clamp(before / Needed, 0, 1) : target);
        if (influenceSlider.value < target) influenceSlider.AnimateToValue(target, duration: MoveTime);
        // Stored on the faction data, not on this item, so a redraw with the same points does not
        // move the bar again.
        _factionData.previouslyViewedPoints = points;
        // What was to be added has been, once points come.
        influenceAddedSlider?.Value = target;

        var current = Percent(points);
        // The difference of two rounded values, so that both numbers add up on screen. With 400
        // needed, 50 points and 5 added, 12 and 14 give +2, although 5 alone would round to 1.
        var future = Percent(points + addedPoints) - current;
        currentAmountText.Value = FormatUtil.Percent(current);
        // An answer that adds points shows its gain in place of the present amount.
        currentAmountText.Object.SetActive(!narrativeResponseMode || addedPoints <= 0);
        futureAmountText.Value = FormatUtil.Percent($"{(future < 0 ? "-" : "+")}{Math.Abs(future)}");
        totalAmountText.Value = $"/{_dispute!.min_points}";
        // A framed layout keeps the faction's colour whatever the points. Only without a frame
        // does reaching the minimum change the colour.
        if (frame is not null) ShowColor(FactionColors.Of(_factionData.icon));
        else if (points >= _dispute.min_points) ShowFull(UIConfig.UIColor.BtnOrange);
        else factionNameText.Color = Theme.Color("text");
        UpdateControls();
    }

    private void ShowFull(Color color)
    {
        factionNameText.Color = color;
        if (influenceSlider.Get<ProgressBar>() is { } bar) (bar.FillColor, bar.FillTo) = (color, color);
    }

    /// <summary>
    /// Called only when there is a frame; the light and the bar may be missing.
    /// </summary>
    private void ShowColor(Color color)
    {
        var pale = Color.Lerp(color, Color.White, 0.35f);
        frame!.EdgeColor = color;
        if (light is not null) (light.Color, light.To) = (color.WithAlpha(0.24f), color.WithAlpha(0));
        currentAmountText.Color = pale;
        if (influenceSlider.Get<ProgressBar>() is { } bar) (bar.FillColor, bar.FillTo) = (color, pale);
    }

    /// <summary>
    /// Halves go to the even number, so 12.5 becomes 12. Unlike the bar it is not capped: 500 of
    /// 400 gives 125.
    /// </summary>
    private int Percent(float points) => (int)MathF.Round(points / Needed * 100, MidpointRounding.ToEven);

    private void UpdateControls()
    {
        // AllowResolution may be set before any faction is, and some layouts lack one of the
        // groups.
        if (_factionData is null || resolveGroup is null || shuttleGroup is null) return;
        var canResolve = _factionData.points >= _dispute!.min_points && _factionData.resolution_mission_id >= 1;
        // With neither a victory to resolve nor a shuttle token, both groups stay as they were.
        if (_allowResolution && !canResolve && _factionData.shuttle_token < 1) return;
        resolveGroup.SetVisible(_allowResolution && canResolve);
        // The exact opposite of the line above, so one group is shown at a time.
        shuttleGroup.SetVisible(!_allowResolution || !canResolve);
    }
}
