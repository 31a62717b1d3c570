using ShipBattle;

/// <summary>Explains an action beside its picture.</summary>
public sealed class ActionPreviewPopup : UIPanel
{
    private readonly ShipActionPreviewPrefab description = null!;
    private readonly SceneObject buttonContainer = null!;
    private readonly Button engageBtn = null!;
    private readonly Button closeBtn = null!;
    private readonly Button overlayBtn = null!;
    private readonly UITooltip tooltip = null!;
    private Action? _onEngage;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.PopupInner;

    /// <param name="action">What to explain.</param>
    /// <param name="target">Its picture.</param>
    /// <param name="color">The colour of the stat that it raises.</param>
    /// <param name="onEngage">What the button does before the popup closes; without it there is no button.</param>
    /// <param name="enableClose">Whether the player closes it; otherwise whoever opened it.</param>
    /// <param name="skill">The skill that the action's place asks for.</param>
    /// <param name="isInBattle">Whether to leave the equipment out.</param>
    public void Set(UnitAction action, RectTransform target, Color color, Action? onEngage, bool enableClose, Skill skill, bool isInBattle = false)
    {
        description.Set(action, color, skill, isInBattle);
        EnableClose(enableClose);
        _onEngage = onEngage;
        buttonContainer.SetActive(onEngage is not null);
        tooltip.SetPosition(target, tooltip.Rect);
    }

    public void EnableClose(bool isEnabled)
    {
        closeBtn.Object.SetActive(isEnabled);
        overlayBtn.Object.SetActive(isEnabled);
    }

    public void ClosePreview()
    {
        _onEngage = null;
        Close();
    }

    /// <summary>The action of somebody who has one.</summary>
    public override void OpenSample()
    {
        if (Character.Get.crew.Find(member => member.action is not null)?.action is not { } action) return;
        Open();
        Set(action, Object.Rect, action.bonusType.ToStatColor(), null, enableClose: true, Skill.none);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        engageBtn.OnClick.Add(Engage);
        closeBtn.OnClick.Add(ClosePreview);
        overlayBtn.OnClick.Add(ClosePreview);
    }

    private void Engage()
    {
        var engage = _onEngage;
        _onEngage = null;
        engage?.Invoke();
        ClosePreview();
    }
}
