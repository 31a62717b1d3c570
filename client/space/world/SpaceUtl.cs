namespace KelmSpace;

/// <summary>Places on a location's map, in its pixels or seen from its middle.</summary>
public static class SpaceUtl
{
    public static Vector2 PixelSize => new(2048, 2048);

    public static Vector2 LocationToUnit(Vector2 location) => location - PixelSize / 2;

    public static Vector2 UnitToLocation(Vector2 unit) => unit + PixelSize / 2;
}
