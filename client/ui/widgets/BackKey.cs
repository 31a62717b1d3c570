/// <summary>
/// Has the back key press the button beside it, in the panel around it. Of several that are there, the uppermost is pressed: a card
/// closes before its panel. In a part of the panel that comes and goes, such as a picker, it comes first while that is entered.
/// </summary>
[Attached]
public sealed class BackKey : Component
{
    private UIPanel? _panel;
    private Button? _before;
    private bool _isPanels;

    /// <summary>The last in the scene, which lies over the others.</summary>
    public static Button? Uppermost(UIPanel panel) => panel.Object.GetAllInChildren<BackKey>().FindLast(key => key._isPanels)?.Get<Button>();

    protected override void OnCreated()
    {
        _panel = Object.GetInParents<UIPanel>(includeInactive: true);
        if (_panel is null) return;
        var part = Object.GetInParents<UIReactionRoot>(includeInactive: true)!;
        _isPanels = part == _panel;
        if (_isPanels) return;
        part.OnEntered.Add(Take);
        part.OnExited.Add(GiveBack);
        if (part.isEntered) Take();
    }

    private void Take()
    {
        if (Object.ActiveSelf) (_before, _panel!.PartEscapeButton) = (_panel.PartEscapeButton, Get<Button>());
    }

    private void GiveBack()
    {
        var button = Get<Button>();
        if (_panel!.PartEscapeButton == button) _panel.PartEscapeButton = _before;
        // A part that has come up since gives the key back to who had it before this one.
        else if (_panel.Object.GetAllInChildren<BackKey>(includeInactive: true).Find(key => key._before == button) is { } later) later._before = _before;
        _before = null;
    }
}
