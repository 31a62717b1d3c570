/// <summary>Has Enter press the button beside it, as long as its panel is the uppermost one and nobody writes.</summary>
[Attached]
public sealed class EnterKey : Component
{
    /// <summary>Whether there is something to read first, which whoever presses on would miss.</summary>
    public bool IsAfterRest { get; set; }

    // A field may let go of the Enter that ends it before this hears of it.
    private bool _wasWriting;

    protected override void OnFrame()
    {
        if (!Input.IsPressed(Key.Enter) && !Input.IsPressed(Key.PadEnter)) return;
        if (_wasWriting || UIMgr.Instance.EnterPanel is not { } panel || panel != Object.GetInParents<UIPanel>() || IsAfterRest && Novelty.PressesOn(Key.Enter)) return;
        if (Get<Button>() is { IsInteractable: true } button && Novelty.Takes(Key.Enter, Object, panel.Object) && !panel.TakesPress(Object)) button.OnClick.Raise();
    }

    protected override void OnLateFrame() => _wasWriting = Selection.Current is TextEntry;
}
