/// <summary>A chance that rises from 0 to 1, fastest at its midpoint.</summary>
public sealed class SigmoidFunction : ISerializable
{
    public float steepness;
    public float midpoint;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("steepness", ref steepness);
        s.Serialize("midpoint", ref midpoint);
    }

    public float Evaluate(float x) => 1 / (1 + MathF.Exp(-steepness * (x - midpoint)));
}
