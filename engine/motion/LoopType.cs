namespace Engine;

/// <summary>The way in which a tween goes on after a round.</summary>
public enum LoopType
{
    /// <summary>The next round begins at the start again.</summary>
    Restart,

    /// <summary>Every second round leads back.</summary>
    ThereAndBack,
}
