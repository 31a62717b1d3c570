namespace Engine;

/// <summary>The inside of a <see cref="TextEntry"/>: the text, its caret and selection, moved so that the caret is in view.</summary>
internal sealed class TextView
{
    private const double BlinkTime = 0.53;

    private readonly Text _text;
    private readonly RectTransform _window;
    private readonly Highlight _highlight;
    private readonly Box _caret;
    private bool _hasLines;
    private double _blinksFrom;

    public TextView(Text text, Color color)
    {
        _text = text;
        _window = text.Rect.ParentRect!;
        (text.Plain, text.CatchesPointer) = (true, false);
        (text.Rect.AnchorMin, text.Rect.AnchorMax, text.Rect.Pivot) = (Vector2.Up, Vector2.Up, Vector2.Up);

        // A copy of a field has these already.
        _highlight = text.Object.Find("selection")?.Get<Highlight>() ?? new SceneObject("selection", text.Object).Add<Highlight>();
        // It draws in the space of the text, so their origins have to be one.
        _highlight.Rect.Pivot = Vector2.Up;
        _highlight.Rect.Fill();
        (_highlight.Text, _highlight.Color) = (text, color.WithAlpha(0.33f));
        _caret = text.Object.Find("caret")?.Get<Box>() ?? new SceneObject("caret", text.Object).Add<Box>();
        (_caret.Rect.AnchorMin, _caret.Rect.AnchorMax, _caret.Rect.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        (_caret.Color, _caret.CatchesPointer, _caret.Alpha) = (color, false, 0);
    }

    /// <summary>Whether there are more lines than can be seen.</summary>
    public bool IsCutOff => _text.Rect.Height > _window.Height + 0.5f;

    public void Show(string value, bool hasLines)
    {
        _hasLines = hasLines;
        _text.Value = value;
        (_text.Wrap, _text.VerticalAlign) = (hasLines, hasLines ? VerticalAlign.Top : VerticalAlign.Middle);
        Arrange();
    }

    /// <summary>Gives the text its room: as wide as it is in one line, as high as it is in several.</summary>
    public void Arrange()
    {
        var room = _window.Size;
        _text.Rect.Size = _hasLines
            ? new(room.X, MathF.Max(room.Y, _text.PreferredHeightAt(room.X)))
            : new(MathF.Max(room.X, _text.PreferredWidth + 4), room.Y);
        Scroll(Vector2.Zero);
    }

    public void ShowCaret(EditBuffer buffer, bool isFocused)
    {
        _highlight.Range = isFocused ? (buffer.From, buffer.To) : default;
        _blinksFrom = Clock.UnscaledTime;
        Blink(isFocused);

        var (caret, rect) = (_text.CaretAt(buffer.Caret), _text.Rect.LocalRect);
        (_caret.Rect.Size, _caret.Rect.AnchoredPosition) = (new(2, caret.Height), caret.Min - rect.Min);
        var (at, room) = (_text.Rect.AnchoredPosition + caret.Min - new Vector2(rect.Left, rect.Top), _window.Size);
        var x = at.X < 0 ? -at.X : MathF.Min(0, room.X - 4 - at.X);
        var y = at.Y + caret.Height > 0 ? -at.Y - caret.Height : MathF.Max(0, -room.Y - at.Y);
        Scroll(_hasLines ? new(0, y) : new(x, 0));
    }

    public void Blink(bool isFocused) =>
        _caret.Alpha = isFocused && (Clock.UnscaledTime - _blinksFrom) % (2 * BlinkTime) < BlinkTime ? 1 : 0;

    public void Scroll(Vector2 way)
    {
        var hidden = Vector2.Max(_text.Rect.Size - _window.Size, Vector2.Zero);
        var place = _text.Rect.AnchoredPosition + way;
        _text.Rect.AnchoredPosition = new(Math.Clamp(place.X, -hidden.X, 0), Math.Clamp(place.Y, 0, hidden.Y));
    }

    public int IndexAt(PointerEvent e) => _text.IndexAt(e.In(_text.Rect));

    /// <summary>The place one line above (1) or below (-1) another.</summary>
    public int IndexBeside(int index, int direction)
    {
        var caret = _text.CaretAt(index);
        var y = caret.Center.Y + direction * caret.Height;
        var (first, last) = (_text.GetLine(0).Rect, _text.GetLine(_text.LineCount - 1).Rect);
        return y > first.Top ? 0 : y < last.Bottom ? _text.Value.Length : _text.IndexAt(new(caret.Left, y));
    }
}
