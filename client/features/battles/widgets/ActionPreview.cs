using ShipBattle;

/// <summary>Explains an action beside its picture while that is held.</summary>
public sealed class ActionPreview
{
    // The panel may still load when the player lets go.
    private bool _isWanted;

    /// <param name="action">What to explain.</param>
    /// <param name="rect">Its picture.</param>
    /// <param name="color">The colour of the stat that it raises.</param>
    /// <param name="onEngage">What a button in the explanation does; without it there is none.</param>
    /// <param name="skill">The skill that the action's place asks for.</param>
    /// <param name="isInBattle">Whether it is too late to change the equipment.</param>
    public void Show(UnitAction action, RectTransform rect, Color color, Action? onEngage = null, Skill skill = Skill.none, bool isInBattle = false)
    {
        if (!UIMgr.Instance.CanGotoPanel<ActionPreviewPopup>()) return;
        _isWanted = true;
        UIMgr.Instance.EnsurePanel<ActionPreviewPopup>(panel =>
        {
            if (!_isWanted || rect.Object.IsDestroyed) return;
            panel.Open();
            panel.Set(action, rect, color, onEngage, enableClose: false, skill, isInBattle);
        });
    }

    public void Hide()
    {
        if (!_isWanted) return;
        _isWanted = false;
        UIMgr.Instance.FindPanel<ActionPreviewPopup>()?.ClosePreview();
    }
}
