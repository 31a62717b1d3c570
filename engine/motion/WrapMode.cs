namespace Engine;

/// <summary>What lies beyond the last moment of a curve or clip.</summary>
public enum WrapMode
{
    /// <summary>It is over; a curve keeps its last value.</summary>
    Once,
    Loop,
    ThereAndBack,

    /// <summary>The last moment stays for good.</summary>
    Hold,
}
