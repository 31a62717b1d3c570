using System.Globalization;

namespace Engine;

/// <summary>
/// Where an element lies in its parent, as scene files write it in the attribute <c>rect</c>:
/// <code>
/// fill                      the whole parent
/// fill 16                   ... leaving 16 units at each side
/// fill 16 8                 ... 16 at the left and right, 8 at the top and bottom
/// fill 16 8 16 96           ... left, top, right, bottom
/// center 960 880            a width and a height, at a spot of the parent
/// top-left 24 32 300 80     distances from the spot into the parent, then width and height
/// bottom 0 0 100% 96        lengths can be shares of the parent,
/// right 0 0 320 100%-96     ... also with units added or taken off
/// </code>
/// The spots are center, top, bottom, left, right, top-left, top-right, bottom-left and bottom-right; distances from the
/// centre count to the right and upwards. The pivot lies at the spot.
/// </summary>
internal readonly record struct Placement(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 Position, Vector2 SizeDelta)
{
    public static Placement Parse(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (words.Length == 0) throw new FormatException("is empty");
        var numbers = words[1..];
        return words[0] == "fill" ? Fill(numbers) : At(Spot(words[0]), numbers);
    }

    /// <summary>In the middle of the parent, as large as it where no size is given.</summary>
    public static Placement Centered(float? width, float? height)
    {
        var share = new Vector2(width is null ? 1 : 0, height is null ? 1 : 0);
        return new((Vector2.One - share) * 0.5f, (Vector2.One + share) * 0.5f, Vector2.Half, Vector2.Zero, new(width ?? 0, height ?? 0));
    }

    public void Apply(RectTransform rect) => rect.Place(AnchorMin, AnchorMax, Pivot, Position, SizeDelta);

    private static Placement Fill(string[] numbers)
    {
        var (left, top, right, bottom) = Array.ConvertAll(numbers, Number) switch
        {
            [] => (0, 0, 0, 0),
            [var all] => (all, all, all, all),
            [var sides, var ends] => (sides, ends, sides, ends),
            [var l, var t, var r, var b] => (l, t, r, b),
            _ => throw new FormatException("'fill' takes 0, 1, 2 or 4 numbers"),
        };
        return new(Vector2.Zero, Vector2.One, Vector2.Half, new((left - right) / 2, (bottom - top) / 2), new(-left - right, -top - bottom));
    }

    private static Placement At(Vector2 spot, string[] numbers)
    {
        var (x, y, width, height) = numbers switch
        {
            [var w, var h] => (default, default, Length.Parse(w), Length.Parse(h)),
            [var a, var b, var w, var h] => (Length.Parse(a), Length.Parse(b), Length.Parse(w), Length.Parse(h)),
            _ => throw new FormatException("a spot takes a width and a height, or two distances before them"),
        };
        // From the right and the top, distances lead back into the parent.
        var inward = new Vector2(spot.X == 1 ? -1 : 1, spot.Y == 1 ? -1 : 1);
        var share = new Vector2(width.Share, height.Share);
        var anchor = spot * (Vector2.One - share) + inward * new Vector2(x.Share, y.Share);
        return new(anchor, anchor + share, spot, inward * new Vector2(x.Units, y.Units), new(width.Units, height.Units));
    }

    private static Vector2 Spot(string name) => name switch
    {
        "center" => Vector2.Half,
        "top" => new(0.5f, 1),
        "bottom" => new(0.5f, 0),
        "left" => new(0, 0.5f),
        "right" => new(1, 0.5f),
        "top-left" => new(0, 1),
        "top-right" => new(1, 1),
        "bottom-left" => new(0, 0),
        "bottom-right" => new(1, 0),
        _ => throw new FormatException($"'{name}' is neither 'fill' nor a spot such as 'center' or 'top-left'"),
    };

    private static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{text}' is not a number");

    private readonly record struct Length(float Share, float Units)
    {
        public static Length Parse(string text)
        {
            var percent = text.IndexOf('%');
            if (percent < 0) return new(0, Number(text));
            return new(Number(text[..percent]) / 100, percent == text.Length - 1 ? 0 : Number(text[(percent + 1)..]));
        }
    }
}
