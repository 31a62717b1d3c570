namespace KelmSpace;

/// <summary>Fills in the record beside it by chance, for a world that looks different each time.</summary>
[Attached]
public abstract class GeneratorBase : Component
{
    /// <summary>The curve at any of its moments.</summary>
    public static float EvalAnimCurve(Curve curve) => curve.At(Chance.Range(curve.Keys[0].Time, curve.Keys[^1].Time));

    protected static float Within(Vector2 range) => Chance.Range(range.X, range.Y);

    /// <summary>Seeds farther apart than that look no more different.</summary>
    protected static float AnySeed() => Chance.Range(0f, 200);
}
