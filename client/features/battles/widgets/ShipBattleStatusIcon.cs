/*
 * Shows one battle status as an icon, a name and a short punch of the scale. Set is the way in: it
 * keeps the whole status value, while icon and name both come from the one status that
 * UnitStatusUtil.FirstOf picks, so they agree even when several are combined. GetIconRef is
 * static, so the icon can be looked up without a widget.
 */
using ShipBattle;

/// <summary>A status that a ship has in battle, with its name.</summary>
public sealed class ShipBattleStatusIcon : Component
{
    private const string Atlas = "atlas_qvm_icons_info";
    private const string NewerAtlas = "atlas_qvm_icons2_info";
    private const double PunchTime = 0.5;

    public static readonly ImageRef
        STATUS_ICON_POSITION = new("sb_advantage", Atlas), STATUS_ICON_CLOAK = new("sb_cloak", Atlas), STATUS_ICON_BOARDING = new("sb_boarding", Atlas),
        STATUS_ICON_BOARDING_BLOCKED = new("icon_shipability_blockedBoarding", NewerAtlas),
        STATUS_ICON_SHIELDS_CORVANE = new("icon_shipability_disruptShield", NewerAtlas), STATUS_ICON_CLOAK_IMPALER = new("sb_tracking", Atlas),
        STATUS_ICON_JUST_HIT = new("sb_just_hit", Atlas), STATUS_ICON_UNKNOWN = new("question_icon", Atlas);

    private readonly WebSprite? icon;
    private readonly CanvasGroup tooltipGroup = null!;
    private readonly Text tooltipText = null!;
    private readonly Particles? entranceEffect;

    public UnitStatus Status { get; private set; }

    /// <summary>Of several statuses, the first has its icon shown.</summary>
    public static ImageRef GetIconRef(UnitStatus status) => UnitStatusUtil.FirstOf(status) switch
    {
        UnitStatus.Position => STATUS_ICON_POSITION,
        UnitStatus.Cloak => STATUS_ICON_CLOAK,
        UnitStatus.Boarding => STATUS_ICON_BOARDING,
        UnitStatus.BoardingBlocked => STATUS_ICON_BOARDING_BLOCKED,
        UnitStatus.ShieldsCorvane => STATUS_ICON_SHIELDS_CORVANE,
        UnitStatus.CloakImpaler => STATUS_ICON_CLOAK_IMPALER,
        UnitStatus.JustHitEnemy => STATUS_ICON_JUST_HIT,
        _ => STATUS_ICON_UNKNOWN,
    };

    public void Set(UnitStatus status)
    {
        Status = status;
        // The key is built from the name of the status, so Cloak gives "ShipStatusCloak"; renaming
        // a status changes the key that is looked up. One without a case in GetIconRef gets the
        // question icon but still its own key.
        tooltipText.Key = $"ShipStatus{UnitStatusUtil.FirstOf(status)}";
        tooltipGroup.Alpha = 1;
        tooltipGroup.Transform.PunchScale(new(1.1f, 1.1f, 1), PunchTime, vibrations: 1, elasticity: 0);
        icon?.ImageRef = GetIconRef(status);
        // Icon and effect are optional: without them the name is still shown and punched.
        entranceEffect?.Play();
    }

    protected override void OnCreated() => tooltipGroup.SetUsable(false);
}
