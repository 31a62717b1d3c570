using ShipBattle;

/// <summary>A status on the card of an action: one that the action brings, or one that its ability waits for.</summary>
public sealed class ActionStatusMark : Component
{
    private readonly Box back = null!;
    private readonly WebSprite icon = null!;
    private readonly Image waitingImg = null!;
    private readonly Text label = null!;

    /// <summary>As the sign that the ship will have then.</summary>
    public void ShowBrought(UnitStatus status) => Show(status, isWaiting: false, Theme.Color("well").WithAlpha(0.85f), Theme.Color("warning"), Color.White);

    /// <param name="status">What the ability needs.</param>
    /// <param name="isThere">Amber when the ship has it; otherwise an hourglass says that there is something to wait for.</param>
    public void ShowNeeded(UnitStatus status, bool isThere)
    {
        if (isThere) Show(status, isWaiting: false, Theme.Color("main"), Theme.Color("on-main"), Theme.Color("on-main"));
        else Show(status, isWaiting: true, Theme.Color("well").WithAlpha(0.85f), Theme.Color("muted"), Theme.Color("muted"));
    }

    private void Show(UnitStatus status, bool isWaiting, Color behind, Color text, Color tint)
    {
        Object.SetActive(status != UnitStatus.None);
        if (status == UnitStatus.None) return;
        icon.ImageRef = ShipBattleStatusIcon.GetIconRef(status);
        icon.Object.SetActive(!isWaiting);
        waitingImg.Object.SetActive(isWaiting);
        label.Value = BattleTexts.ShortNameFor(status);
        (back.Color, back.To, label.Color, icon.Color) = (behind, behind, text, tint);
    }
}
