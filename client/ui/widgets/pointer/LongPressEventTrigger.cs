/// <summary>Tells a tap from a long press, and lights a picture up while it is held.</summary>
[Attached]
public sealed class LongPressEventTrigger : Component, IPointerPress, IPointerHover
{
    private double _timePressStarted;
    private bool _isPointerDown;
    private bool _longPressTriggered;

    public Signal onShortPress { get; } = new();

    /// <summary>Raised once a press, while it is still held.</summary>
    public Signal onLongPress { get; } = new();

    /// <summary>Raised after a long press, also when the pointer has left the element.</summary>
    public Signal onReleased { get; } = new();

    /// <summary>The seconds after which a press is a long one.</summary>
    public float durationThreshold { get; set; } = 0.6f;

    public Graphic? tintImage { get; set; }

    /// <summary>Whether the time counts on while the game's time stands still.</summary>
    public bool UseUnscaledTime { get; set; }

    private double Now => UseUnscaledTime ? Clock.UnscaledTime : Clock.Time;

    void IPointerPress.OnPointerPress(PointerEvent e) => (_timePressStarted, _isPointerDown, _longPressTriggered) = (Now, true, false);

    // A player who drags the list around the element does not mean the element.
    void IPointerPress.OnPointerRelease(PointerEvent e) => End(isTap: !e.IsDragging);

    void IPointerHover.OnPointerEnter(PointerEvent e) { }

    void IPointerHover.OnPointerExit(PointerEvent e) => End(isTap: false);

    protected override void OnFrame()
    {
        if (!_isPointerDown || _longPressTriggered) return;
        var held = Now - _timePressStarted;
        tintImage?.Color = Color.White.WithAlpha(Math.Clamp((float)held, 0, 1));
        if (held <= durationThreshold) return;
        _longPressTriggered = true;
        onLongPress.Raise();
    }

    protected override void OnDisabled() => End(isTap: false);

    private void End(bool isTap)
    {
        var (wasDown, wasLong) = (_isPointerDown, _longPressTriggered);
        (_isPointerDown, _longPressTriggered) = (false, false);
        if (!wasDown) return;
        tintImage?.Color = Color.White.WithAlpha(0);
        if (wasLong) onReleased.Raise();
        else if (isTap) onShortPress.Raise();
    }
}
