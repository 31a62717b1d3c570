namespace Engine;

/// <summary>The behaviour of a curve or clip beyond its last moment.</summary>
public enum WrapMode
{
    /// <summary>It is over; a curve keeps its last value.</summary>
    Once,
    Loop,
    ThereAndBack,

    /// <summary>The last moment stays for good.</summary>
    Hold,
}
