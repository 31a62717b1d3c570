/*
 * Shows one RankingTier. Set fills the texts and rewards and switches the parts that depend on the
 * state, and Paint then gives edge, knot, bridge and mark one common tone. Both set their values
 * for all states, so that a row can be given another tier.
 */
using VirtualList;

/// <summary>
/// A tier of rewards, as a rung of a ladder: the player's own has his face beside it, one to claim glows, and one that is claimed has a
/// check mark.
/// </summary>
public sealed class RankingTierRow : Component, IViewFor<RankingTier>
{
    private Box back = null!;
    private Box knot = null!;
    private Box bridge = null!;
    private CrewAvatarDisplay face = null!;
    private Image mark = null!;
    private Text titleText = null!;
    private Text noteText = null!;
    private RewardScrollView rewards = null!;

    public void Set(RankingTier tier)
    {
        titleText.Value = tier.Title;
        noteText.Object.SetActive(!string.IsNullOrEmpty(tier.Note));
        noteText.Value = tier.Note ?? "";
        rewards.Set(tier.Rewards, doAni: false, preview: false);
        // The 1 matters too: it undoes the dimming when a row that showed a claimed tier gets
        // another.
        rewards.Object.GetOrAdd<CanvasGroup>().Alpha = tier.State == TierState.Claimed ? 0.45f : 1;

        // Face and knot take turns: exactly one of them is on.
        face.Object.SetActive(tier.State == TierState.Own);
        knot.Object.SetActive(tier.State != TierState.Own);
        if (tier.State == TierState.Own) face.CrewAvatar = Character.Get.crewAvatar;
        mark.Object.SetActive(tier.State is TierState.Claimable or TierState.Claimed);
        // Own and Other get the exclamation mark too, but the line before has hidden it.
        mark.Sprite = Sprites.Get(tier.State == TierState.Claimed ? "check" : "exclamation");
        Paint(tier.State);
    }

    private void Paint(TierState state)
    {
        var isLit = state is TierState.Own or TierState.Claimable;
        var tone = isLit ? UIConfig.UIColor.Orange : state == TierState.Claimed ? Theme.Color("good") : UIConfig.UIColor.BlueHighlight;
        (back.Color, back.To) = isLit ? (Color.Parse("#4A3510F5"), Color.Parse("#1B1509F5")) : (Theme.Color("panel").WithAlpha(0.92f), Theme.Color("panel-low").WithAlpha(0.92f));
        (back.EdgeColor, back.EdgeTo, back.Glow) = (tone, tone.WithAlpha(0.35f), isLit ? 24 : 0);
        (knot.EdgeColor, bridge.Color, mark.Color, titleText.Color) = (tone, tone, tone, state == TierState.Claimed ? Theme.Color("muted") : tone);
    }
}
