namespace Engine;

public enum WidgetState { Normal, Lit, Pressed, Selected, Disabled }

/// <summary>Something to press, type into or choose from. It shows its state as a colour of its background.</summary>
public abstract class Widget : Component, IPointerHover, IPointerPress
{
    private readonly Dictionary<Graphic, Tween> _fades = [];
    private WidgetState? _shown;
    private double _lastClick = double.NegativeInfinity;

    /// <summary>The graphic that takes on the colours; the widget makes one if there is none.</summary>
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
    public bool IsInteractable => IsAllowed(static group => group.Interactable);

    public bool IsSelected => Selection.Current == this;

    /// <summary>Whether it would take no press yet from the pointer that lies over it. It lights up once it does.</summary>
    internal bool IsWaiting
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    public WidgetState State =>
        !IsAllowed(static group => group.Interactable || group.KeepsLook) ? WidgetState.Disabled
        : IsPressed ? WidgetState.Pressed
        : IsOver && !IsWaiting ? WidgetState.Lit
        : IsSelected ? WidgetState.Selected
        : WidgetState.Normal;

    protected bool IsOver { get; private set; }
    protected bool IsPressed { get; private set; }

    /// <summary>Whether the widget has its parts.</summary>
    protected bool IsPrepared { get; private set; }

    void IPointerHover.OnPointerEnter(PointerEvent e)
    {
        IsOver = true;
        ShowState();
    }

    void IPointerHover.OnPointerExit(PointerEvent e)
    {
        IsOver = false;
        ShowState();
    }

    void IPointerPress.OnPointerPress(PointerEvent e)
    {
        if (!IsInteractable) return;
        IsPressed = true;
        ShowState();
        PressBegan(e);
    }

    void IPointerPress.OnPointerRelease(PointerEvent e)
    {
        if (!IsPressed) return;
        IsPressed = false;
        ShowState();
        PressEnded();
    }

    /// <summary>Called in each frame while it is selected.</summary>
    internal virtual void TakeKeys() { }

    /// <summary>Makes the parts that the widget was not given, if that has not been done.</summary>
    internal void Prepare()
    {
        if (IsPrepared) return;
        IsPrepared = true;
        MakeParts();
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

    /// <summary>Shows the state if it is another one than before, as after a change in a group above.</summary>
    internal void ShowState()
    {
        // One that is switched off is no widget for now, and keeps its look.
        if (!IsPrepared || !Enabled) return;
        var state = State;
        if (state == _shown) return;
        Show(state, _shown is null || !IsRunning ? 0 : Colors.FadeTime);
        _shown = state;
    }

    protected override void OnCreated() => Prepare();

    protected override void OnEnabled() => Refresh();

    protected override void OnDisabled()
    {
        if (IsSelected) Selection.Current = null;
        if (IsPressed) PressEnded();
        (IsOver, IsPressed) = (false, false);
    }

    protected virtual void PressBegan(PointerEvent e) { }
    protected virtual void PressEnded() { }
    protected virtual void OnSelected() { }
    protected virtual void OnDeselected() { }

    protected abstract void MakeParts();

    /// <summary>For what turns something on and off: notes a click, and tells whether it is the second half of a double click, which would undo the first.</summary>
    protected bool IsSecondHalf()
    {
        var first = _lastClick;
        _lastClick = Novelty.Now;
        return Novelty.IsSecondHalf(first);
    }

    /// <summary>Gives the parts the colours of a state, over some seconds.</summary>
    protected virtual void Show(WidgetState state, float seconds) => Fade(Background, Colors.Of(state), seconds);

    /// <summary>Shows the state anew, after the looks have changed.</summary>
    protected void Refresh()
    {
        _shown = null;
        ShowState();
    }

    protected void Fade(Graphic? graphic, Color color, float seconds)
    {
        if (graphic.Live() is null) return;
        if (_fades.Remove(graphic!, out var last)) last.Kill();
        if (seconds <= 0 || !graphic!.IsRunning) graphic!.Color = color;
        else _fades[graphic] = graphic.TweenColor(color, seconds).Ease(Ease.OutCubic).Unscaled();
    }

    /// <summary>A part that the widget makes for itself.</summary>
    protected static T Make<T>(SceneObject parent, string name) where T : Component, new() => new SceneObject(name, parent).Add<T>();

    /// <summary>The box behind the widget, unless its element has a look of its own.</summary>
    protected Box MakeBackground(float cut)
    {
        var box = Object.Add<Box>();
        box.Cut = cut;
        return box;
    }

    private bool IsAllowed(Func<CanvasGroup, bool> isAllowedBy)
    {
        if (!Interactable || !IsRunning) return false;
        for (var o = Object; o is not null; o = o.Parent)
        {
            if (o.Get<CanvasGroup>() is not { IsRunning: true } group) continue;
            if (!isAllowedBy(group)) return false;
            if (group.IgnoresParents) break;
        }
        return true;
    }
}
