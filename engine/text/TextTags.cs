/*
 * Keeps the letter style in force while a rich text is read from front to back. TextLayout calls
 * Start once per text, then Read at a '<', and takes Style for the letters that follow. An opening
 * tag stores its kind and the whole style before it in a list; a closing tag searches that list
 * from the end and restores only the property of its kind. A refused tag leaves style and list as
 * they were.
 */
using System.Globalization;

namespace Engine;

/// <summary>Follows the tags of a rich text. A closing tag brings back what the last open one of its kind has changed.</summary>
internal sealed class TextTags
{
    private enum Kind { Bold, Italic, Size, Color, Uppercase }

    private readonly List<(Kind Kind, TextStyle Before)> _open = [];
    private float _size;

    public TextStyle Style;

    public void Start(TextStyle style, float size)
    {
        _open.Clear();
        Style = style;
        _size = size;
    }

    /// <summary>Reads the tag that the text begins with. Returns its length, or 0 when it is none: then it is shown as it stands.</summary>
    public int Read(ReadOnlySpan<char> text)
    {
        var end = text.IndexOf('>');
        // A missing '>' gives -1 and "<>" gives 1. From 2 on the tag has at least one character,
        // which the look at tag[0] needs.
        if (end < 2) return 0;
        var tag = text[1..end];
        var known = tag[0] == '/' ? KindOf(tag[1..]) is { } closing && Close(closing) : Open(tag);
        return known ? end + 1 : 0;
    }

    private bool Open(ReadOnlySpan<char> tag)
    {
        var before = Style;
        if (tag[0] == '#')
        {
            if (!Color.TryParse(tag, out var color)) return false;
            Style.Color = color;
            // The short form counts as Color too, so "</color>" closes "<#FF0000>".
            _open.Add((Kind.Color, before));
            return true;
        }

        var mark = tag.IndexOf('=');
        // Size and colour need a value and the other kinds must have none, so "<size>" and "<b=1>"
        // are both refused and shown as text.
        if (KindOf(mark < 0 ? tag : tag[..mark]) is not { } kind || mark >= 0 != kind is Kind.Size or Kind.Color) return false;
        var value = tag[(mark + 1)..].Trim('"');
        switch (kind)
        {
            case Kind.Bold:
                // A text already heavier than 700 keeps its weight.
                Style.Weight = Math.Max(Style.Weight, 700);
                break;
            case Kind.Italic:
                Style.Italic = true;
                break;
            case Kind.Uppercase:
                Style.Uppercase = true;
                break;
            case Kind.Size:
                // NaN fails both comparisons and is refused as well.
                if (!float.TryParse(value, CultureInfo.InvariantCulture, out var size) || !(size is > 0 and < 1000)) return false;
                // Size 30 in a text of 20 gives 1.5. The share is of the text's own size, so
                // nested size tags do not multiply.
                Style.Scale = size / _size;
                break;
            case Kind.Color:
                if (!TryFindColor(value, out var color)) return false;
                Style.Color = color;
                break;
        }
        _open.Add((kind, before));
        return true;
    }

    private bool Close(Kind kind)
    {
        var last = _open.Count - 1;
        while (last >= 0 && _open[last].Kind != kind) last--;
        // A closing tag with nothing to close is still swallowed, not shown.
        if (last < 0) return true;
        var before = _open[last].Before;
        // Tags may overlap: after "<b><i></b>" the italic entry stays open and only the weight
        // goes back.
        _open.RemoveAt(last);
        switch (kind)
        {
            case Kind.Bold: Style.Weight = before.Weight; break;
            case Kind.Italic: Style.Italic = before.Italic; break;
            case Kind.Uppercase: Style.Uppercase = before.Uppercase; break;
            case Kind.Size: Style.Scale = before.Scale; break;
            case Kind.Color: Style.Color = before.Color; break;
        }
        return true;
    }

    private static Kind? KindOf(ReadOnlySpan<char> name)
    {
        if (name.Equals("b", StringComparison.OrdinalIgnoreCase)) return Kind.Bold;
        if (name.Equals("i", StringComparison.OrdinalIgnoreCase)) return Kind.Italic;
        if (name.Equals("size", StringComparison.OrdinalIgnoreCase)) return Kind.Size;
        if (name.Equals("color", StringComparison.OrdinalIgnoreCase)) return Kind.Color;
        if (name.Equals("uppercase", StringComparison.OrdinalIgnoreCase)) return Kind.Uppercase;
        return null;
    }

    private static bool TryFindColor(ReadOnlySpan<char> text, out Color color)
    {
        if (Color.TryParse(text, out color)) return true;
        // Enum.TryParse would also take a number such as "12", so the name must begin with a
        // letter.
        if (text.IsEmpty || !char.IsAsciiLetter(text[0])) return false;
        if (!Enum.TryParse<System.Drawing.KnownColor>(text, ignoreCase: true, out var name) || !Enum.IsDefined(name)) return false;
        var known = System.Drawing.Color.FromKnownColor(name);
        color = Color.FromBytes(known.R, known.G, known.B, known.A);
        return true;
    }
}
