namespace Engine;

/// <summary>What follows a round of a tween.</summary>
public enum LoopType
{
    /// <summary>The next round begins at the start again.</summary>
    Restart,

    /// <summary>Every second round leads back.</summary>
    ThereAndBack,
}
