namespace Engine;

/// <summary>A field to type in, with one line or several.</summary>
public sealed class TextEntry : Widget, IPointerDrag, IPointerScroll, ILayoutSized
{
    private const double DoubleClickTime = 0.35;
    private const float Margin = 18;
    private static readonly Key[] _offeredKeys = [Key.Enter, Key.PadEnter, Key.Escape, Key.Tab, Key.Up, Key.Down, Key.PageUp, Key.PageDown];
    private static readonly Color _edge = Color.Parse("#24405F");
    private static readonly Color _litEdge = Color.Parse("#2C4A6E");
    private static readonly Color _chosenEdge = Color.Parse("#57D3FF");

    private readonly EditBuffer _buffer = new();
    private Caption _hint;
    private RectTransform? _ownWindow;
    private TextView? _view;
    private double _lastPress = double.NegativeInfinity;
    private bool _endsByEnter;

    public TextEntry()
    {
        var well = Color.Parse("#0A1222");
        Colors = new(well, well, well, well, Color.Parse("#0A122280"));
    }

    /// <summary>Raised whenever the text becomes another one, also from code.</summary>
    public Signal<string> OnChanged { get; } = new();

    /// <summary>Raised when the player is done, by Enter or by turning to something else, which hears of it later.</summary>
    public Signal<EditEnd> OnEditEnded { get; } = new();

    public Text? Label { get; set; }

    /// <summary>The text shown while there is no other and nobody is typing.</summary>
    public Text? Placeholder { get; set; }

    public string Value { get => _buffer.Text; set => Set(value, true); }

    /// <summary>What the placeholder says.</summary>
    public string Hint
    {
        get => _hint.TextOf(Placeholder);
        set
        {
            _hint.SetText(value);
            ShowHint();
        }
    }

    /// <summary>The key of what the placeholder says.</summary>
    public string? HintKey
    {
        get => _hint.KeyOf(Placeholder);
        set
        {
            _hint.SetKey(value);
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

    /// <summary>
    /// Asked first about the keys that end the typing or lead through the text's lines: true when it has done something else for one.
    /// </summary>
    public Func<Key, bool>? TakesKey { get; set; }

    /// <summary>Whether the player is typing here.</summary>
    public bool IsFocused => IsSelected;

    public void SetQuietly(string value) => Set(value, false);

    /// <summary>Lets the player type here.</summary>
    public void Focus() => Selection.Current = this;

    /// <summary>Goes on behind the last letter.</summary>
    public void MoveToEnd()
    {
        _buffer.MoveTo(_buffer.Text.Length, false);
        ShowCaret();
    }

    public LayoutSize MeasureWidth() => new(0, 320);

    public LayoutSize MeasureHeight(float width) => LayoutSize.Fixed(HasLines ? 200 : 64);

    void IPointerDrag.OnDrag(PointerEvent e)
    {
        if (!IsFocused) return;
        _buffer.MoveTo(_view!.IndexAt(e), true);
        ShowCaret();
    }

    void IPointerScroll.OnPointerScroll(PointerEvent e)
    {
        if (_view is { IsCutOff: true }) _view.Scroll(new(0, -e.Scroll.Y * 60));
        else e.PassOn();
    }

    /// <summary>Takes what was typed in this frame.</summary>
    internal override void TakeKeys()
    {
        if (!IsInteractable || _view is null) return;
        OfferKeys();
        if (!IsFocused) return;
        var (text, caret, anchor) = (_buffer.Text, _buffer.Caret, _buffer.Anchor);
        EditKeys.Apply(_buffer, _view, IsPassword);
        if (text != _buffer.Text) Changed(true);
        if ((text, caret, anchor) != (_buffer.Text, _buffer.Caret, _buffer.Anchor)) ShowCaret();
        else _view.Blink(IsFocused);
        TakeEnd();
    }

    protected override void PressBegan(PointerEvent e)
    {
        var index = _view!.IndexAt(e);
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
        Refresh();
        ShowPlaceholder();
        ShowCaret();
    }

    protected override void OnDeselected()
    {
        var end = new EditEnd(_buffer.Text, _endsByEnter);
        _endsByEnter = false;
        _buffer.MoveTo(0, false);
        // Under the pointer it stays lit, but its edge goes.
        Refresh();
        ShowPlaceholder();
        ShowCaret();
        OnEditEnded.Raise(end);
    }

    protected override void OnRectChanged()
    {
        _view?.Arrange();
        // The lines may have changed since a field took the keys on a screen that has only just opened.
        if (IsFocused) ShowCaret();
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
            Label = Make<Text>(MakeWindow(), "text");
            _ownWindow = Label.Rect.ParentRect;
            (Label.Size, Label.Color) = (26, Color.Parse("#E8F1FB"));
        }
        else if (Label.Object.Parent == Object)
        {
            // The text moves behind a window that takes its place.
            var window = MakeWindow();
            window.Transform.CopyFrom(Label.Transform);
            Label.Object.SetParent(window);
        }
        _view = new(Label, _chosenEdge);
        ShowHint();
        ShowText();
    }

    protected override void Show(WidgetState state, float seconds)
    {
        base.Show(state, seconds);
        if (Background is Box box) box.EdgeColor = IsSelected ? _chosenEdge : state == WidgetState.Lit ? _litEdge : _edge;
        Label?.Alpha = state == WidgetState.Disabled ? 0.45f : 1;
    }

    private void OfferKeys()
    {
        if (TakesKey is null) return;
        foreach (var key in _offeredKeys)
            if (Input.IsTyped(key) && TakesKey(key)) Input.Consume(key);
    }

    private void TakeEnd()
    {
        _endsByEnter = !HasLines && EditKeys.IsEnterTyped;
        if (!_endsByEnter && !Input.IsBackPressed) return;
        // The key was meant for this field, not for the screen around it.
        if (!_endsByEnter) Input.Consume(Key.Escape);
        else Novelty.Press(Key.Enter, Object);
        Selection.Current = null;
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
        if (_view is null) return;
        // One line stands in the middle, however low the field is.
        _ownWindow?.Fill(Margin, HasLines ? 12 : 2, Margin, HasLines ? 12 : 2);
        _view.Show(IsPassword ? new('•', _buffer.Text.Length) : _buffer.Text, HasLines);
        Placeholder?.VerticalAlign = Label!.VerticalAlign;
        ShowPlaceholder();
    }

    private void ShowPlaceholder() => Placeholder?.Object.SetActive(_buffer.Text.Length == 0 && !IsFocused);

    private void ShowCaret() => _view?.ShowCaret(_buffer, IsFocused);

    private void ShowHint()
    {
        if (!IsPrepared) return;
        if (Placeholder is null && _hint.IsWaiting) Placeholder = MakePlaceholder();
        _hint.GiveTo(Placeholder);
        ShowPlaceholder();
    }

    private Text MakePlaceholder()
    {
        var text = Make<Text>(Label!.Object.Parent!, "placeholder");
        text.Rect.Fill();
        (text.Size, text.Color, text.Overflow) = (Label.Size, Color.Parse("#8FA6C2"), TextOverflow.Ellipsis);
        (text.CatchesPointer, text.VerticalAlign) = (false, Label.VerticalAlign);
        return text;
    }

    private SceneObject MakeWindow() => Make<Mask>(Object, "window").Object;
}
