/// <summary>Tells the player something that he has to agree to.</summary>
[TutorialCommandType("popup")]
public sealed class PopupPanelCommand : TutorialCommand
{
    private string header = "";
    private string text = "";

    public override void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("header", ref header);
        s.SerializeOrEmpty("text", ref text);
    }

    /// <summary>
    /// Confirming and cancelling both lead to onComplete, so the tutorial goes on either way, and
    /// the next command does not learn which it was.
    /// </summary>
    public override void Execute(Action onComplete) =>
        ConfirmationPopupPanel.Build().Title(header).Message(text).UseBigConfirm(true).OnConfirm(onComplete).OnCancel(onComplete).Show();
}
