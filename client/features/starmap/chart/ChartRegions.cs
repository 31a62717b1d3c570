/// <summary>Whose space a place of the chart is, reckoned as chart_regions.glsl does.</summary>
internal sealed class ChartRegions(List<NavMap.System> homes)
{
    // From there on nothing is left of a power.
    private const float Far = 9;

    private readonly List<(Vector2 At, float Reach, string Power)> _homes = homes.ConvertAll(static home => (new Vector2(home.x, home.y), Reach(home), home.faction!));
    private readonly string[] _powers = [.. homes.Select(static home => home.faction!).Distinct()];

    /// <summary>How far the power of a system's faction reaches around it.</summary>
    public static float Reach(NavMap.System home) => 28 + 4 * Math.Clamp(home.scale, 0, 4);

    /// <summary>The power that rules there; null where nobody does.</summary>
    public string? FindPower(Vector2 place)
    {
        var bent = Bend(place);
        var (best, ruler) = (0f, (string?)null);
        foreach (var power in _powers)
        {
            var sum = 0f;
            foreach (var home in _homes)
                if (home.Power == power && ((bent - home.At) / home.Reach).SqrLength is < Far and var distance) sum += MathF.Exp(-distance);
            if (sum > best) (best, ruler) = (sum, power);
        }
        return best > 0.36f ? ruler : null;
    }

    // Borders that nobody has drawn with a ruler.
    private static Vector2 Bend(Vector2 p) => p
        + 5.5f * new Vector2(MathF.Sin(p.Y * 0.061f + 1), MathF.Sin(p.X * 0.061f + 2.3f))
        + 2.6f * new Vector2(MathF.Sin(p.Y * 0.163f + 0.4f), MathF.Sin(p.X * 0.163f + 4));
}
