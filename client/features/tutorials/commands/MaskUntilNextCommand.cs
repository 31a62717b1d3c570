/// <summary>Keeps the player from everything until the tutorial goes on.</summary>
[TutorialCommandType("mask_until_next")]
public sealed class MaskUntilNextCommand : TutorialCommand
{
    private Action? callback;

    public override void Serialize(IStreamSerializer s) { }

    public override void Execute(Action onComplete)
    {
        // Masks only when no command is left in the queue; otherwise it would hold up those that
        // follow.
        if (TutorialManager.instance.QueueSize > 0)
        {
            onComplete();
            return;
        }
        callback = onComplete;
        TutorialOverlay.Claim(this);
        TutorialMaskPanel.Show(null);
    }

    public override void CheckInterrupt()
    {
        TutorialOverlay.Close(this);
        // The callback is cleared before it is called, so a second interrupt can't complete the
        // command twice.
        var next = callback;
        callback = null;
        next?.Invoke();
    }
}
