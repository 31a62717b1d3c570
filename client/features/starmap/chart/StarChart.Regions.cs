/*
 * Draws the regions as two layers: a flat ground, and clouds on a stack of sheets. ShowRegions
 * turns the systems into shader text and, when that text has changed, swaps the ground's material
 * and marks the cloud picture as stale. DrawSheet hangs on the drawing of the clouds; it rebuilds
 * the stack when the detail changes and renders the picture only when it is stale. CreateRegions
 * has to run before the rest, since it makes both layers.
 */
using System.Globalization;

// Whose space it is. The clouds are drawn from above once, and then shown on many thin sheets, each only where they are higher.
internal sealed partial class StarChart
{
    /// <summary>
    /// Half the side of each sheet, the z of the lowest one, and the span over which the stack
    /// rises from there.
    /// </summary>
    private const float Reach = 300, Top = 3, Depth = 17.6f;

    /// <summary>
    /// Shared by all charts, so one made later for the same systems finds its shaders here.
    /// ShowRegions keeps one entry at most.
    /// </summary>
    private static readonly Dictionary<string, (Shader Sheet, Shader Ground)> _shaders = [];

    private RenderTarget? _sheet;
    /// <summary>
    /// The text last shown, which is also the key into _shaders.
    /// </summary>
    private string _regions = "";
    private bool _isDrawn;
    private int _detail = -1;

    private ChartLayer Ground { get; set; } = null!;
    private ChartLayer Clouds { get; set; } = null!;

    /// <summary>What the light is on.</summary>
    public Vector2 Focus { set => Clouds.Material.Set("focus", value.xy0()); }

    /// <summary>Those of its shaders that are made for a map, with a map without regions.</summary>
    internal static Shader[] MakeSampleShaders()
    {
        var regions = Describe([]);
        return [MakeCloudShader(), MakeSheetShader(regions), MakeGroundShader(regions)];
    }

    private void CreateRegions()
    {
        Ground = new(Object, "ground", Flat(SpaceShaders.Plain, 3000));
        // Queue 2990 puts the clouds below the ground at 3000.
        Clouds = new(Object, "clouds", Flat(MakeCloudShader(), 2990));
        Clouds.OnDrawing.Add(_ => DrawSheet());
        Ground.Set(Sheets(1));
    }

    private void DisposeRegions()
    {
        _sheet?.Dispose();
        Ground.Dispose();
        Clouds.Dispose();
    }

    private void ShowRegions(List<NavMap.System> systems)
    {
        var regions = Describe(systems);
        // The same text means the same shaders and the same picture, so nothing has to be made
        // again.
        if (regions == _regions) return;
        (_regions, _isDrawn) = (regions, false);
        if (!_shaders.TryGetValue(regions, out var shaders))
        {
            // Older ones are not asked for again.
            _shaders.Clear();
            _shaders[regions] = shaders = (MakeSheetShader(regions), MakeGroundShader(regions));
        }
        Ground.Material = Flat(shaders.Ground, 3000);
    }

    private void DrawSheet()
    {
        if (_detail != Shader.Detail)
        {
            // Every sheet costs as much as the whole ground.
            (_detail, _isDrawn) = (Shader.Detail, false);
            var count = _detail switch { 0 => 4, 1 => 8, 2 => 14, _ => 22 };
            Clouds.Set(Sheets(count));
            Clouds.Material.Set("sheets", (float)count);
        }
        // Before the first ShowRegions there are no shaders for the text, and the picture waits
        // for a later drawing.
        if (_isDrawn || !_shaders.TryGetValue(_regions, out var shaders)) return;
        _isDrawn = true;
        var size = _detail > 1 ? 1536 : 768;
        // Also true while there is no target yet, since null differs from any size.
        if (_sheet?.Width != size)
        {
            _sheet?.Dispose();
            _sheet = new(size, size, hasDepth: false, hasLevels: true);
        }
        var material = new Material(shaders.Sheet) { Blend = BlendMode.Solid };
        material.Set("random", CubeSheet.Chances);
        material.Set("most", 1000f);
        // This runs in the midst of drawing, so the target in use is put back; otherwise what
        // follows would land in the sheet.
        var before = RenderTarget.Current;
        RenderTarget.Use(_sheet);
        RenderTarget.Fill(material);
        RenderTarget.Use(before);
        // The smaller levels come from the finished picture, so they are made after the fill.
        _sheet.Color.MakeLevels();
        Clouds.Material.Set("sheet", _sheet.Color);
    }

    private static MeshBuilder Sheets(int count)
    {
        var mesh = new MeshBuilder();
        for (var i = 0; i < count; i++)
        {
            // Goes from the lowest sheet up, so that higher ones are drawn over lower ones without
            // depth. Four sheets lie at 3, -1.4, -5.8 and -10.2; a single one lies just under the
            // plane.
            var z = count == 1 ? 0.2f : Top - i * Depth / count;
            mesh.Color = Color.White.WithAlpha(i / (float)count);
            mesh.Quad(new(-Reach, -Reach, z), new(Reach, -Reach, z), new(Reach, Reach, z), new(-Reach, Reach, z), Vector2.Zero, Vector2.One);
        }
        return mesh;
    }

    private static Shader MakeCloudShader() => Shader.ForSpace("chart_cloud", $"const float reach = {Number(Reach)};\n#include \"chart_cloud\"");

    private static Shader MakeSheetShader(string regions) =>
        Shader.ForPicture("chart_sheet", $"#include \"noise\"\n{regions}\nconst float reach = {Number(Reach)};\n#include \"chart_sheet\"");

    private static Shader MakeGroundShader(string regions) => Shader.ForSpace("chart_ground", regions + "#include \"chart_ground\"");

    private static Material Flat(Shader shader, int queue) => new(shader) { Queue = queue, WritesDepth = false, IsTwoSided = true };

    /// <summary>The systems as constants of the shaders, which draw borders that are sharp from near and far.</summary>
    private static string Describe(List<NavMap.System> systems)
    {
        var homes = systems.FindAll(static system => system is { active: true, faction.Length: > 0 });
        // Stands in when no active system has a faction, so that no array is empty; it is too far
        // off to be seen.
        if (homes.Count == 0) homes = [new() { x = 100_000 }];
        // The position in this list is the fourth number of each home and the index into hues, so
        // both must come from the same list.
        var powers = homes.Select(static home => home.faction).Distinct().ToList();
        // One far away, since there is no list without anything in it.
        var contested = homes.Where(static home => home.FactionToUse != home.faction).Select(static home => $"vec2({home.x}, {home.y})").Append("vec2(100000, 0)").ToList();
        var places = homes.Select(home => $"vec4({home.x}, {home.y}, {Number(ChartRegions.Reach(home))}, {powers.IndexOf(home.faction)})");
        var hues = powers.Select(static power => ChartColors.Region(power)).Select(static c => $"vec3({Number(c.R)}, {Number(c.G)}, {Number(c.B)})");
        return $"""
            const int count = {homes.Count}, powers = {powers.Count}, contestedCount = {contested.Count};
            const vec4 homes[count] = vec4[]({string.Join(", ", places)});
            const vec3 hues[powers] = vec3[]({string.Join(", ", hues)});
            const vec2 contested[contestedCount] = vec2[]({string.Join(", ", contested)});
            #include "chart_regions"

            """;
    }

    /// <summary>
    /// The invariant culture keeps a decimal comma out of the shader text, and the forced decimal
    /// makes 28 into "28.0", a float.
    /// </summary>
    private static string Number(float x) => x.ToString("0.0###", CultureInfo.InvariantCulture);
}
