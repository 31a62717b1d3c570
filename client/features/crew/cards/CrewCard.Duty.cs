/*
 * Shows on the card what a crew member is busy with, whether it is frozen and whether it is in
 * overflow. ShowCrew calls ShowDuty and ShowOverflowInfo whenever it draws the card, while
 * UpdateDurationTime follows the passing seconds. A part that the layout lacks is null, and is
 * skipped.
 */
using Game;

/// <remarks>What keeps the crew member from other tasks.</remarks>
public sealed partial class CrewCard
{
    private const float FrozenAlpha = 0.7f;

    private static readonly ImageRef _shuttleIcon = new("shuttle_icon", "atlas_qvm_icons_info");
    private static readonly ImageRef _voyageIcon = new("voyages/voyage_icon");

    private SceneObject? lockedGroup;
    private Text? lockedText;
    private SceneObject? statusOverlayGrp;
    private WebSprite? statusImg;
    private Text? statusTxt;
    private CanvasGroup? portraitGroup;
    private SceneObject? immortalStatusLabel;

    private SceneObject? overflowGroup;
    private Text? overflowText;
    private Text? overflowTimer;
    private SceneObject? overflowFusibleIndicator;
    private SceneObject? overflowDuplicateIndicator;

    /// <summary>Whether the card says what a busy crew member does. Set before the crew member.</summary>
    public bool showActiveStatus { get; set; }

    /// <summary>
    /// Read only while ShowDuty runs, so another colour shows at the next refresh.
    /// </summary>
    public Color lockedColor { get; set; } = new(0.5f, 0.5f, 0.5f);

    private void ShowDuty(Crew shown)
    {
        // Whoever has been given a seat is still here until the ship leaves.
        var isBusy = shown.ActiveStatus is not (CrewActiveStatus.Idle or CrewActiveStatus.PendingOnShuttle or CrewActiveStatus.PendingOnVoyage);
        // The first match wins: somebody on a voyage who also has a battle station gets the voyage
        // icon and text. A battle station has a text without an icon, and a null key hides the
        // overlay.
        var (icon, key) = shown switch
        {
            { ActiveStatus: CrewActiveStatus.OnShuttle } => (_shuttleIcon, "CrewCardStatusShuttle"),
            { ActiveStatus: CrewActiveStatus.OnVoyage } => (_voyageIcon, "CrewCardStatusVoyage"),
            { PassiveStatus: CrewPassiveStatus.InBattleStation } => (null, "CrewCardStatusBattleStation"),
            _ => default((ImageRef?, string?)),
        };
        statusOverlayGrp?.SetActive(key is not null);
        statusImg?.Object.SetActive(icon is not null);
        statusImg?.ImageRef = icon;
        if (key is not null) statusTxt?.Key = key;

        lockedGroup?.SetActive(showActiveStatus && isBusy);
        lockedText?.Value = shown.LocalizedActiveStatus() ?? "";
        // Where the card doesn't say what keeps somebody away, nothing does.
        var tellsDuty = statusOverlayGrp is not null || lockedGroup is not null && showActiveStatus;
        // With a lockedGroup, no overlay and showActiveStatus off, somebody on a voyage keeps a
        // white portrait; with an overlay it takes lockedColor either way.
        portrait?.Color = isBusy && tellsDuty ? lockedColor : UIConfig.UIColor.White;
        portraitGroup?.Alpha = shown.IsFrozen ? FrozenAlpha : 1;
        immortalStatusLabel?.SetActive(shown.IsFrozen);
    }

    private void ShowOverflowInfo(Crew shown)
    {
        if (overflowGroup is null) return;
        overflowGroup.SetActive(shown.InOverFlow);
        if (!shown.InOverFlow) return;
        overflowText?.SetTextLocalized("CrewOverflow", shown.shortName);
        var uniqueness = shown.GetUniqueness();
        overflowFusibleIndicator?.SetActive(uniqueness == Crew.Uniqueness.FUSIBLE);
        overflowDuplicateIndicator?.SetActive(uniqueness == Crew.Uniqueness.DUPLICATE);
    }

    private void UpdateDurationTime()
    {
        // Once the expiration is complete the timer keeps its last text.
        if (crew is { InOverFlow: true, expiration.IsIncomplete: true }) overflowTimer?.Value = crew.expiration.FormatSecondsFromNow();
    }
}
