/*
 * Gives the palette and the surface strengths that PlanetModel hands to its shaders. The kind
 * picks the look, together with the seed where a kind has several, so the same pair brings the
 * same look each time. Strengths that an entry leaves out are zero.
 */
namespace Space;

/// <summary>The colours of a kind of planet, from its lowest to its highest places, and what its air and ground do to the light.</summary>
internal sealed record PlanetLook(Color Low, Color Middle, Color High, Color Accent, Color Air, float Relief = 0, float Water = 0, float Heat = 0, Color Ring = default)
{
    /// <summary>
    /// The seed picks by position, so adding or moving an entry changes how existing planets look.
    /// Only the last one has a ring; the others keep the default colour, whose alpha of zero makes
    /// PlanetModel hide it.
    /// </summary>
    private static readonly PlanetLook[] _gas =
    [
        new(Hex("#7A3327"), Hex("#D07E49"), Hex("#F3CB9B"), Hex("#96402F"), Hex("#FF9A5C").WithAlpha(0.55f)),
        new(Hex("#2B4C7E"), Hex("#6FA3C9"), Hex("#DDEFF5"), Hex("#37679B"), Hex("#8CCBFF").WithAlpha(0.9f)),
        new(Hex("#5A3A6E"), Hex("#B48BB8"), Hex("#F3DEDA"), Hex("#7B4A86"), Hex("#D9A8FF").WithAlpha(0.8f)),
        new(Hex("#6B5B34"), Hex("#C9B26F"), Hex("#F5EBC4"), Hex("#8F6F3C"), Hex("#FFE0A0").WithAlpha(0.7f), Ring: Hex("#E8D2A6").WithAlpha(0.9f)),
    ];

    private static readonly PlanetLook[] _rock =
    [
        new(Hex("#4A2B22"), Hex("#A5603C"), Hex("#E0A878"), Hex("#6B3A30"), Hex("#FFB38A").WithAlpha(0.35f), Relief: 0.05f),
        new(Hex("#35363B"), Hex("#7B7A78"), Hex("#C4BFB6"), Hex("#57504C"), Hex("#B0C4DE").WithAlpha(0.08f), Relief: 0.06f),
        new(Hex("#3D3A22"), Hex("#8C8148"), Hex("#D8CB93"), Hex("#5B5A3A"), Hex("#E8E0A0").WithAlpha(0.4f), Relief: 0.05f),
    ];

    private static readonly PlanetLook _ice =
        new(Hex("#6E9DB8"), Hex("#B9D8E6"), Hex("#F4FAFC"), Hex("#3F7391"), Hex("#A8E4FF").WithAlpha(0.5f), Relief: 0.035f);

    private static readonly PlanetLook _ocean =
        new(Hex("#0D2A45"), Hex("#42593F"), Hex("#DCD8D0"), Hex("#8F7B58"), Hex("#6FB8FF").WithAlpha(1), Relief: 0.03f, Water: 1);

    private static readonly PlanetLook _lava =
        new(Hex("#1C1412"), Hex("#3A2A26"), Hex("#6B5048"), Hex("#FF7A2A"), Hex("#FF8A4A").WithAlpha(0.45f), Relief: 0.025f, Heat: 2.4f);

    /// <summary>
    /// Abs keeps the index from falling below zero: for Gas, seeds 7 and -7 both give 7 % 4 = 3,
    /// the look with the ring. A kind not named here looks like Lava.
    /// </summary>
    public static PlanetLook Of(PlanetKind kind, int seed) => kind switch
    {
        PlanetKind.Rock => _rock[Math.Abs(seed) % _rock.Length],
        PlanetKind.Gas => _gas[Math.Abs(seed) % _gas.Length],
        PlanetKind.Ice => _ice,
        PlanetKind.Ocean => _ocean,
        _ => _lava,
    };

    private static Color Hex(string text) => Color.Parse(text);
}
