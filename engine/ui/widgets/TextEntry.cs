namespace Engine;

/// <summary>A field to type in, with one line or several.</summary>
public sealed class TextEntry : Widget, IPointerDrag, IPointerScroll, ILayoutSized
{
    private const double DoubleClickTime = 0.35;
    private const double BlinkTime = 0.53;
    private const float Margin = 18;
    private static readonly Color _edge = Color.Parse("#24405F");
    private static readonly Color _litEdge = Color.Parse("#2C4A6E");
    private static readonly Color _chosenEdge = Color.Parse("#57D3FF");

    private readonly EditBuffer _buffer = new();
    private string? _hint;
    private string? _hintKey;
    private RectTransform? _window;
    private RectTransform? _ownWindow;
    private Box? _caret;
    private Highlight? _highlight;
    private double _lastPress = double.NegativeInfinity;
    private double _blinksFrom;
    private bool _endsByEnter;

    public TextEntry()
    {
        var well = Color.Parse("#0A1222");
        Colors = new(well, well, well, well, Color.Parse("#0A122280"));
    }

    /// <summary>Raised whenever the text becomes another one, also from code.</summary>
    public Signal<string> OnChanged { get; } = new();

    /// <summary>The player is done, by Enter or by turning to something else: raised before that hears of it.</summary>
    public Signal<EditEnd> OnEditEnded { get; } = new();

    public Text? Label { get; set; }

    /// <summary>Shown while there is no text.</summary>
    public Text? Placeholder { get; set; }

    public string Value { get => _buffer.Text; set => Set(value, true); }

    /// <summary>What the placeholder says.</summary>
    public string Hint
    {
        get => Placeholder?.Value ?? _hint ?? "";
        set
        {
            (_hint, _hintKey) = (value, null);
            ShowHint();
        }
    }

    /// <summary>The key of what the placeholder says.</summary>
    public string? HintKey
    {
        get => Placeholder is null ? _hintKey : Placeholder.Key;
        set
        {
            _hintKey = value;
            if (value is not null) _hint = null;
            ShowHint();
        }
    }

    /// <summary>How many characters it takes; 0 for any number.</summary>
    public int Limit { get => _buffer.Limit; set => _buffer.Limit = value; }

    /// <summary>Whether Enter begins another line; otherwise it ends the typing.</summary>
    public bool HasLines
    {
        get => _buffer.AllowsLines;
        set
        {
            _buffer.AllowsLines = value;
            ShowText();
        }
    }

    /// <summary>Shows dots in place of the letters, and gives nothing to the clipboard.</summary>
    public bool IsPassword
    {
        get;
        set
        {
            field = value;
            ShowText();
        }
    }

    /// <summary>Whether the player is typing here.</summary>
    public bool IsFocused => IsSelected;

    public void SetQuietly(string value) => Set(value, false);

    /// <summary>Lets the player type here.</summary>
    public void Focus() => Selection.Current = this;

    public LayoutSize MeasureWidth() => new(0, 320);

    public LayoutSize MeasureHeight(float width) => LayoutSize.Fixed(HasLines ? 200 : 64);

    void IPointerDrag.OnDrag(PointerEvent e)
    {
        if (!IsFocused) return;
        _buffer.MoveTo(IndexAt(e), true);
        ShowCaret();
    }

    void IPointerScroll.OnPointerScroll(PointerEvent e)
    {
        if (HasLines) Scroll(new(0, -e.Scroll.Y * 60));
    }

    /// <summary>Takes what was typed in this frame.</summary>
    internal override void TakeKeys()
    {
        if (!IsInteractable) return;
        var before = _buffer.Text;
        var place = (_buffer.Caret, _buffer.Anchor);
        TakeLetters();
        TakeEditing();
        if (before != _buffer.Text) Changed(true);
        if (place != (_buffer.Caret, _buffer.Anchor) || before != _buffer.Text) ShowCaret();
        Blink();
        TakeEnd();
    }

    protected override void PressBegan(PointerEvent e)
    {
        var index = IndexAt(e);
        var isSecond = Clock.UnscaledTime - _lastPress < DoubleClickTime && index >= _buffer.From && index <= _buffer.To;
        _lastPress = Clock.UnscaledTime;
        if (isSecond && !IsPassword) _buffer.SelectWord(index);
        else if (isSecond) _buffer.SelectAll();
        else _buffer.MoveTo(index, Input.IsShiftDown);
        ShowCaret();
    }

    protected override void OnSelected()
    {
        _buffer.SelectAll();
        ShowCaret();
    }

