/*
 * Shows one of the ship's own actions with its name, its effect in short and its status marks. Set
 * hands the action to actionDisplay, and the other methods read it back from there, so Set has to
 * come before ShowStatuses.
 */
namespace ShipBattle;

/// <summary>What a ship itself can do in battle.</summary>
public sealed class ShipAbilityCard : Component
{
    private readonly ShipBattleActionDisplay actionDisplay = null!;
    private readonly Text nameTxt = null!;
    private readonly Text effectTxt = null!;
    private readonly ActionStatusMarks statusMarks = null!;

    public UnitAction? Action => actionDisplay.Action;

    public void Set(UnitAction action, ShipInfo ship)
    {
        actionDisplay.Set(action, showCombinedStat: true, ship);
        nameTxt.Value = action.name;
        this.Follow(ShowEffect);
    }

    /// <param name="brought">All that others bring.</param>
    public void ShowStatuses(UnitStatus brought) => statusMarks.Set(Action, UnitStatusUtil.Covers(brought, Action?.ability?.condition ?? UnitStatus.None));

    protected override void OnCreated() => actionDisplay.RegisterPopupOnLongPress();

    /// <summary>
    /// An action without an ability counts with the amount 0, and a card without an action has no
    /// text.
    /// </summary>
    private void ShowEffect() => effectTxt.Value = Action is { } action ? BattleTexts.ShortFor(action, action.ability?.amount ?? 0) : "";
}
