using System.Collections;

/// <summary>Waits until a panel is open, or closed.</summary>
[TutorialCommandType("wait_for_panel")]
public sealed class WaitForPanelCommand : TutorialCommand
{
    private string panel = "";
    private PanelOperation operation;

    public enum PanelOperation { Entered, Exited }

    public override void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("panel", ref panel);
        s.SerializeEnum("operation", ref operation);
        // Offers have moved to another panel since.
        if (panel == "SpecialOfferPanel") panel = "SpecialOfferMultiPanel";
    }

    public override void Execute(Action onComplete) => TutorialManager.instance.StartRoutine(Watch(onComplete));

    private IEnumerator Watch(Action onComplete)
    {
        UIPanel? found;
        while ((found = UIMgr.Instance.FindPanelByName(panel)) is not { isInitialized: true }) yield return null;
        while (found.isEntered != (operation == PanelOperation.Entered)) yield return null;
        onComplete();
    }
}
