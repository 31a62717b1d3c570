using System.Collections;

/// <summary>Waits until a panel is open, or closed, and then for as long as the player is to have the screen to himself.</summary>
[TutorialCommandType("wait_for_panel")]
public sealed class WaitForPanelCommand : TutorialCommand
{
    // A slow frame shows nothing that the player could look at.
    private const double LongestFrame = 0.1;

    private string panel = "";
    private PanelOperation operation;
    private float seconds;

    public enum PanelOperation { Entered, Exited }

    public override bool IsUnderWay => IsReached;

    private bool IsReached => UIMgr.Instance.FindPanelByName(panel) is { isInitialized: true } found && found.isEntered == (operation == PanelOperation.Entered);

    public override void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("panel", ref panel);
        s.SerializeEnum("operation", ref operation);
        s.Serialize("seconds", ref seconds);
        // Offers have moved to another panel since.
        if (panel == "SpecialOfferPanel") panel = "SpecialOfferMultiPanel";
    }

    public override void Execute(Action onComplete) => TutorialManager.instance.StartRoutine(Watch(onComplete));

    private IEnumerator Watch(Action onComplete)
    {
        while (!IsReached) yield return null;
        for (var left = (double)seconds; left > 0 && IsReached; left -= IsSeen ? Math.Min(Clock.UnscaledDelta, LongestFrame) : 0) yield return null;
        onComplete();
    }

    /// <summary>Nothing lies over it that takes the player's attention.</summary>
    private bool IsSeen => operation == PanelOperation.Exited || UIMgr.Instance.FindPanelByName(panel) is { } found && UIMgr.Instance.IsPanelHighestShown(found);
}
