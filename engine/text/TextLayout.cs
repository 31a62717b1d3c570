using System.Text;

namespace Engine;

/// <summary>
/// Where the letters of a text stand. Everything in it is a share of the text's size, so that another size only needs new lines.
/// </summary>
internal sealed class TextLayout
{
    public const char Ellipsis = '…';

    private const float Tolerance = 0.002f;
    private const char SoftHyphen = '\u00AD';

    private static readonly TextTags _tags = new();

    private Letter[] _letters = [];
    private Line[] _lines = [];
    private TextStyle _style;
    private float _letterSpacing;

    /// <summary>How many letters the text has, tags left out.</summary>
    public int Count { get; private set; }
    public int LineCount { get; private set; }
    public float Width { get; private set; }
    public float Height { get; private set; }

    /// <summary>Whether a word was too long for a line of its own.</summary>
    public bool HasBrokenWord { get; private set; }

    public ReadOnlySpan<Letter> Letters => _letters.AsSpan(0, Count);
    public ReadOnlySpan<Line> Lines => _lines.AsSpan(0, LineCount);

    public struct Letter
    {
        public Glyph Glyph;
        public float Scale;
        public Color? Color;

        /// <summary>The letter's first character in the text, tags counted.</summary>
        public int Source;

        /// <summary>The way to the next letter, kerning and spacing included.</summary>
        public float Advance;

        /// <summary>The distance from the start of the line.</summary>
        public float X;
    }

    public struct Line
    {
        public int First;

        /// <summary>The place behind the line's last letter; spaces and breaks at the end count as letters of the line.</summary>
        public int End;
        public float Width;

        /// <summary>The distance from the top of the text down to the baseline.</summary>
        public float Baseline;
        public float Ascent;
        public float Descent;

        /// <summary>What stands behind the last letter: the sign for letters that there was no room for, or the hyphen of a parted word.</summary>
        public Letter? Ending;
    }

