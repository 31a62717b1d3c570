namespace KelmSpace;

/// <summary>Between which limits the numbers of a record lie.</summary>
public static class GeneratorRange
{
    public static class Nebula
    {
        public static Vector2 fogDensityMinMax => new(0, 0.003f);
    }
}
