/// <summary>Somebody says something, and beside going on the player can look at something first.</summary>
[TutorialCommandType("modal_with_option")]
public sealed class ModalTooltipWithOptionCommand : ModalTooltipCommand
{
    private string _buttonText = "";
    private string _buttonTargetType = "";
    private string _buttonTargetMethod = "";

    public override string Info => $"{base.Info} {_buttonTargetType}.{_buttonTargetMethod}";

    public override void Serialize(IStreamSerializer s)
    {
        base.Serialize(s);
        s.SerializeOrEmpty("button_text", ref _buttonText);
        s.SerializeOrEmpty("button_target_type", ref _buttonTargetType);
        s.SerializeOrEmpty("button_target_method", ref _buttonTargetMethod);
    }

    protected override TutorialTooltipPanel.Builder Build(Action onComplete)
    {
        var dialog = base.Build(onComplete);
        // When Find knows no action for the type and method, the dialog of the base class goes out
        // unchanged, so a wrong name costs only the extra button. The action is not handed
        // onComplete; completing stays with the dialog that the base has built.
        return TutorialButtonActions.Find(_buttonTargetType, _buttonTargetMethod) is { } action ? dialog.OptionalButton(_buttonText, action) : dialog;
    }
}
