namespace Engine;

/// <summary>The side at which a partly filled picture or bar begins.</summary>
public enum FillMode
{
    Whole,
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,

    /// <summary>From twelve o'clock, clockwise.</summary>
    Clock,
    CounterClock,
}
