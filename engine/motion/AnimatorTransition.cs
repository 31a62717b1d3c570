namespace Engine;

/// <summary>
/// A way from one state of an <see cref="Animator"/> to another. It is taken when its trigger is set and its integer has the
/// value, as far as either is named; when neither is, at the end of the state.
/// </summary>
public sealed class AnimatorTransition
{
    /// <summary>The state that the transition leaves; empty for any.</summary>
    public string From { get; set; } = "";
    public string To { get; set; } = "";
    public string Trigger { get; set; } = "";
    public string Integer { get; set; } = "";
    public int Value { get; set; }

    /// <summary>Seconds of cross-fade.</summary>
    public float Fade { get; set; }
}
