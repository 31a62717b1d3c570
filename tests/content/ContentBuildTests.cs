/*
 * Runs the content builder on small sources written for each test and checks the bundles that come
 * out. A test puts its sources under a content folder with Write, lets Build turn them into a
 * named output folder, and reads the results back with Open, which looks only in "out", so that
 * folder must be built first. The builder's Errors, Warnings and Made lists are checked as well as
 * the files. The last test needs no build, as it reads what the program ships.
 */
using ContentBuilder;
using Raylib_cs;
using SkiaSharp;

namespace Tests.Content;

public sealed class ContentBuildTests : IDisposable
{
    /// <summary>
    /// The path fills the whole picture, so every pixel has the colour, right up to the edge. Tests
    /// replace the colour or sample a corner and rely on that.
    /// </summary>
    private const string Square = """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"><path fill="#f00" d="M0 0h8v8H0z"/></svg>""";

    /// <summary>
    /// xUnit makes a new instance for each test, so no test sees the sources or outputs of another.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("content-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void BuildsTheBundlesThatTheGameAsksFor()
    {
        // The path below the content folder becomes the bundle's name, joined by underscores,
        // while the asset inside keeps only its file name.
        Write("images/items/potion_large.svg", Square);
        // The panel names only Row, and Row names Badge, which lies in a folder with a bundle of
        // its own. So s_battle can be among the panel's dependencies only if they are followed
        // through templates.
        Write("scenes/SettingsPanel.xml", """<SettingsPanel><List template="Row"/></SettingsPanel>""");
        Write("templates/Row.xml", """<Row><Image template="Badge"/></Row>""");
        Write("templates/s_battle/Badge.xml", "<Badge/>");
        // The file holds a backslash and an n here, not a line break. They stay two characters,
        // which is why the JSON below has the backslash doubled. The keys are out of order on
        // purpose: they come out sorted, each value at the index of its key.
        Write("texts/common.en.txt", "Close = Close\nzebra = Zebra\nApple = An apple\\nor two\n");
        Assert.Empty(Build("out").Errors);

        var manifest = BundleManifest.Parse(Open("asset_bundles").Bytes("AssetBundleManifest"));
        Assert.Equal(
            ["images_items_potion_large", "language_en", "s_battle", "settingspanel", "templates"], manifest.Bundles.Keys.Order(StringComparer.Ordinal));
        Assert.Equal(["s_battle", "templates"], manifest.AllDependencies("settingspanel"));
        Assert.Equal("potion_large.png", Open("images_items_potion_large").FileName("potion_large"));
        Assert.Equal(
            """{"keys":["Apple","Close","zebra"],"values":["An apple\\nor two","Close","Zebra"]}""", Open("language_en").Text("language_en"));
        Assert.True(File.Exists(Path.Combine(_folder, "out/resources/Localization/language_en.json")));
    }

    [Fact]
    public void MakesOnlyWhatChangedAndTheSameFromTheSame()
    {
        Write("images/a.svg", Square);
        Write("images/b.svg", Square);
        Write("theme.xml", "<Theme/>");
        Build("first");
        Assert.Empty(Build("first").Made);

        // One source goes and one changes. Only the changed one counts as made, but both outputs
        // of the deleted one must vanish.
        File.Delete(Path.Combine(_folder, "content/theme.xml"));
        Write("images/b.svg", Square.Replace("#f00", "#0f0"));
        Assert.Equal(["bundles/images_b"], Build("first").Made);
        Assert.False(File.Exists(Path.Combine(_folder, "first/bundles/theme")));
        Assert.False(File.Exists(Path.Combine(_folder, "first/resources/theme.xml")));

        // A build from nothing must give the same bytes as the one that was updated in steps, or
        // leftovers and build order would show in the bundles.
        Build("second");
        Assert.Equal(Files("first"), Files("second"));
    }

    [Theory]
    [InlineData("scenes/Hud.xml", "<Hud>\n  <Text>\n</Hud>", 3)]
    [InlineData("images/broken.svg", "<svg>\n<path", 2)]
    [InlineData("texts/a.en.txt", "One = 1\n\nno text here", 3)]
    [InlineData("texts/a.en.txt", "One = 1\n# note\none = again", 3)]
    [InlineData("texts/a.fr.txt", "Deux = 2", 1)]
    [InlineData("texts/a.fr.txt", "Known = connu {0}", 1)]
    [InlineData("sounds/a.txt", "[a]\n0 mallet H4 1 1", 2)]
    [InlineData("atlases/atlas_a_info.txt", "coin = no_such_icon #ffffff", 1)]
    public void ReportsAFaultWithFileAndLineAndBuildsTheRest(string file, string text, int line)
    {
        // Gives the French cases an English text to be compared with. Where French lacks it, that
        // is a warning and leaves the single error alone.
        Write("texts/z.en.txt", "Known = known");
        Write("images/good.svg", Square);
        Write(file, text);
        var error = Assert.Single(Build("out").Errors);
        Assert.StartsWith($"{Path.GetFullPath(Path.Combine(_folder, "content", file))}({line}): error", error);
        Assert.True(Open("images_good").Contains("good"));
        // A second run must report the fault again. If a failed source were remembered as done,
        // the error would disappear while the fault remained.
        Assert.Single(Build("out").Errors);
    }

