/// <summary>A glow or frame in an element, seen while a tutorial speaks of the element.</summary>
public sealed class TutorialHighlight : Component
{
    private readonly UIPulse? pulse = null;
    private readonly CanvasGroup? group = null;

    public void Show()
    {
        group?.Alpha = 1;
        pulse?.StartPulse();
    }

    public void Hide()
    {
        group?.Alpha = 0;
        pulse?.StopPulse(waitUntilComplete: true);
    }

    protected override void OnCreated() => group?.Alpha = 0;
}
