using System.Globalization;

namespace Engine;

/// <summary>
/// A text in the interface. Unless it is plain, the tags b, i, size, color and uppercase change how parts of it look.
/// </summary>
public sealed class Text : Graphic, ILayoutSized
{
    private const float SmallestSize = 0.1f;
    private const float SmallestStep = 0.5f;

    // A character of no script, kept free for uses such as this.
    private const char PlainBracket = '\uFDD0';

    private static Func<string, string> _translate = key => key;

    private readonly TextLayout _layout = new();
    private string _value = "";
    private string? _key;
    private object?[] _arguments = [];
    private bool _isRead;
    private Vector2? _preferred;
    private (float Width, float Height) _preferredAt = (-1, 0);

    // The room for which the lines were made.
    private Vector2 _brokenFor = new(-1, -1);
    private float _shownSize;

    /// <summary>Turns a text key into the player's language. Setting it anew renews every text that has a key.</summary>
    public static Func<string, string> Translate
    {
        get => _translate;
        set
        {
            _translate = value;
            foreach (var text in SceneTree.FindAll<Text>(includeInactive: true))
                if (text._key is not null) text.ShowTranslated();
        }
    }

    /// <summary>The language of the texts: their letters have the capitals of that, whatever the player's system speaks.</summary>
    public static CultureInfo Language { get; set; } = CultureInfo.InvariantCulture;

    public string Value
    {
        get => _value;
        set
        {
            (_key, _arguments) = (null, []);
            Show(value ?? "");
        }
    }

    /// <summary>The key of a translated text; null when the text was set as it stands.</summary>
    public string? Key
    {
        get => _key;
        set => SetKey(value);
    }

    /// <summary>The values for the places in the key's text.</summary>
    public object?[] Arguments
    {
        get => _arguments;
        set
        {
            if (_key is not null) SetKey(_key, value);
        }
    }

    /// <summary>Whether tags are shown as they stand.</summary>
    public bool Plain { get; set => Set(ref field, value); }

    public float Size { get; set => Set(ref field, MathF.Max(SmallestSize, value)); } = 24;

    /// <summary>The text shrinks down to this size to fit its rectangle; 0 keeps it at <see cref="Size"/>.</summary>
    public float MinSize { get; set => Set(ref field, value); }

    /// <summary>The weight of the letters: 500 for text, 600 for labels, 700 for numbers and titles.</summary>
    public int Weight { get; set => Set(ref field, value); } = 500;

    public bool Italic { get; set => Set(ref field, value); }

    public bool Uppercase { get; set => Set(ref field, value); }

    /// <summary>The room between letters, as a share of the size.</summary>
    public float LetterSpacing { get; set => Set(ref field, value); }

    /// <summary>The distance from line to line, as a multiple of what the font asks for.</summary>
    public float LineSpacing { get; set => Set(ref field, value); } = 1;

    public TextAlign Align { get; set => SetLook(ref field, value); }
    public VerticalAlign VerticalAlign { get; set => SetLook(ref field, value); } = VerticalAlign.Middle;

    /// <summary>Whether a line that is too long goes on below.</summary>
    public bool Wrap { get; set => Set(ref field, value); } = true;

    public TextOverflow Overflow { get; set => Set(ref field, value); }

    /// <summary>The colour of a shadow below the letters; clear for none.</summary>
    public Color Shadow { get; set => SetLook(ref field, value); }
    public Vector2 ShadowOffset { get; set => SetLook(ref field, value); } = new(0, -2);

    /// <summary>How far the shadow's edge runs out.</summary>
    public float ShadowBlur { get; set => SetLook(ref field, value); } = 6;

    /// <summary>How many letters are shown, tags not counted; the others keep their place.</summary>
    public int VisibleLetters { get; set => SetLook(ref field, value); } = int.MaxValue;

    /// <summary>How many letters there are, tags not counted.</summary>
    public int LetterCount => Read().Count;

    /// <summary>The size that the letters have at present, between <see cref="MinSize"/> and <see cref="Size"/>.</summary>
    public float ShownSize
    {
        get
        {
            Arrange();
            return _shownSize;
        }
    }

    /// <summary>The width with no line broken but where the text says so.</summary>
    public float PreferredWidth => Preferred.X;