    [Fact]
    public void EnglishTextFillsTheGapsOfOtherLanguages()
    {
        Write("texts/a.en.txt", "One = one\nTwo = two");
        Write("texts/a.fr.txt", "One = un");
        var warning = Assert.Single(Build("out").Warnings);
        Assert.Contains("a.en.txt(2): warning", warning);
        Assert.Contains("\"two\"", Open("language_fr").Text("language_fr"));
    }

    [Fact]
    public void TheAtlasIndexTellsWhereEachPictureLies()
    {
        Write("icons/block.svg", Square);
        // Any two colours differ by at least 16 in red or 8 in green. Number 17, for example, has
        // red 16 and green 8.
        var colours = Enumerable.Range(0, 300).Select(i => new SKColor((byte)(i % 16 * 16), (byte)(i / 16 * 8), 128)).ToList();
        Write("atlases/atlas_test_info.txt", string.Join('\n', colours.Select((colour, i) => $"p{i} = block {colour}")));
        Assert.Empty(Build("out").Errors);

        using var bundle = Open("atlas_test_info");
        var atlas = SpriteAtlasIndex.Parse(bundle.Bytes("atlas_test_info"));
        var pages = atlas.Pages.Select(page => SKBitmap.Decode(bundle.Bytes(page))).ToList();
        Assert.True(pages.Count > 1);
        foreach (var (index, colour) in colours.Index())
        {
            // Takes the last pixel inside the sprite's rectangle, where a wrong offset or size
            // would hit a neighbour or empty space. The tolerance of 2 is too small to hide a
            // neighbour's colour.
            var sprite = atlas.Find($"p{index}")!;
            var bottom = pages[sprite.Page].GetPixel(sprite.X + sprite.Width - 1, sprite.Y + sprite.Height - 1);
            Assert.InRange(bottom.Red - colour.Red, -2, 2);
            Assert.InRange(bottom.Green - colour.Green, -2, 2);
        }
    }

    [Fact]
    public unsafe void AScoreBecomesASoundThatTheProgramReads()
    {
        Write("sounds/test_sounds.txt", "[tone loop=2]\n0-2/1 mallet A4 2 0.3\n[click]\n0 mallet D5 0.1 0.3");
        Assert.Empty(Build("out").Errors);

        using var bundle = Open("test_sounds");
        Assert.Equal(["click", "tone"], bundle.AssetNames);
        var wave = Raylib.LoadWaveFromMemory(".qoa", bundle.Bytes("tone"));
        // Samples of both channels alternate, so every second one is the left. The list must be
        // filled before the wave is unloaded, as Data points into its memory.
        var left = Enumerable.Range(0, (int)wave.SampleCount).Select(i => (int)((short*)wave.Data)[i * 2]).ToList();
        Raylib.UnloadWave(wave);

        Assert.Equal(2 * 44100, left.Count);
        Assert.InRange(left.Max(), 3000, 20000);
        // The largest step between neighbouring samples is the measure for the seam: a bigger jump
        // from the last sample to the first would click at each repeat.
        var steps = left.Zip(left.Skip(1), (a, b) => Math.Abs(b - a)).Max();
        Assert.InRange(Math.Abs(left[0] - left[^1]), 0, steps);
        // The wave meets itself again after five of its 440 turns a second, but not after five and a half.
        Assert.True(Likeness(501) > 0.8 && Likeness(551) < -0.8);

        // Multiplies the wave by itself, shifted, and divides by its energy: near 1 it matches,
        // near -1 it is upside down. One turn takes 44100 / 440 = 100.2 samples, so five take 501
        // and five and a half 551.
        double Likeness(int shift) =>
            left.Skip(shift).Zip(left, (a, b) => (double)a * b).Sum() / left.Skip(shift).Sum(a => (double)a * a);
    }

    [Fact]
    public void TheProgramFindsItsShippedFilesByNameOnly()
    {
        Assert.True(Resources.Bytes("fonts/exo2-500")!.Length > 10_000);
        var icons = SpriteAtlasIndex.Parse(Resources.Bytes("icons"));
        Assert.Equal(128, icons.Find("crew")!.Height);
        Assert.All(icons.Pages, page => Assert.True(Resources.Exists(page)));
        Assert.False(Resources.Exists("../state"));
        // "icons" exists, as read above, so null here shows that the name is not resolved like a
        // path.
        Assert.Null(Resources.Text("fonts/../icons"));
        Assert.Null(Resources.Bytes("/etc/hostname"));
    }

    private void Write(string file, string text)
    {
        var path = Path.Combine(_folder, "content", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    /// <summary>
    /// Returns the finished build, faults included, so callers can read its lists. Using an output
    /// name again tests an update, a new name a build from nothing.
    /// </summary>
    private ContentBuild Build(string output)
    {
        var build = new ContentBuild(Path.Combine(_folder, "content"), Path.Combine(_folder, output));
        build.Run();
        return build;
    }

    private Bundle Open(string name) => Bundle.Open(Path.Combine(_folder, "out/bundles", name));

    /// <summary>
    /// Maps each bundle's name to its bytes in hex, so that comparing two outputs finds missing
    /// files as well as changed ones.
    /// </summary>
    private Dictionary<string, string> Files(string output) => Directory
        .EnumerateFiles(Path.Combine(_folder, output, "bundles"))
        .ToDictionary(path => Path.GetFileName(path), path => Convert.ToHexString(File.ReadAllBytes(path)));
}