    protected override void OnDeselected()
    {
        var end = new EditEnd(_buffer.Text, _endsByEnter);
        _endsByEnter = false;
        _buffer.MoveTo(0, false);
        ShowCaret();
        OnEditEnded.Raise(end);
    }

    protected override void OnRectChanged()
    {
        if (IsPrepared) Arrange();
    }

    protected override void MakeParts()
    {
        if ((Background ??= Object.Get<Graphic>()) is null)
        {
            var box = MakeBackground(0);
            (box.Edge, box.EdgeColor, Background) = (2, _edge, box);
        }
        if (Label is null)
        {
            var window = Make<Mask>(Object, "window");
            _ownWindow = window.Rect;
            Label = Make<Text>(window.Object, "text");
            (Label.Size, Label.Color) = (26, Color.Parse("#E8F1FB"));
        }
        (Label.Plain, Label.CatchesPointer) = (true, false);
        _window = Label.Rect.ParentRect;

        _highlight = Make<Highlight>(Label.Object, "selection");
        // It draws in the space of the text, so their origins have to be one.
        _highlight.Rect.Pivot = Vector2.Up;
        _highlight.Rect.Fill();
        (_highlight.Text, _highlight.Color) = (Label, Color.Parse("#57D3FF55"));
        _caret = Make<Box>(Label.Object, "caret");
        (_caret.Color, _caret.CatchesPointer, _caret.Alpha) = (_chosenEdge, false, 0);
        ShowHint();
        ShowText();
    }

    protected override void Show(WidgetState state, float seconds)
    {
        base.Show(state, seconds);
        if (Background is Box box) box.EdgeColor = IsSelected ? _chosenEdge : state == WidgetState.Lit ? _litEdge : _edge;
        Label?.Alpha = state == WidgetState.Disabled ? 0.45f : 1;
    }

    private void TakeLetters()
    {
        if (Input.Typed.Count > 0) _buffer.Insert(string.Concat(Input.Typed));
        if (HasLines && IsEnterTyped) _buffer.Insert("\n");
    }

    private void TakeEditing()
    {
        var (selects, byWord) = (Input.IsShiftDown, Input.IsControlDown);
        if (Input.IsTyped(Key.Left)) _buffer.Step(-1, byWord, selects);
        if (Input.IsTyped(Key.Right)) _buffer.Step(1, byWord, selects);
        if (Input.IsTyped(Key.Up)) _buffer.MoveTo(HasLines ? IndexBeside(1) : 0, selects);
        if (Input.IsTyped(Key.Down)) _buffer.MoveTo(HasLines ? IndexBeside(-1) : _buffer.Text.Length, selects);
        if (Input.IsTyped(Key.Home)) _buffer.MoveTo(byWord ? 0 : LineStart, selects);
        if (Input.IsTyped(Key.End)) _buffer.MoveTo(byWord ? _buffer.Text.Length : LineEnd, selects);
        if (Input.IsTyped(Key.Backspace)) _buffer.Delete(-1, byWord);
        if (Input.IsTyped(Key.Delete)) _buffer.Delete(1, byWord);
        if (!Input.IsControlDown) return;
        if (Input.IsPressed(Key.A)) _buffer.SelectAll();
        if ((Input.IsPressed(Key.C) || Input.IsPressed(Key.X)) && _buffer.HasSelection && !IsPassword) Clipboard.Text = _buffer.SelectedText;
        if (Input.IsPressed(Key.X) && _buffer.HasSelection && !IsPassword) _buffer.Insert("");
        if (Input.IsTyped(Key.V)) _buffer.Insert(Clipboard.Text);
    }

    private void TakeEnd()
    {
        _endsByEnter = !HasLines && IsEnterTyped;
        if (!_endsByEnter && !Input.IsBackPressed) return;
        // The key was meant for this field, not for the screen around it.
        if (!_endsByEnter) Input.Consume(Key.Escape);
        Selection.Current = null;
    }

    private static bool IsEnterTyped => Input.IsTyped(Key.Enter) || Input.IsTyped(Key.PadEnter);

    private int LineStart => _buffer.Text.LastIndexOf('\n', Math.Max(0, _buffer.Caret - 1)) is var at && _buffer.Caret > 0 ? at + 1 : 0;

    private int LineEnd => _buffer.Text.IndexOf('\n', _buffer.Caret) is >= 0 and var at ? at : _buffer.Text.Length;

    private int IndexAt(PointerEvent e) => Label is null ? 0 : Label.IndexAt(e.In(Label.Rect));

