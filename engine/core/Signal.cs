namespace Engine;

/// <summary>
/// Something that others listen to. A raise reaches the listeners of the moment it began, in the order they were added;
/// one that fails is logged and the others still hear.
/// </summary>
public sealed class Signal
{
    private Action? _listeners;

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
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T>
{
    private Action<T>? _listeners;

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
}
