namespace Kelm.Scripts.UI.Utility;

/// <summary>Gives an element the scale and the distances from the sides that suit the shape of the window.</summary>
public sealed class ResponsiveUIScaler : ScreenAdapter
{
    public RectTransform? Target { get; set; }

    public List<Breakpoint> Breakpoints { get; } = [];

    public void SetScale()
    {
        if (Target is null || Breakpoints.Count == 0) return;
        // The breakpoint of the longest shape that the window reaches; the least long one when it reaches none.
        var fitting = Breakpoints.Where(b => b.Aspect <= WindowAspect).MaxBy(b => b.Aspect) ?? Breakpoints.MinBy(b => b.Aspect)!;
        Target.LocalScale = new(fitting.Scale, fitting.Scale, fitting.Scale);
        Target.OffsetMin = Target.OffsetMin with { X = fitting.OffsetLeft };
        Target.OffsetMax = Target.OffsetMax with { X = -fitting.OffsetRight };
    }

    protected override void Adapt() => SetScale();

    public sealed class Breakpoint
    {
        public float Aspect { get; set; }
        public float Scale { get; set; } = 1;
        public float OffsetLeft { get; set; }
        public float OffsetRight { get; set; }
    }
}