    /// <summary>The place one line above (1) or below (-1) the caret.</summary>
    private int IndexBeside(int direction)
    {
        var caret = Label!.CaretAt(_buffer.Caret);
        var y = caret.Center.Y + direction * caret.Height;
        var (first, last) = (Label.GetLine(0).Rect, Label.GetLine(Label.LineCount - 1).Rect);
        return y > first.Top ? 0 : y < last.Bottom ? _buffer.Text.Length : Label.IndexAt(new(caret.Left, y));
    }

    private void Set(string value, bool raises)
    {
        var before = _buffer.Text;
        _buffer.Reset(value ?? "");
        if (before == _buffer.Text) return;
        Changed(raises);
        ShowCaret();
    }

    private void Changed(bool raises)
    {
        ShowText();
        if (raises) OnChanged.Raise(_buffer.Text);
    }

    private void ShowText()
    {
        if (!IsPrepared || Label is null) return;
        Label.Value = IsPassword ? new('•', _buffer.Text.Length) : _buffer.Text;
        (Label.Wrap, Label.VerticalAlign) = (HasLines, HasLines ? VerticalAlign.Top : VerticalAlign.Middle);
        // One line stands in the middle however low the field is.
        _ownWindow?.Fill(Margin, HasLines ? 12 : 2, Margin, HasLines ? 12 : 2);
        Placeholder?.VerticalAlign = Label.VerticalAlign;
        Placeholder?.Object.SetActive(_buffer.Text.Length == 0);
        Arrange();
    }

    private void ShowHint()
    {
        if (!IsPrepared) return;
        if (Placeholder is null && (_hint ?? _hintKey) is { Length: > 0 }) Placeholder = MakePlaceholder();
        if (_hintKey is not null) Placeholder?.Key = _hintKey;
        else if (_hint is not null) Placeholder?.Value = _hint;
        (_hint, _hintKey) = (null, null);
        Placeholder?.Object.SetActive(_buffer.Text.Length == 0);
    }

    private Text MakePlaceholder()
    {
        var text = Make<Text>(_window!.Object, "placeholder");
        text.Rect.Fill();
        (text.Size, text.Color, text.Overflow) = (Label!.Size, Color.Parse("#8FA6C2"), TextOverflow.Ellipsis);
        (text.CatchesPointer, text.VerticalAlign) = (false, Label.VerticalAlign);
        return text;
    }

    /// <summary>Gives the text its room: as wide as it is in one line, as high as it is in several.</summary>
    private void Arrange()
    {
        if (Label is null || _window is null) return;
        var room = _window.Size;
        (Label.Rect.AnchorMin, Label.Rect.AnchorMax, Label.Rect.Pivot) = (Vector2.Up, Vector2.Up, Vector2.Up);
        Label.Rect.Size = HasLines
            ? new(room.X, MathF.Max(room.Y, Label.PreferredHeightAt(room.X)))
            : new(MathF.Max(room.X, Label.PreferredWidth + 4), room.Y);
        Scroll(Vector2.Zero);
    }

    private void ShowCaret()
    {
        if (!IsPrepared || Label is null || _window is null) return;
        _highlight!.Range = IsSelected ? (_buffer.From, _buffer.To) : default;
        _blinksFrom = Clock.UnscaledTime;
        Blink();

        var caret = Label.CaretAt(_buffer.Caret);
        var rect = Label.Rect.LocalRect;
        (_caret!.Rect.AnchorMin, _caret.Rect.AnchorMax, _caret.Rect.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        (_caret.Rect.Size, _caret.Rect.AnchoredPosition) = (new(2, caret.Height), caret.Min - rect.Min);
        // Where the caret is, the player wants to look.
        var (at, room) = (Label.Rect.AnchoredPosition + caret.Min - new Vector2(rect.Left, rect.Top), _window.Size);
        var x = at.X < 0 ? -at.X : MathF.Min(0, room.X - 4 - at.X);
        var y = at.Y + caret.Height > 0 ? -at.Y - caret.Height : MathF.Max(0, -room.Y - at.Y);
        Scroll(new(HasLines ? 0 : x, HasLines ? y : 0));
    }

    private void Scroll(Vector2 way)
    {
        if (Label is null || _window is null) return;
        var hidden = Vector2.Max(Label.Rect.Size - _window.Size, Vector2.Zero);
        var place = Label.Rect.AnchoredPosition + way;
        Label.Rect.AnchoredPosition = new(Math.Clamp(place.X, -hidden.X, 0), Math.Clamp(place.Y, 0, hidden.Y));
    }

    private void Blink() => _caret?.Alpha = IsSelected && (Clock.UnscaledTime - _blinksFrom) % (2 * BlinkTime) < BlinkTime ? 1 : 0;
}
