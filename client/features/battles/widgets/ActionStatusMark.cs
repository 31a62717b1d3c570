using ShipBattle;

/// <summary>A status on the card of an action: one that the action brings, or one that its ability waits for.</summary>
public sealed class ActionStatusMark : Component
{
    private readonly Box back = null!;
    private readonly WebSprite icon = null!;
    private readonly SceneObject waitingImg = null!;
    private readonly SceneObject readyImg = null!;
    private readonly Text label = null!;
    private UnitStatus _status;

    /// <summary>With the sign that the ship will have then.</summary>
    public void ShowBrought(UnitStatus status)
    {
        if (!Show(status, Theme.Color("well").WithAlpha(0.85f), Theme.Color("warning"))) return;
        icon.Object.SetActive(true);
        icon.ImageRef = ShipBattleStatusIcon.GetIconRef(status);
    }

    /// <param name="status">What the ability needs.</param>
    /// <param name="isThere">Amber when the ship has it; otherwise an hourglass says that there is something to wait for.</param>
    public void ShowNeeded(UnitStatus status, bool isThere)
    {
        var (behind, text) = isThere ? ("main", "on-main") : ("well", "muted");
        if (Show(status, Theme.Color(behind).WithAlpha(isThere ? 1 : 0.85f), Theme.Color(text))) (isThere ? readyImg : waitingImg).SetActive(true);
    }

    protected override void OnCreated() => this.Follow(ShowName);

    private void ShowName() => label.Value = _status == UnitStatus.None ? "" : BattleTexts.ShortNameFor(_status);

    private bool Show(UnitStatus status, Color behind, Color text)
    {
        Object.SetActive(status != UnitStatus.None);
        if (status == UnitStatus.None) return false;
        icon.Object.SetActive(false);
        waitingImg.SetActive(false);
        readyImg.SetActive(false);
        _status = status;
        ShowName();
        (back.Color, back.To, label.Color) = (behind, behind, text);
        return true;
    }
}
