namespace Engine;

/// <summary>Something that a routine can wait for by yielding it.</summary>
public interface IWait
{
    bool IsDone { get; }
}

/// <summary>
/// What a routine yields to wait: nothing or <c>null</c> for the next frame, one of these, another routine, or any <see cref="IWait"/>.
/// A wait holds no state, so one can be kept and shared by many routines.
/// </summary>
public sealed class Wait
{
    internal enum Kind { EndOfFrame, Seconds, RealSeconds, Step, Until }

    private Wait(Kind kind, double seconds = 0, Func<bool>? condition = null) => (What, Length, Condition) = (kind, seconds, condition);

    public static Wait EndOfFrame { get; } = new(Kind.EndOfFrame);

    /// <summary>A wait for so many seconds of game time, which can stand still.</summary>
    public static Wait Seconds(double seconds) => new(Kind.Seconds, seconds);

    public static Wait RealSeconds(double seconds) => new(Kind.RealSeconds, seconds);

    /// <summary>A wait until game time reaches the next whole number of so many seconds, so that all who wait go on together.</summary>
    public static Wait Step(double seconds) => new(Kind.Step, seconds);

    public static Wait Until(Func<bool> condition) => new(Kind.Until, condition: condition);

    public static Wait While(Func<bool> condition) => new(Kind.Until, condition: () => !condition());

    internal Kind What { get; }
    internal double Length { get; }
    internal Func<bool>? Condition { get; }
}
