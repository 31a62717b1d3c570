/// <summary>Floats from a source of chance with a seed of its own, for what has to come out the same each time.</summary>
public static class RandomExtensions
{
    public static float Range(this Random random, float min, float max)
    {
        var share = (float)random.NextDouble();
        return share * max + (1 - share) * min;
    }

    /// <summary>A number around 0, at most the variance away.</summary>
    public static float Variance(this Random random, float variance) => ((float)random.NextDouble() * 2 - 1) * variance;
}
