namespace KelmSpace;

/// <summary>Between which limits the numbers of a record lie.</summary>
public static class GeneratorRange
{
    public static class Nebula
    {
        public static Vector2 fogDensityMinMax => new(0, 0.003f);
    }

    public static class Star
    {
        public static Vector2 tilt => new(-30, 30);
    }

    // Sizes are in radii of the planet.
    public static class Ring
    {
        public static Vector2 radius => new(1.3f, 1.8f);
        public static Vector2 width => new(0.3f, 1.1f);
    }

    public static class Asteroid
    {
        public static Vector2 size => new(0.012f, 0.03f);
        public static Vector2 ringRadius => new(1.5f, 2.1f);
        public static Vector2 ringWidth => new(0.4f, 0.8f);
    }
}
