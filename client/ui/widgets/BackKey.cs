/// <summary>
/// Has the back key press the button beside it, in the panel around it. In a part of the panel that comes and goes, such as a picker,
/// it does so while that is entered.
/// </summary>
[Attached]
public sealed class BackKey : Component
{
    private UIPanel? _panel;
    private Button? _before;

    protected override void OnCreated()
    {
        _panel = Object.GetInParents<UIPanel>(includeInactive: true);
        if (_panel is null) return;
        var part = Object.GetInParents<UIReactionRoot>(includeInactive: true)!;
        if (part == _panel) _panel.EscapeButton ??= Get<Button>();
        else
        {
            part.OnEntered.Add(Take);
            part.OnExited.Add(GiveBack);
            if (part.isEntered) Take();
        }
    }

    private void Take()
    {
        if (Object.ActiveSelf) (_before, _panel!.EscapeButton) = (_panel.EscapeButton, Get<Button>());
    }

    private void GiveBack()
    {
        var button = Get<Button>();
        if (_panel!.EscapeButton == button) _panel.EscapeButton = _before;
        // A part that has come up since gives the key back to who had it before this one.
        else if (_panel.Object.GetAllInChildren<BackKey>(includeInactive: true).Find(key => key._before == button) is { } later) later._before = _before;
        _before = null;
    }
}
