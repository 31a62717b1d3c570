/// <summary>A value that rises and falls. It changes at once, and a strip marks for a moment what was just lost or gained.</summary>
public abstract class ChangingBar : Component
{
    private const float ClosingSpeed = 2;

    protected long Max { get; private protected set; }
    protected long Current { get; private set; }
    protected long Previous { get; private set; }

    /// <summary>The colour of the value.</summary>
    public Color tintColor { get; set; } = Color.White;

    /// <summary>Setting it leaves no strip.</summary>
    public long value
    {
        get => Current;
        set
        {
            SetCurrent(value);
            SetPrevious(value);
        }
    }

    /// <summary>Where the strip begins.</summary>
    public long previousValue { get => Previous; set => SetPrevious(value); }

    protected Color DeltaColor => Current < Previous ? UIConfig.UIColor.RedIncomplete : UIConfig.UIColor.BlueHighlight;

    public void SetCurrent(long current)
    {
        Current = current;
        ShowCurrent();
    }

    public void SetPrevious(long previous)
    {
        Previous = previous;
        ShowPrevious();
    }

    public virtual void AnimateTo(long target)
    {
        SetCurrent(target);
        SetPrevious(Previous);
    }

    protected abstract void ShowCurrent();
    protected abstract void ShowPrevious();

    protected override void OnFrame()
    {
        // The sum is cut off, so a falling strip always arrives.
        if (Previous != Current) SetPrevious((long)(Previous + (Current - Previous) * Math.Min(1.0, ClosingSpeed * Clock.Delta)));
    }

    /// <summary>Has an element span a part of its parent's width.</summary>
    internal static void Span(RectTransform rect, float from, float to)
    {
        (rect.AnchorMin, rect.AnchorMax) = (new(from, 0), new(to, 1));
        (rect.SizeDelta, rect.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
    }
}
