using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>One cut of the typeface that ships with the program. All measures are shares of the text's size.</summary>
public sealed class Font
{
    private const string FallbackName = "fallback";
    private const int Missing = -1;

    // Upright letters lean this far to the right when the typeface has no italic of their weight.
    private const float Lean = 0.2f;

    private static readonly Dictionary<string, Font> _fonts = [];
    private static readonly Font?[] _cuts = new Font?[6];

    private readonly FontFile? _file;
    private readonly Glyph?[] _common = new Glyph?[0x250];
    private readonly Dictionary<int, Glyph> _others = [];

    private Font(string name, float slant = 0)
    {
        Name = name;
        Slant = slant;
        try
        {
            if (Resources.Bytes("fonts/" + name) is { } bytes) _file = new(bytes);
            else Log.WarnOnce($"There is no font '{name}'");
        }
        catch (Exception e) when (e is InvalidDataException or ArgumentOutOfRangeException or IndexOutOfRangeException)
        {
            Log.WarnOnce($"The font '{name}' cannot be read: {e.Message}");
        }
        if (_file is not { } file) return;
        Ascent = (float)file.Ascent / file.UnitsPerEm;
        Descent = (float)file.Descent / file.UnitsPerEm;
        LineHeight = Ascent + Descent + (float)file.LineGap / file.UnitsPerEm;
    }

    public string Name { get; }

    /// <summary>The height from the baseline to the top of a line.</summary>
    public float Ascent { get; } = 1;

    /// <summary>The depth from the baseline down to the bottom of a line.</summary>
    public float Descent { get; } = 0.2f;

    public float LineHeight { get; } = 1.2f;

    internal FontFile? File => _file;
    internal float Slant { get; }

    /// <summary>The cut nearest to a weight: 500 for text, 600 for labels, 700 for numbers and titles.</summary>
    public static Font Get(int weight, bool italic = false)
    {
        var step = weight < 550 ? 0 : weight < 650 ? 1 : 2;
        ref var cut = ref _cuts[italic ? step + 3 : step];
        return cut ??= (step, italic) switch
        {
            (0, true) => Find("exo2-500-italic"),
            (_, true) => new($"exo2-{500 + 100 * step}", Lean),
            _ => Find($"exo2-{500 + 100 * step}"),
        };
    }

    /// <summary>How far the next character stands from this one, kerning left out.</summary>
    public float AdvanceOf(Rune character) => GlyphOf(character.Value).Advance;

    public override string ToString() => Name;

    /// <summary>The glyph of this font, else of the fallback font, else a frame that shows that one is missing.</summary>
    internal Glyph GlyphOf(int character)
    {
        if ((uint)character < (uint)_common.Length) return _common[character] ??= Make(character);
        if (!_others.TryGetValue(character, out var glyph)) _others[character] = glyph = Make(character);
        return glyph;
    }

    internal static float Kern(Glyph left, Glyph right) =>
        left.Font == right.Font && left.Font._file is { } file && left.Index > 0 && right.Index > 0
            ? (float)file.Kerning.Between(left.Index, right.Index) / file.UnitsPerEm
            : 0;

    private static Font Find(string name)
    {
        if (!_fonts.TryGetValue(name, out var font)) _fonts[name] = font = new(name);
        return font;
    }

    private Glyph Make(int character)
    {
        if (character == '\t') return new(this, 0, GlyphOf(' ').Advance * 4, character);
        if (IsInvisible(character)) return new(this, 0, 0, character);
        if (Own(character) is { } own) return own;
        if (Name != FallbackName && Find(FallbackName).Own(character) is { } other) return other;
        Log.WarnOnce($"No font has the character U+{character:X4}");
        return new(this, Missing, 0.6f, character);
    }

    private Glyph? Own(int character) => _file is { } file && file.GlyphOf(character) is > 0 and var index
        ? new(this, index, (float)file.AdvanceOf(index) / file.UnitsPerEm, character)
        : null;

    private static bool IsInvisible(int character) => character is >= 0xFE00 and <= 0xFE0F
        || CharUnicodeInfo.GetUnicodeCategory(character) is UnicodeCategory.Format or UnicodeCategory.Control;
}
