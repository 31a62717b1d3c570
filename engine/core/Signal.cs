using System.Reflection;

namespace Engine;

/// <summary>
/// Something that others listen to. A raise reaches the listeners of the moment it began, in the order they were added;
/// one that fails is logged and the others still hear.
/// </summary>
public sealed class Signal : ISignal
{
    private Action? _listeners;
    private List<SceneListener>? _bound;

    public bool HasListeners => _listeners is not null;

    public void Add(Action listener) => _listeners += listener;
    public void Remove(Action listener) => _listeners -= listener;
    public void Clear() => _listeners = null;

    public void Raise()
    {
        foreach (var listener in Delegate.EnumerateInvocationList(_listeners))
        {
            try { listener(); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    IEnumerable<SceneListener> ISignal.Bound => SceneListener.Present(_bound, _listeners);

    void ISignal.Bind(Component target, MethodInfo method)
    {
        var listener = method.CreateDelegate<Action>(target);
        Add(listener);
        (_bound ??= []).Add(new(target, method, listener));
    }
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T> : ISignal
{
    private Action<T>? _listeners;
    private List<SceneListener>? _bound;

    public bool HasListeners => _listeners is not null;

    public void Add(Action<T> listener) => _listeners += listener;
    public void Remove(Action<T> listener) => _listeners -= listener;
    public void Clear() => _listeners = null;

    public void Raise(T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(_listeners))
        {
            try { listener(value); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    IEnumerable<SceneListener> ISignal.Bound => SceneListener.Present(_bound, _listeners);

    void ISignal.Bind(Component target, MethodInfo method)
    {
        Action<T> listener;
        if (method.GetParameters().Length == 1) listener = method.CreateDelegate<Action<T>>(target);
        else
        {
            var plain = method.CreateDelegate<Action>(target);
            listener = _ => plain();
        }
        Add(listener);
        (_bound ??= []).Add(new(target, method, listener));
    }
}
