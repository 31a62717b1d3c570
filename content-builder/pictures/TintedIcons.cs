/*
 * Reads a list that pairs names with icons and colours, and draws such a pair as a bitmap on
 * request. Bad lines go to the shared error list and reading continues. Nothing is drawn while
 * reading; the caller decides when to draw, and owns the bitmap it gets.
 */
using SkiaSharp;

namespace ContentBuilder;

/// <summary>A picture made from an icon, its colour a little lighter towards the top.</summary>
internal sealed record TintedIcon(string Name, SourceFile Icon, SKColor Colour)
{
    private const int Size = 128;
    private const float Lightening = 0.35f;

    public SKBitmap Draw()
    {
        var picture = SvgPicture.Draw(Icon, Size);
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint
        {
            BlendMode = SKBlendMode.SrcIn,
            Shader = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, Size), [Lighter(Colour), Colour], SKShaderTileMode.Clamp),
        };
        // Fills the whole canvas, but SrcIn keeps the gradient just where the icon has alpha, so
        // the icon's own colours vanish and its shape remains.
        canvas.DrawPaint(paint);
        return picture;
    }

    private static SKColor Lighter(SKColor colour) => new(Lighter(colour.Red), Lighter(colour.Green), Lighter(colour.Blue));

    /// <summary>
    /// Goes 35% of the way to white: 100 becomes 154, and 255 stays.
    /// </summary>
    private static byte Lighter(byte channel) => (byte)(channel + ((255 - channel) * Lightening));
}

/// <summary>Reads lists of tinted icons, one "name = icon #colour" a line.</summary>
internal sealed class TintedIcons(IEnumerable<SourceFile> icons, ICollection<string> errors)
{
    /// <summary>
    /// Icons are found by file name without folder or extension, so two of the same name make this
    /// throw.
    /// </summary>
    private readonly Dictionary<string, SourceFile> _icons = icons.ToDictionary(icon => icon.Name);

    public IEnumerable<TintedIcon> Read(SourceFile list)
    {
        foreach (var (line, name, text) in list.Pairs(errors))
        {
            // Exactly one space may part the two words, since a second one would yield a third,
            // empty part.
            if (text.Split(' ') is [var icon, var colour] && _icons.TryGetValue(icon, out var file) && SKColor.TryParse(colour, out var parsed))
                yield return new TintedIcon(name, file, parsed);
            else
                errors.Add(list.Fault(line, $"\"{text}\" is no icon and colour, such as \"crew #57d3ff\"").Message);
        }
    }
}
