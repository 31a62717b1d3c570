/*
 * Keeps an on-off state that a click or code can change, in step with a ToggleGroup. Clicks, IsOn
 * and SetQuietly go through Set, which looks up the group and asks whether the toggle may go off.
 * Switch then stores the state, shows it, has the group turn the others off and raises OnChanged.
 * The group calls Switch directly, so it is not refused. State and caption can be set before
 * MakeParts has run; they are kept and shown once the parts exist.
 */
namespace Engine;

/// <summary>
/// Is on or off. Without parts of its own it shows a label and a switch; with a <see cref="Mark"/>, that is seen while it is on.
/// </summary>
public sealed class Toggle : Widget, IPointerClick
{
    private static readonly Vector2 _switchSize = new(64, 36);
    private static readonly Color _off = Color.Parse("#24405F");
    private static readonly Color _on = Color.Parse("#2FA5DA");

    private Caption _caption;
    private Box? _switch;
    private Box? _knob;
    private ToggleGroup? _group;
    /// <summary>
    /// Once true, a change of parent no longer changes the group, even if null took the place of
    /// one.
    /// </summary>
    private bool _hasOwnGroup;
    private bool _isOn;

    public Toggle()
    {
        var lit = Color.Parse("#57D3FF");
        Colors = new(Color.Clear, lit.WithAlpha(0.08f), lit.WithAlpha(0.16f), Color.Clear, Color.Clear);
    }

    public Signal<bool> OnChanged { get; } = new();

    /// <summary>The object that is seen only while the toggle is on.</summary>
    public SceneObject? Mark { get; set; }
    public Text? Label { get; set; }

    /// <summary>The group it belongs to: the nearest one above it, unless it was given another.</summary>
    public ToggleGroup? Group
    {
        get => _group.Live();
        set
        {
            if (_group == value) return;
            _hasOwnGroup = true;
            Join(value);
        }
    }

    /// <summary>Raises <see cref="OnChanged"/> when it changes, also from code.</summary>
    public bool IsOn { get => _isOn; set => Set(value, true); }

    public string Text
    {
        get => _caption.TextOf(Label);
        set
        {
            _caption.SetText(value);
            ShowText();
        }
    }

    /// <summary>The key of a translated text.</summary>
    public string? Key
    {
        get => _caption.KeyOf(Label);
        set
        {
            _caption.SetKey(value);
            ShowText();
        }
    }

    /// <summary>Switches it without raising an event.</summary>
    public void SetQuietly(bool isOn) => Set(isOn, false);

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        // Interactable is tested first, so a refused click is not noted as the first half of a
        // double click.
        if (IsInteractable && !IsSecondHalf()) IsOn = !IsOn;
    }

    /// <summary>Switches it without asking the group.</summary>
    internal void Switch(bool isOn, bool raises)
    {
        // The group calls this for all its other toggles; those already off stop here and raise
        // nothing.
        if (_isOn == isOn) return;
        _isOn = isOn;
        ShowMark(Colors.FadeTime);
        // The new state is stored by now, so listeners of a toggle going off already see this one
        // on. With SetQuietly the others stay silent too.
        if (isOn) Group?.SwitchOff(this, raises);
        if (raises) OnChanged.Raise(isOn);
    }

    protected override void OnParentChanged() => FindGroup();

    protected override void OnDestroyed() => Group?.Leave(this);

    protected override void MakeParts()
    {
        FindGroup();
        // Any child counts as a look, so this has to be read before MakeSwitch adds one.
        var hasLook = Mark is not null || Object.Children.Count > 0;
        Background ??= Object.Get<Graphic>() ?? MakeBackground(8);
        if (!hasLook)
        {
            var row = Object.GetOrAdd<Row>();
            (row.Padding, row.Gap, row.Align) = (new(12, 8, 12, 8), 16, Align.Center);
            MakeSwitch();
        }
        // A copy comes with the switch of its original.
        _switch = Object.Find("switch")?.Get<Box>();
        _knob = _switch?.Object.Find("knob")?.Get<Box>();
        ShowText();
        ShowMark(0);
    }

    protected override void Show(WidgetState state, float seconds)
    {
        base.Show(state, seconds);
        var alpha = state == WidgetState.Disabled ? 0.4f : 1;
        Label?.Alpha = alpha;
        if (_switch is not null) _switch.Alpha = _knob!.Alpha = alpha;
    }

    private void Set(bool isOn, bool raises)
    {
        if (_isOn == isOn) return;
        // The state may be set before MakeParts has looked for a group, and the group's rule has
        // to hold then too.
        FindGroup();
        // If A alone is on and AllowsNone is false, switching A off ends here, from code as well
        // as by click.
        if (!isOn && Group?.CanSwitchOff(this) == false) return;
        Switch(isOn, raises);
    }

    private void FindGroup()
    {
        if (!_hasOwnGroup) Join(Object.GetInParents<ToggleGroup>(includeInactive: true));
    }

    private void Join(ToggleGroup? group)
    {
        if (_group == group) return;
        // Group still reads the old group here, so leaving comes before the assignment.
        Group?.Leave(this);
        _group = group;
        // A toggle that joins while on wins: the group turns its others off and they raise
        // OnChanged.
        group?.Join(this);
    }

    private void ShowMark(float seconds)
    {
        if (!IsPrepared) return;
        Mark.Live()?.SetActive(_isOn);
        if (_switch.Live() is null || _knob.Live() is null) return;
        Fade(_switch, _isOn ? _on : _off, seconds);
        // The knob's centre moves (64 - 36) / 2 = 14 to either side of the middle.
        var way = (_switchSize.X - _switchSize.Y) / 2 * (_isOn ? 1 : -1);
        if (seconds <= 0 || !IsRunning) _knob!.Rect.AnchoredPosition = new(way, 0);
        else Tween.To(_knob!.Rect, r => r.AnchoredPosition, (r, v) => r.AnchoredPosition = v, new Vector2(way, 0), seconds).Ease(Ease.OutCubic).Unscaled();
    }

    private void ShowText()
    {
        if (!IsPrepared) return;
        if (Label is null && _caption.IsWaiting) Label = MakeLabel();
        _caption.GiveTo(Label);
    }

    private Text MakeLabel()
    {
        var label = Make<Text>(Object, "label");
        // The switch may exist already, so the label is moved in front of it.
        label.Object.SiblingIndex = 0;
        label.Object.Add<LayoutElement>().Grow = 1;
        (label.Size, label.Color, label.CatchesPointer) = (26, Color.Parse("#E8F1FB"), false);
        return label;
    }

    private void MakeSwitch()
    {
        var track = Make<Box>(Object, "switch");
        (track.Radius, track.CatchesPointer) = (_switchSize.Y, false);
        var size = track.Object.Add<LayoutElement>();
        (size.Width, size.Height) = (_switchSize.X, _switchSize.Y);
        var knob = Make<Box>(track.Object, "knob");
        (knob.Radius, knob.CatchesPointer, knob.Color) = (_switchSize.Y, false, Color.Parse("#E8F1FB"));
        // 36 - 8 = 28 leaves a rim of 4 around the knob, also at both ends.
        knob.Rect.Size = new(_switchSize.Y - 8, _switchSize.Y - 8);
    }
}
