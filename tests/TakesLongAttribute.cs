namespace Tests;

/// <summary>When ./test runs a class.</summary>
public enum Turn
{
    /// <summary>At once: others need what it leaves.</summary>
    First,
    /// <summary>Meanwhile: it needs nothing of that.</summary>
    Meanwhile,
    /// <summary>Before all that is short.</summary>
    Early,
    Any,
}

/// <summary>Marks a class with a test that takes many seconds: ./test begins with it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TakesLongAttribute(Turn turn = Turn.Early) : Attribute
{
    public Turn Turn => turn;
}
