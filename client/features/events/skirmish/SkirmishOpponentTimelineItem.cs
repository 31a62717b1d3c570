/*
 * Fills one row of a list from a skirmish battle and opens a popup about the opponent when the row
 * is pressed. Set may run again with another battle, because the press handler is added in
 * OnCreated and reads Ship only at the moment of the press.
 */
using VirtualList;

/// <summary>One battle of a skirmish: the opponent, and what a victory is worth.</summary>
public sealed class SkirmishOpponentTimelineItem : Component, IViewFor<GameEvent.SkirmishBattle>
{
    private readonly Button btn = null!;
    private readonly WebSprite opponentPreview = null!;
    private readonly Text nameText = null!;
    private readonly Text hullAmountText = null!;
    private readonly Text shieldAmountText = null!;
    private readonly Text victoryPointsText = null!;

    public Ship? Ship { get; private set; }

    public void Set(GameEvent.SkirmishBattle battle)
    {
        Ship = battle.Opponent;
        opponentPreview.ImageRef = Ship?.icon;
        nameText.Value = Ship?.name ?? "";
        // A battle without an opponent shows zeros and an empty name.
        hullAmountText.Value = FormatUtil.FormatAmount((int)(Ship?.hull ?? 0));
        shieldAmountText.Value = FormatUtil.FormatAmount(Ship?.shields ?? 0);
        victoryPointsText.Value = $"+{FormatUtil.FormatAmount(battle.Vp)}";
    }

    protected override void OnCreated() => btn.OnClick.Add(() =>
    {
        if (Ship is not null) ItemInfoPopup.ShowOpponentShip(Ship);
    });
}
