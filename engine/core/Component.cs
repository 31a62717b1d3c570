using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// A behaviour on a scene object. Override the callbacks you need; an error in one is logged and ends only that call.
/// </summary>
public abstract class Component : IMortal
{
    private static readonly ConcurrentDictionary<Type, (bool Frame, bool Late)> _steps = new();

    private bool _isRunning;

    public SceneObject Object { get; internal set; } = null!;
    public Transform Transform => Object.Transform;
    public RectTransform Rect => Object.Rect;
    public string Name => Object.Name;
    public bool IsDestroyed { get; private set; }

    /// <summary>The component's own switch.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field == value || IsDestroyed) return;
            field = value;
            if (Object is null || !Object.IsActive) return;
            if (value) Activate();
            else Stop();
        }
    } = true;

    /// <summary>Whether the component works at present: switched on, on an active object.</summary>
    public bool IsRunning => _isRunning;

    internal bool HasCreated { get; private set; }
    internal bool HasStarted { get; private set; }
    internal bool IsFramer { get; set; }
    internal bool IsLateFramer { get; set; }

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Runs a routine up to its first wait, at once. It ends with this component or when the object is switched off.</summary>
    public Routine StartRoutine(IEnumerator steps, string? name = null) => Routines.Start(this, steps, name);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopRoutines() => Routines.StopAll(this);

    /// <summary>Destroys the component, not the object, at the end of the frame.</summary>
    public void Destroy() => SceneTree.DestroyLater(this);

    public void DestroyNow()
    {
        if (IsDestroyed) return;
        Bury();
        Object.Remove(this);
    }

    /// <summary>Called once, inside the call that adds the component, or when its object is first active.</summary>
    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    /// <summary>Called once, before the first frame step.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnFrame() { }

    /// <summary>Called in every frame, after routines, tweens and clips have moved things.</summary>
    protected virtual void OnLateFrame() { }

    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    /// <summary>Called when the window was minimised (true) or restored.</summary>
    protected virtual void OnPause(bool paused) { }

    /// <summary>Called when the program ends; everything still exists.</summary>
    protected virtual void OnQuit() { }

    protected virtual void OnRectChanged() { }
    protected virtual void OnParentChanged() { }

    internal void Activate()
    {
        if (!HasCreated)
        {
            HasCreated = true;
            Guard(static c => c.OnCreated());
        }
        // Creating may have switched the component or its object off.
        if (_isRunning || !Enabled || IsDestroyed || !Object.IsActive) return;
        _isRunning = true;
        var (frame, late) = _steps.GetOrAdd(GetType(), static type => (Overrides(type, nameof(OnFrame)), Overrides(type, nameof(OnLateFrame))));
        Loop.Enlist(this, frame, late);
        RunningChanged();
        Guard(static c => c.OnEnabled());
    }

    internal void Deactivate()
    {
        Routines.StopAll(this);
        Stop();
    }

    internal void Bury()
    {
        if (IsDestroyed) return;
        Deactivate();
        if (HasCreated) Guard(static c => c.OnDestroyed());
        IsDestroyed = true;
        // The last callbacks may have started more routines.
        Routines.StopAll(this);
    }

    internal void Start()
    {
        if (HasStarted || !_isRunning) return;
        HasStarted = true;
        Guard(static c => c.OnStarted());
    }

    // The steps of every frame are spelt out: going through a delegate would allocate.
    internal void Frame()
    {
        try { OnFrame(); }
        catch (Exception e) { Report(e); }
    }

    internal void LateFrame()
    {
        try { OnLateFrame(); }
        catch (Exception e) { Report(e); }
    }

    internal void RectChanged()
    {
        try { OnRectChanged(); }
        catch (Exception e) { Report(e); }
    }

    /// <summary>For the engine's own parts: a game's component overrides the callbacks and need not call back here.</summary>
    internal virtual void RunningChanged() { }

    internal void ParentChanged() => Guard(static c => c.OnParentChanged());
    internal void Pause(bool paused) => Guard(c => c.OnPause(paused));

    internal void Quit()
    {
        if (HasCreated) Guard(static c => c.OnQuit());
    }

    private void Guard(Action<Component> callback)
    {
        try { callback(this); }
        catch (Exception e) { Report(e); }
    }

    private void Report(Exception e) => Log.Exception(e, $"{GetType().Name} on {Object?.Path}");

    private void Stop()
    {
        if (!_isRunning) return;
        _isRunning = false;
        RunningChanged();
        Guard(static c => c.OnDisabled());
    }

    private static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}
