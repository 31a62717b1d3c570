/*
 * Declares a popup on the confirmations layer that takes a crew member, a reward or an item, with
 * a signal for the end of its animations.
 */
using Game.Archetype;

/// <summary>Reveals one notable reward, and says when that is over.</summary>
public sealed class SpecialRewardPopup : UIPanel
{
    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Confirmations;

    public Signal PopupAnimationsComplete { get; } = new();

    /// <summary>
    /// The panel must exist already: FindPanel can give null, and the ! only quiets the compiler.
    /// </summary>
    public static SpecialRewardPopup Get() => UIMgr.Instance.FindPanel<SpecialRewardPopup>()!;

    public void ShowCrew(Crew c, Vector3 startPos = default, Vector3 exitPos = default, float displayTime = 2, bool enableSurpriseRarity = false) { }
    public void ShowReward(Reward r, Vector3 startPos = default, Vector3 exitPos = default, float displayTime = 2, string? smallTextKeyOverride = null, bool playJackpot = false) { }
    public void ShowItem(IDisplayableItemArchetype i, Vector3 startPos = default, Vector3 exitPos = default, float displayTime = 2, string? smallTextKeyOverride = null, bool playJackpot = false) { }
}
