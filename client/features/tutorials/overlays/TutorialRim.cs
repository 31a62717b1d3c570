/// <summary>What is lit around a target without being a part of it, such as the edge of the entry above. A press there goes nowhere.</summary>
public sealed class TutorialRim : Box
{
    public TutorialTarget? Target { get; set; }

    public override bool Contains(Vector2 point) => base.Contains(point) && Target?.Holds(Rect.WorldRect.Min + point - Rect.LocalRect.Min) == false;
}
