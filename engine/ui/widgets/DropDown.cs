/*
 * Shows the chosen option in its label and, on a click, builds a list in a popup that lives only
 * while it is open. Open puts the popup on a canvas of its own with a shade behind the list; a
 * press on the shade, a resized window, the back key, disabling and a choice all end in Close,
 * which destroys it. Options and Keys share one list, and _areKeys tells how to read it. Choices
 * from the list and from code meet in Set.
 */
namespace Engine;

/// <summary>Lets the player choose one of several texts from a list that opens below it.</summary>
public sealed class DropDown : Widget, IPointerClick, ILayoutSized
{
    private const float OptionHeight = 56, Margin = 8, Gap = 4;

    // The list lies above every screen and below the developer tools.
    private const int PopupOrder = 20_000;

    private IReadOnlyList<string> _options = [];
    private bool _areKeys;
    private SceneObject? _popup;
    /// <summary>
    /// Kept as it was set, even out of range, since Value clamps on reading. A 5 set before there
    /// are options reads as -1, and as 2 once there are three.
    /// </summary>
    private int _value;

    /// <summary>Raised with the number of the option, also from code.</summary>
    public Signal<int> OnChanged { get; } = new();

    public Text? Label { get; set; }

    public IReadOnlyList<string> Options
    {
        get => _options;
        set
        {
            (_options, _areKeys) = (value, false);
            // A shorter list may change what Value reads; the label follows, but OnChanged is not
            // raised.
            ShowChoice();
        }
    }

    /// <summary>The keys of translated options.</summary>
    public IReadOnlyList<string> Keys
    {
        get => _areKeys ? _options : [];
        set
        {
            // An empty list of keys leaves the plain options alone.
            if (value.Count == 0 && !_areKeys) return;
            (_options, _areKeys) = (value, true);
            ShowChoice();
        }
    }

    /// <summary>The number of the chosen option, or -1 while there is none.</summary>
    public int Value { get => _options.Count == 0 ? -1 : Math.Clamp(_value, 0, _options.Count - 1); set => Set(value, true); }

    public string ValueText => Value < 0 ? "" : _areKeys ? Engine.Text.Translate(_options[Value]) : _options[Value];

    public bool IsOpen => _popup.Live() is not null;

    public void SetQuietly(int value) => Set(value, false);

    public void Open()
    {
        if (IsOpen || _options.Count == 0 || !IsRunning) return;
        // The popup hangs from the topmost RectTransform, so that the shade covers all of it and
        // not only the field's parent.
        var top = Object;
        while (top.Parent?.Transform is RectTransform) top = top.Parent;
        _popup = new SceneObject("options", top);
        _popup.Rect.Fill();
        _popup.Add<Canvas>().SortOrder = PopupOrder;
        // A press anywhere else closes the list, and does nothing more.
        var shade = Make<Button>(_popup, "shade");
        shade.Rect.Fill();
        shade.Colors = default;
        shade.OnClick.Add(Close);
        // The field may be elsewhere then, and the list would stay behind.
        Window.OnResized.Add(Close);
        MakeList(_popup);
    }

    public void Close()
    {
        Window.OnResized.Remove(Close);
        _popup.Live()?.Destroy();
        _popup = null;
    }

    public LayoutSize MeasureWidth() => new(0, 280);

