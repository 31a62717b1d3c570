/// <summary>Lets results come faster: all that moves in game time does, while the server's countdowns keep their pace.</summary>
public sealed class FastForwardButton : Component
{
    private const float FastMultiplier = 5;
    private const float FastFrom = 1.1f;

    private readonly Text displayTxt = null!;
    private readonly UIPulse? pulser;

    public static bool IsFastForwarding => Clock.Scale > FastFrom;

    /// <summary>Whether time runs fast now, and whether the player has pressed.</summary>
    public Signal<(bool IsOn, bool IsPressed)> OnFastForward { get; } = new();

    public float CurrentTimeMultiplier { get; private set; } = 1;

    public void StartPulse(bool isPressed = false)
    {
        displayTxt.Value = $"{FastMultiplier}x";
        pulser?.StartPulse();
        Set(FastMultiplier, isPressed);
    }

    public void StopPulse(bool isPressed = false)
    {
        displayTxt.Value = "1x";
        pulser?.StopImmediate();
        Set(1, isPressed);
    }

    // A screen that is left in a hurry must not leave the whole game hurried.
    protected override void OnDisabled()
    {
        if (CurrentTimeMultiplier > 1) StopPulse();
    }

    private void Set(float multiplier, bool isPressed)
    {
        Clock.Scale = CurrentTimeMultiplier = multiplier;
        OnFastForward.Raise((multiplier > 1, isPressed));
    }

    private void Toggle()
    {
        if (IsFastForwarding) StopPulse(isPressed: true);
        else StartPulse(isPressed: true);
    }
}
