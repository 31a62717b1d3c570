using System.Collections;

namespace Engine;

/// <summary>
/// Does something when it is clicked. Without parts of its own it has a box with cut corners and, side by side, an icon and a
/// label in capitals.
/// </summary>
public sealed class Button : Widget, IPointerClick
{
    private Caption _caption;
    private Sprite? _sprite;
    private int _count;
    private Color? _iconColor;
    private Routine? _hold;
    private bool _wasHeld;
    private bool _isShining;

    public Signal OnClick { get; } = new();

    /// <summary>Raised once when the button is held. With a listener here, letting go after that is no click.</summary>
    public Signal OnLongPress { get; } = new();

    /// <summary>Whether a press spends something. Then none counts that was meant for what lay in the same place before.</summary>
    public bool Spends
    {
        get;
        set
        {
            if (value && !field) Novelty.Replace(Object);
            field = value;
        }
    }

    /// <summary>Whether the next press undoes what this one does. Then a double click counts as one.</summary>
    public bool Toggles { get; set; }

    /// <summary>Whether a press only closes or goes on with what has been told, and begins nothing. Then whoever presses on in one place gets through.</summary>
    public bool LeadsOn { get; set; }

    /// <summary>How long a long press takes, in seconds.</summary>
    public float LongPressTime { get; set; } = 0.6f;

    public Text? Label { get; set; }

    /// <summary>A second text, in the colours of the label.</summary>
    public Text? Detail { get; set; }

    public Image? Icon { get; set; }
    public Badge? Badge { get; set; }

    public string Text
    {
        get => _caption.TextOf(Label);
        set
        {
            _caption.SetText(value);
            ShowContent();
        }
    }

    /// <summary>The key of a translated text.</summary>
    public string? Key
    {
        get => _caption.KeyOf(Label);
        set => SetKey(value);
    }

    public Sprite? Sprite
    {
        get => Icon?.Sprite ?? _sprite;
        set
        {
            _sprite = value;
            ShowContent();
        }
    }

    /// <summary>The number in the badge at the corner; 0 for none.</summary>
    public int Count
    {
        get => Badge?.Count ?? _count;
        set
        {
            _count = value;
            ShowContent();
        }
    }

    /// <summary>The colour of the label and the icon.</summary>
    public Color TextColor
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = Color.Parse("#E8F1FB");

    /// <summary>The colour of the icon alone; that of the label unless set.</summary>
    public Color IconColor
    {
        get => _iconColor ?? TextColor;
        set
        {
            _iconColor = value;
            Refresh();
        }
    }

    /// <summary>The colour of label and icon while the button is pressed, where that makes it much lighter or darker.</summary>
    public Color? PressedTextColor { get; set; }

    /// <summary>The colour of label and icon while the button cannot be used; fainter than usual unless set.</summary>
    public Color? DisabledTextColor { get; set; }

    public float TextSize { get; set; } = 24;

    /// <summary>Free room around the label and the icon: left, top, right, bottom.</summary>
    public Vector4 Padding { get; set; } = new(34, 18, 34, 18);

    /// <summary>How strongly light falls on the button's own box.</summary>
    public float Shine
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (IsInteractable && !_wasHeld && !(Toggles && IsSecondHalf())) OnClick.Raise();
    }

    /// <summary>As <see cref="Engine.Text.SetKey"/>.</summary>
    public void SetKey(string? key, params object?[] arguments)
    {
        if (Spends && key != Key) Novelty.Replace(Object);
        _caption.SetKey(key, arguments);
        ShowContent();
    }

    protected override void PressBegan(PointerEvent e)
    {
        _wasHeld = false;
        if (OnLongPress.HasListeners) _hold = StartRoutine(Hold());
    }

    protected override void PressEnded()
    {
        _hold?.Stop();
        _hold = null;
    }

    protected override void MakeParts()
    {
        var hasLook = Object.Children.Count > 0;
        Background ??= Object.Get<Graphic>();
        if (Background is null)
        {
            var box = MakeBackground(14);
            (box.Shine, Background) = (Shine, box);
        }
        if (!hasLook && Object.Get<LayoutGroup>() is null)
        {
            var row = Object.Add<Row>();
            (row.Padding, row.Gap, row.Align, row.Justify) = (Padding, 12, Align.Center, Align.Center);
        }
        ShowContent();
    }

    protected override void Show(WidgetState state, float seconds)
    {
        base.Show(state, seconds);
        // Light on something that cannot be pressed would look like an offer.
        if ((Shine > 0 || _isShining) && Background is Box box) box.Shine = state == WidgetState.Disabled ? 0 : Shine;
        _isShining = Shine > 0;
        Fade(Label, Seen(TextColor), seconds);
        Fade(Detail, Seen(TextColor), seconds);
        if (Icon?.Object.Parent == Object) Fade(Icon, Seen(IconColor), seconds);

        Color Seen(Color color) => state switch
        {
            WidgetState.Disabled => DisabledTextColor ?? color.WithAlpha(color.A * 0.45f),
            WidgetState.Pressed => PressedTextColor ?? color,
            _ => color,
        };
    }

    /// <summary>Hands on what was set to the parts, as soon as there are any.</summary>
    private void ShowContent()
    {
        if (!IsPrepared) return;
        var (label, icon) = (Label, Icon);
        if (_sprite is not null)
        {
            Icon ??= MakeIcon();
            Icon.Sprite = _sprite;
        }
        if (Label is null && _caption.IsWaiting) Label = MakeLabel();
        _caption.GiveTo(Label);
        if (_count > 0) Badge ??= Badge.AddTo(Object);
        if (Badge is not null) Badge.Count = _count;
        _sprite = null;
        // What has just been made may belong to a button that cannot be used.
        if (Label != label || Icon != icon) Refresh();
    }

    private Text MakeLabel()
    {
        var label = Make<Text>(Object, "label");
        (label.Size, label.MinSize, label.Weight, label.Uppercase, label.LetterSpacing) = (TextSize, 18, 700, true, 0.05f);
        (label.Align, label.Wrap, label.CatchesPointer, label.Color) = (TextAlign.Center, false, false, TextColor);
        if (Object.Get<LayoutGroup>() is null) label.Rect.Fill(12, 0, 12);
        return label;
    }

    private Image MakeIcon()
    {
        var icon = Make<Image>(Object, "icon");
        icon.Object.SiblingIndex = 0;
        var size = icon.Object.Add<LayoutElement>();
        (size.Width, size.Height) = (TextSize * 1.5f, TextSize * 1.5f);
        (icon.KeepAspect, icon.CatchesPointer, icon.Color) = (true, false, TextColor);
        return icon;
    }

    private IEnumerator Hold()
    {
        yield return Wait.RealSeconds(LongPressTime);
        if (!IsOver || !IsInteractable) yield break;
        _wasHeld = true;
        OnLongPress.Raise();
    }
}