    public LayoutSize MeasureHeight(float width) => LayoutSize.Fixed(64);

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (!IsInteractable) return;
        if (IsOpen) Close();
        else Open();
    }

    internal override void TakeKeys()
    {
        if (!IsOpen || !Input.IsBackPressed) return;
        Input.Consume(Key.Escape);
        Close();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // The popup is no child of the field, so it would stay open without this.
        Close();
    }

    protected override void MakeParts()
    {
        Background ??= Object.Get<Graphic>() ?? MakeBackground(14);
        if (Label is null)
        {
            Label = Make<Text>(Object, "label");
            Label.Rect.Fill(20, 0, 48);
            (Label.Weight, Label.MinSize, Label.Overflow, Label.Wrap, Label.CatchesPointer) = (600, 18, TextOverflow.Ellipsis, false, false);
            Label.Color = Color.Parse("#E8F1FB");
            var arrow = Make<Arrow>(Object, "arrow");
            (arrow.Rect.AnchorMin, arrow.Rect.AnchorMax) = (new(1, 0.5f), new(1, 0.5f));
            (arrow.Rect.AnchoredPosition, arrow.Rect.Size) = (new(-30, 0), new(18, 10));
            (arrow.Color, arrow.CatchesPointer) = (Color.Parse("#57D3FF"), false);
        }
        ShowChoice();
    }

    private void Set(int value, bool raises)
    {
        // Compares what Value reads before and after, not the raw numbers: with three options,
        // going from 2 to 7 changes nothing and raises nothing.
        var last = Value;
        _value = value;
        if (last == Value) return;
        ShowChoice();
        if (raises) OnChanged.Raise(Value);
    }

    private void ShowChoice()
    {
        // The label gets the key itself, not its translation. Without options Value is -1 and the
        // text becomes empty.
        if (_areKeys && Value >= 0) Label?.Key = _options[Value];
        else Label?.Value = ValueText;
    }

    private void MakeList(SceneObject popup)
    {
        var (field, room) = (Rect.WorldRect, popup.Rect.WorldRect);
        var (whole, below, above) = (_options.Count * OptionHeight + 2 * Margin, field.Bottom - room.Bottom - 2 * Gap, room.Top - field.Top - 2 * Gap);
        // Opens upwards only if the list does not fit below and there is more room above. Five
        // options need 5 * 56 + 2 * 8 = 296: with 192 below and 400 above it opens upwards in
        // full, but with 150 above it stays below, 192 high.
        var isAbove = below < whole && above > below;
        // Only what there is no room for has to be scrolled to.
        var height = Math.Min(whole, isAbove ? above : below);
        var frame = Make<Box>(popup, "list");
        frame.Rect.Size = new(field.Width, height);
        frame.Rect.Position = new(field.Center.X, isAbove ? field.Top + Gap + height / 2 : field.Bottom - Gap - height / 2, 0);
        (frame.Color, frame.Edge, frame.EdgeColor) = (Color.Parse("#0F1F38"), 2, Color.Parse("#2C4A6E"));
        (frame.Glow, frame.GlowColor) = (24, new(0, 0, 0, 0.5f));

        var view = Make<ScrollView>(frame.Object, "view");
        view.Rect.Fill(Margin, Margin, Margin, Margin);
        view.Content!.Object.Add<Column>();
        view.Content.Object.Add<FitContent>();
        for (var i = 0; i < _options.Count; i++) MakeOption(view.Content.Object, i);
        var hidden = whole - height;
        // Scrolls the chosen row towards the middle, 1 being the top of the list and 0 its end.
        // With a height of 192 and 104 hidden, option 2 gives (140 - 96) / 104, so about 0.58;
        // option 4 would pass the end and is clamped to 0.
        if (hidden > 0) view.VerticalPosition = 1 - Math.Clamp(((Value + 0.5f) * OptionHeight - height / 2) / hidden, 0, 1);
    }

    private void MakeOption(SceneObject list, int index)
    {
        var option = Make<Button>(list, "option");
        option.Object.Add<LayoutElement>().Height = OptionHeight;
        if (_areKeys) option.Key = _options[index];
        else option.Text = _options[index];
        var isChosen = index == Value;
        option.Colors = Colors with { Normal = isChosen ? Colors.Normal : Colors.Normal.WithAlpha(0), Selected = Colors.Lit };
        option.TextColor = isChosen ? Color.Parse("#57D3FF") : Color.Parse("#E8F1FB");
        (option.Label!.Uppercase, option.Label.Weight, option.Label.LetterSpacing) = (false, 500, 0);
        var row = option.Object.Get<Row>()!;
        (row.Justify, row.Padding) = (Align.Start, new(12, 0, 12, 0));
        option.OnClick.Add(() =>
        {
            // Closed first, so that a listener of OnChanged finds IsOpen false and may open the
            // list again.
            Close();
            Value = index;
        });
    }
}
