/// <summary>Has Enter press the button beside it, as long as its panel is the uppermost one and nobody writes.</summary>
[Attached]
public sealed class EnterKey : Component
{
    // The Enter that has opened the panel is not meant for it.
    private bool _wasReady;

    private bool IsReady => Get<Button>() is { IsInteractable: true, Object.IsActive: true } && !UIMgr.Instance.IsAnyUILocked
        && Selection.Current is not TextEntry && UIMgr.Instance.TopPanel is { isEntered: true } top && top == Object.GetInParents<UIPanel>();

    protected override void OnFrame()
    {
        var isPressed = _wasReady && (Input.IsPressed(Key.Enter) || Input.IsPressed(Key.PadEnter));
        _wasReady = IsReady;
        if (isPressed && _wasReady) Get<Button>()!.OnClick.Raise();
    }
}
