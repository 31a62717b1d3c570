/// <summary>Where the places of a system are around its star.</summary>
internal static class ChartOrbits
{
    private const float Nearest = 11, Step = 5, Turn = 137.5f;

    public const float Height = 1.5f;

    public static float Radius(int number) => Nearest + number * Step;

    /// <summary>From the middle of the system. Neighbouring systems are turned against each other.</summary>
    public static Vector3 Place(NavMap.System system, int number)
    {
        var (sin, cos) = MathF.SinCos((205 + system.id * 47 + number * Turn) * Angles.ToRadians);
        return new(cos * Radius(number), sin * Radius(number), -Height);
    }

    /// <summary>Where a place is on the map; the middle of its system when it is none of the known ones.</summary>
    public static Vector3? Find(Location location)
    {
        if (location.FindSystem() is not { } system) return null;
        var number = location.FindNeighborPlaces().FindIndex(place => place.symbol == location.place);
        return new Vector3(system.x, system.y, 0) + (number < 0 ? Vector3.Zero : Place(system, number));
    }
}
