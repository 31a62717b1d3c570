/// <summary>The answer of an element to some events: how it moves, fades and sounds.</summary>
public sealed class UITransition
{
    public enum FadeType { NoFade, OverTime, InstantAtEnd }

    public UIReaction.UIEventType[] On { get; set; } = [];

    /// <summary>In seconds.</summary>
    public float Time { get; set; } = 0.5f;

    public FadeType Fade { get; set; }
    public Ease FadeCurve { get; set; } = Ease.InOutCubic;

    public Vector3? Scale { get; set; }
    public Vector3 FromScale { get; set; } = Vector3.One;
    public Ease ScaleCurve { get; set; } = Ease.InOutCubic;

    /// <summary>The place to which the element moves, in canvas units from the middle of the window. Zero leaves it where it is.</summary>
    public Vector3 Position { get; set; }
    public Ease PositionCurve { get; set; } = Ease.InOutCubic;

    public Vector2? Pivot { get; set; }
    public Ease PivotCurve { get; set; } = Ease.InOutCubic;

    /// <summary>The name of a sound to play once.</summary>
    public string? Sound { get; set; }
}