    /// <summary>The height at the present width.</summary>
    public float PreferredHeight => PreferredHeightAt(Rect.Width);

    public int LineCount => Arrange().LineCount;

    /// <summary>Whether a line ends with "…", since there was no room for the rest.</summary>
    internal bool IsCut
    {
        get
        {
            foreach (var line in Arrange().Lines)
                if (line.Ending?.Glyph.Character == TextLayout.Ellipsis) return true;
            return false;
        }
    }

    private Vector2 Preferred
    {
        get
        {
            if (_preferred is { } known) return known;
            Break(float.PositiveInfinity, Size);
            var size = new Vector2(_layout.Width, _layout.Height) * Size;
            _preferred = size;
            return size;
        }
    }

    /// <summary>Makes the tags in it be shown as they stand, among others that count.</summary>
    public static string Escape(string text) => text.Replace('<', PlainBracket);

    /// <summary>
    /// Fills the places of a text, such as "{0}", in the language of the texts. Whole numbers come in groups, unless the text
    /// says "{0:0}"; a name begins small where it says "{0:low}". Tags in names count only in a <see cref="Tagged"/> or <see cref="TextKey"/>.
    /// </summary>
    public static string Fill(string text, params object?[] arguments)
    {
        if (arguments.Length == 0) return text;
        try
        {
            return string.Format(TextFormat.Instance, text, arguments);
        }
        catch (FormatException e)
        {
            Log.Exception(e, $"Filling the text \"{text}\"");
            return text;
        }
    }

    /// <summary>Shows the text of a key, with values in its places, in whatever language the player changes to.</summary>
    public void SetKey(string? key, params object?[] arguments)
    {
        (_key, _arguments) = (key, arguments);
        ShowTranslated();
    }

    public float PreferredHeightAt(float width)
    {
        if (!Wrap || width >= Preferred.X) return Preferred.Y;
        if (!_preferredAt.Width.Equals(width))
        {
            Break(width, Size);
            _preferredAt = (width, _layout.Height * Size);
        }
        return _preferredAt.Height;
    }

    public TextLine GetLine(int index)
    {
        var layout = Arrange();
        var line = layout.Lines[index];
        var baseline = Top - line.Baseline * _shownSize;
        var bottom = baseline - line.Descent * _shownSize;
        return new(SourceOf(line.First), SourceOf(line.End),
            new(LeftOf(line), bottom, line.Width * _shownSize, baseline + line.Ascent * _shownSize - bottom));
    }

    /// <summary>Where the caret stands before a character of the text: a rectangle without width.</summary>
    public Rect CaretAt(int index)
    {
        var layout = Arrange();
        var letter = 0;
        while (letter < layout.Count && layout.Letters[letter].Source < index) letter++;
        var line = layout.LineOf(letter);
        var rect = GetLine(line).Rect;
        return new(LeftOf(layout.Lines[line]) + layout.StartOf(letter, line) * _shownSize, rect.Bottom, 0, rect.Height);
    }

    /// <summary>The character of the text before which a caret set at a point would stand.</summary>
    public int IndexAt(Vector2 point)
    {
        var layout = Arrange();
        var number = 0;
        while (number < layout.LineCount - 1 && point.Y < GetLine(number).Rect.Bottom) number++;
        var line = layout.Lines[number];
        var x = (point.X - LeftOf(line)) / _shownSize;
        var letter = line.First;
        // Behind the last letter of a broken line, the caret would already stand in the next.
        var end = number < layout.LineCount - 1 ? line.End - 1 : line.End;
        while (letter < end && x > layout.Letters[letter].X + layout.Letters[letter].Advance / 2) letter++;
        return SourceOf(letter);
    }

    public override string ToString() => _value;

    public LayoutSize MeasureWidth() => Wrap || Overflow != TextOverflow.Visible || MinSize > 0 ? new(0, PreferredWidth) : LayoutSize.Fixed(PreferredWidth);

    public LayoutSize MeasureHeight(float width) => LayoutSize.Fixed(PreferredHeightAt(width));

    protected override void OnEnabled() => Layout.MarkChanged(Rect);

    protected override void OnDisabled() => Layout.MarkChanged(Rect);

