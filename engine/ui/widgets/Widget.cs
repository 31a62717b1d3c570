namespace Engine;

public enum WidgetState { Normal, Lit, Pressed, Selected, Disabled }

/// <summary>Something to press, type into or choose from. It shows its state as a colour of its background.</summary>
public abstract class Widget : Component, IPointerHover, IPointerPress
{
    private bool _isOver;
    private bool _isPressed;
    private bool _isPrepared;
    private WidgetState? _shown;

    /// <summary>What takes on the colours; the widget makes one if there is none.</summary>
    public Graphic? Background { get; set; }

    /// <summary>The colours of the five states together.</summary>
    public WidgetColors Colors
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Refresh();
        }
    } = WidgetColors.Quiet;

    public Color Normal { get => Colors.Normal; set => Colors = Colors with { Normal = value }; }
    public Color Lit { get => Colors.Lit; set => Colors = Colors with { Lit = value }; }
    public Color Pressed { get => Colors.Pressed; set => Colors = Colors with { Pressed = value }; }
    public Color Selected { get => Colors.Selected; set => Colors = Colors with { Selected = value }; }
    public Color Disabled { get => Colors.Disabled; set => Colors = Colors with { Disabled = value }; }

    /// <summary>Whether the player can use it; it still catches the pointer when not.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ShowState();
        }
    } = true;

    /// <summary>Whether the player can use it, the groups above it included.</summary>
    public bool IsInteractable
    {
        get
        {
            if (!Interactable || !IsRunning) return false;
            for (var o = Object; o is not null; o = o.Parent)
            {
                if (o.Get<CanvasGroup>() is not { IsRunning: true } group) continue;
                if (!group.Interactable) return false;
                if (group.IgnoresParents) break;
            }
            return true;
        }
    }

    public bool IsSelected => Selection.Current == this;

    public WidgetState State =>
        !IsInteractable ? WidgetState.Disabled
        : _isPressed ? WidgetState.Pressed
        : _isOver ? WidgetState.Lit
        : IsSelected ? WidgetState.Selected
        : WidgetState.Normal;

    /// <summary>Whether a press or Tab selects it.</summary>
    internal virtual bool IsSelectable => true;

    /// <summary>Whether a pointer could get at its middle: not covered by a dialog, nor scrolled away.</summary>
    internal bool IsInReach
    {
        get
        {
            for (var o = Canvas.Pick(Rect.WorldRect.Center)?.Object; o is not null; o = o.Parent)
                if (o == Object) return true;
            return false;
        }
    }

    void IPointerHover.OnPointerEnter(PointerEvent e)
    {
        _isOver = true;
        ShowState();
    }

    void IPointerHover.OnPointerExit(PointerEvent e)
    {
        _isOver = false;
        ShowState();
    }

    void IPointerPress.OnPointerPress(PointerEvent e)
    {
        if (!IsInteractable) return;
        _isPressed = true;
        ShowState();
        PressBegan(e);
    }

    void IPointerPress.OnPointerRelease(PointerEvent e)
    {
        if (!_isPressed) return;
        _isPressed = false;
        ShowState();
        PressEnded(e);
    }

    protected override void OnCreated() => Prepare();

    protected override void OnEnabled() => Refresh();

    protected override void OnDisabled()
    {
        if (IsSelected) Selection.Current = null;
        (_isOver, _isPressed) = (false, false);
        ShowState();
    }

    protected virtual void PressBegan(PointerEvent e) { }
    protected virtual void PressEnded(PointerEvent e) { }
    protected virtual void OnSelected() { }
    protected virtual void OnDeselected() { }

    /// <summary>Makes the parts that nobody has given it.</summary>
    protected abstract void MakeParts();

    /// <summary>Colours whatever shows the state.</summary>
    protected virtual void Show(WidgetState state, bool atOnce) => Fade(Background, Colors.Of(state), atOnce);

    protected void ShowState()
    {
        if (!_isPrepared) return;
        var state = State;
        if (state == _shown) return;
        Show(state, _shown is null || !IsRunning);
        _shown = state;
    }

    /// <summary>Shows the state anew, after its looks have changed.</summary>
    protected void Refresh()
    {
        _shown = null;
        ShowState();
    }

    protected void Fade(Graphic? graphic, Color color, bool atOnce)
    {
        if (graphic.Live() is null) return;
        graphic!.Color = color;
    }

    internal void Select()
    {
        ShowState();
        OnSelected();
    }

    internal void Deselect()
    {
        ShowState();
        OnDeselected();
    }

    /// <summary>A group above it says something else now.</summary>
    internal void GroupChanged() => ShowState();

    internal void Prepare()
    {
        if (_isPrepared) return;
        _isPrepared = true;
        MakeParts();
    }
}
