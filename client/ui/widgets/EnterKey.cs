/// <summary>Has Enter press the button beside it, as long as its panel is the uppermost one and nobody writes.</summary>
[Attached]
public sealed class EnterKey : Component
{
    // A field may let go of the Enter that ends it before this hears of it.
    private bool _wasWriting;

    protected override void OnFrame()
    {
        if (!Input.IsPressed(Key.Enter) && !Input.IsPressed(Key.PadEnter)) return;
        var isMeant = UIMgr.Instance.TopPanel is { isEntered: true } top && top == Object.GetInParents<UIPanel>() && !UIMgr.Instance.IsAnyUILocked && !_wasWriting && Novelty.LetsKey(Object, top.Object);
        if (!isMeant || Get<Button>() is not { IsInteractable: true, Object.IsActive: true } button) return;
        UIMgr.Instance.TakeUp(UIMgr.Instance.TopPanel);
        button.OnClick.Raise();
    }

    protected override void OnLateFrame() => _wasWriting = Selection.Current is TextEntry;
}