    protected override void Build(Shape shape)
    {
        if (Arrange().Count == 0) return;
        // A shrunken text uses the letters of its full size, so that popping up or fading away draws no new ones.
        var pixel = PixelSize * Canvas.Scale < 0.8f ? PixelSize : 1 / Canvas.Scale;
        var clips = Overflow == TextOverflow.Clip;
        if (Shadow.A > 0)
        {
            var shadow = Shadow.WithAlpha(Shadow.A * Color.A);
            Draw(new(shape, Rect.LocalRect, pixel) { Size = _shownSize, Color = shadow, IgnoresTags = true, Blur = ShadowBlur, Clips = clips }, ShadowOffset);
        }
        Draw(new(shape, Rect.LocalRect, pixel) { Size = _shownSize, Color = Color, Clips = clips }, Vector2.Zero);
    }

    private void Draw(LetterBrush brush, Vector2 offset)
    {
        var top = Top + offset.Y;
        foreach (ref readonly var line in _layout.Lines)
        {
            var start = new Vector2(LeftOf(line) + offset.X, top - line.Baseline * _shownSize);
            var end = Math.Min(line.End, VisibleLetters);
            if (end > line.First) brush.Draw(_layout.Letters[line.First..end], start);
            if (end == line.End && line.Ending is { } sign) brush.Draw([sign], start);
        }
    }

    private float Top
    {
        get
        {
            var rect = Rect.LocalRect;
            var free = rect.Height - _layout.Height * _shownSize;
            return rect.Top - VerticalAlign switch { VerticalAlign.Middle => free / 2, VerticalAlign.Bottom => free, _ => 0 };
        }
    }

    private float LeftOf(in TextLayout.Line line)
    {
        var rect = Rect.LocalRect;
        var free = rect.Width - line.Width * _shownSize;
        return rect.Left + Align switch { TextAlign.Center => free / 2, TextAlign.Right => free, _ => 0 };
    }

    private int SourceOf(int letter) => letter < _layout.Count ? _layout.Letters[letter].Source : _value.Length;

    internal static int Unescape(int character) => character == PlainBracket ? '<' : character;

    private void ShowTranslated() => Show(_key is null ? "" : Fill(Translate(_key), _arguments));

    private void Show(string value)
    {
        if (value == _value) return;
        _value = value;
        MarkRearranged();
    }

    private TextLayout Read()
    {
        if (_isRead) return _layout;
        _isRead = true;
        _layout.Read(_value, new() { Weight = Weight, Italic = Italic, Uppercase = Uppercase, Scale = 1 }, Size, LetterSpacing, Plain);
        return _layout;
    }

    private void Break(float width, float size)
    {
        Read().Break(Wrap ? width / size : float.PositiveInfinity, LineSpacing);
        _brokenFor = new(-1, -1);
    }

    /// <summary>Makes the lines for the rectangle as it is.</summary>
    private TextLayout Arrange()
    {
        var room = Rect.Size;
        if (_isRead && _brokenFor.Equals(room)) return _layout;
        _shownSize = Size;
        Break(room.X, Size);
        if (MinSize > 0 && MinSize < Size && !Fits(room, Size)) Shrink(room);
        if (Overflow == TextOverflow.Ellipsis) _layout.Shorten(room.X / _shownSize, room.Y / _shownSize);
        _brokenFor = room;
        return _layout;
    }

    private void Shrink(Vector2 room)
    {
        var (low, high) = (MinSize, Size);
        while (high - low > SmallestStep)
        {
            var middle = (low + high) / 2;
            Break(room.X, middle);
            if (Fits(room, middle)) low = middle;
            else high = middle;
        }
        _shownSize = low;
        Break(room.X, low);
    }

    private bool Fits(Vector2 room, float size) =>
        !_layout.HasBrokenWord && _layout.Width * size <= room.X + 0.01f && _layout.Height * size <= room.Y + 0.01f;

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkRearranged();
    }

    private void SetLook<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
    }

    private void MarkRearranged()
    {
        _isRead = false;
        _preferred = null;
        _preferredAt = (-1, 0);
        _brokenFor = new(-1, -1);
        MarkChanged();
        if (IsRunning) Layout.MarkChanged(Rect);
    }
}