    /// <summary>Finds the glyphs of a text and how far they stand from each other.</summary>
    public void Read(string text, TextStyle style, float size, float letterSpacing, bool plain)
    {
        _style = style;
        _letterSpacing = letterSpacing;
        _tags.Start(style, size);
        Count = 0;
        if (_letters.Length < text.Length) _letters = new Letter[Math.Max(text.Length, _letters.Length * 2)];
        var font = style.Font;
        for (var i = 0; i < text.Length;)
        {
            if (text[i] == '<' && !plain && _tags.Read(text.AsSpan(i)) is > 0 and var length)
            {
                i += length;
                font = _tags.Style.Font;
                continue;
            }

            // Half a surrogate pair reads as the mark for a broken character.
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var used);
            // The capital of this letter is too young for the tables.
            if (_tags.Style.Uppercase) rune = rune.Value == 'ß' ? new('ẞ') : Rune.ToUpper(rune, Text.Language);
            ref var letter = ref _letters[Count++];
            letter.Glyph = font.GlyphOf(Text.Unescape(rune.Value));
            letter.Scale = _tags.Style.Scale;
            letter.Color = _tags.Style.Color;
            letter.Source = i;
            letter.Advance = letter.Glyph.Advance * letter.Scale;
            if (letter.Advance > 0) letter.Advance += letterSpacing * letter.Scale;
            if (Count > 1) _letters[Count - 2].Advance += Font.Kern(_letters[Count - 2].Glyph, letter.Glyph) * letter.Scale;
            i += used;
        }
    }

    /// <summary>Breaks the letters into lines no wider than the width, if that can be.</summary>
    public void Break(float width, float lineSpacing)
    {
        HasBrokenWord = false;
        LineCount = 0;
        (Width, Height) = (0, 0);
        var first = 0;
        do
        {
            var end = FindEnd(first, width);
            AddLine(first, end, lineSpacing);
            first = end;
        }
        while (first < Count);
        if (Count > 0 && _letters[Count - 1].Glyph.Character == '\n') AddLine(Count, Count, lineSpacing);
    }

    /// <summary>Drops the lines that do not fit. Where anything is missing, the line ends with an ellipsis.</summary>
    public void Shorten(float width, float height)
    {
        var fitting = LineCount;
        while (fitting > 1 && _lines[fitting - 1].Baseline + _lines[fitting - 1].Descent > height + Tolerance) fitting--;
        var isCut = fitting < LineCount;
        LineCount = fitting;
        Height = _lines[fitting - 1].Baseline + _lines[fitting - 1].Descent;
        for (var i = 0; i < fitting; i++)
        {
            ref var line = ref _lines[i];
            if (line.Width > width + Tolerance || (isCut && i == fitting - 1)) Shorten(ref line, width);
        }
    }

    /// <summary>The line that a letter stands in; the last one for the end of the text.</summary>
    public int LineOf(int letter)
    {
        var line = 0;
        while (line < LineCount - 1 && letter >= _lines[line].End) line++;
        return line;
    }

    /// <summary>How far from the start of its line a letter stands; the end of the text stands behind the last one.</summary>
    public float StartOf(int letter, int line)
    {
        if (letter < _lines[line].End) return _letters[letter].X;
        return letter > _lines[line].First ? _letters[letter - 1].X + _letters[letter - 1].Advance : 0;
    }

    private void Shorten(ref Line line, float width)
    {
        // Without the hyphen that it may have.
        SetEnd(ref line, line.End);
        var dots = new Letter { Glyph = _style.Font.GlyphOf(Ellipsis), Scale = 1 };
        for (var end = line.End; end > line.First; SetEnd(ref line, --end))
        {
            ref var last = ref _letters[end - 1];
            (dots.Scale, dots.Color) = (last.Scale, last.Color);
            if (line.Width + dots.Glyph.Advance * dots.Scale <= width + Tolerance && !EndsWithSpace(line)) break;
        }
        dots.Advance = dots.Glyph.Advance * dots.Scale;
        End(ref line, dots);
    }

    private static void End(ref Line line, Letter sign)
    {
        sign.X = line.Width;
        line.Width += sign.Advance;
        line.Ending = sign;
    }

    private Letter Hyphen(in Letter place)
    {
        var glyph = _style.Font.GlyphOf('-');
        return place with { Glyph = glyph, Advance = glyph.Advance * place.Scale };
    }

    private bool EndsWithSpace(in Line line) => _letters[line.End - 1].Glyph is { IsSpace: true } or { Character: '\n' or '\r' };

    private int FindEnd(int first, float width)
    {
        var x = 0f;
        var breakAt = -1;
        for (var i = first; i < Count; i++)
        {
            ref var letter = ref _letters[i];
            letter.X = x;
            var glyph = letter.Glyph;
            if (glyph.Character == '\n') return i + 1;
            x += letter.Advance;
            if (glyph.IsSpace)
            {
                breakAt = i + 1;
                continue;
            }
            if (x - _letterSpacing * letter.Scale > width + Tolerance && i > first)
            {
                if (breakAt > first) return breakAt;
                HasBrokenWord = true;
                return i;
            }
            if (glyph.Character == SoftHyphen ? x + Hyphen(letter).Advance <= width + Tolerance : MayBreakAfter(glyph.Character) && i > first) breakAt = i + 1;
        }
        return Count;
    }

    // Chinese and Japanese texts have no spaces and break anywhere.
    private static bool MayBreakAfter(int character) => character is '-' or '–' or '—' or '\u200B' or >= 0x2E80 and < 0xD800;

    private void AddLine(int first, int end, float lineSpacing)
    {
        if (LineCount == _lines.Length) Array.Resize(ref _lines, Math.Max(1, LineCount * 2));
        ref var line = ref _lines[LineCount++];
        line.First = first;
        line.Ending = null;
        // The text's own font rules the height, so that a letter of another font does not move the lines.
        var font = _style.Font;
        var scale = first == end ? 1 : 0f;
        for (var i = first; i < end; i++) scale = MathF.Max(scale, _letters[i].Scale);
        line.Ascent = font.Ascent * scale;
        line.Descent = font.Descent * scale;
        line.Baseline = LineCount == 1 ? line.Ascent : Height + line.Ascent + font.LineHeight * scale * (lineSpacing - 1);
        Height = line.Baseline + line.Descent;
        SetEnd(ref line, end);
        if (end < Count && end > first && _letters[end - 1] is { Glyph.Character: SoftHyphen } parted) End(ref line, Hyphen(parted));
        Width = MathF.Max(Width, line.Width);
    }

    /// <summary>Spaces at the end of a line take no room.</summary>
    private void SetEnd(ref Line line, int end)
    {
        line.End = end;
        while (end > line.First && (_letters[end - 1].Glyph.IsSpace || _letters[end - 1].Advance == 0)) end--;
        line.Width = end == line.First ? 0 : _letters[end - 1].X + _letters[end - 1].Advance - _letterSpacing * _letters[end - 1].Scale;
    }
}
