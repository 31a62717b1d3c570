namespace KelmSpace;

/// <summary>More or fewer stars, and a band of them that lies another way.</summary>
public sealed class StarGenerator : GeneratorBase
{
    public Curve Count { get; } = Curve.Line(0, 3000, 1, 8000);

    protected override void OnStarted()
    {
        if (Get<StarDescriptor>() is not { } stars) return;
        var count = (int)EvalAnimCurve(Count);
        stars.Fields.Clear();
        stars.Fields.Add(new() { Count = count });
        stars.Fields.Add(new() { Count = count / 2, Symmetry = Chance.Range(0.1f, 0.4f), Tilt = Within(GeneratorRange.Star.tilt) });
        stars.Apply();
    }
}
