/*
 * Listeners are held in multicast delegates, which are immutable, so adding or removing one during
 * a raise replaces the field and leaves the walk in progress alone. Code adds its listeners with
 * Add, while Bind makes one from a component and a reflected method and also records it in _bound.
 * Bound passes that record to SceneListener.Present together with the current delegate.
 */
using System.Reflection;

namespace Engine;

/// <summary>
/// Something that others listen to. A raise reaches the listeners of the moment it began, in the order they were added;
/// one that fails is logged and the others still hear.
/// </summary>
public sealed class Signal : ISceneSignal
{
    private Action? _listeners;
    private List<SceneListener>? _bound;

    public bool HasListeners => _listeners is not null;

    public void Add(Action listener) => _listeners += listener;
    /// <summary>
    /// Takes out the last equal entry, if there is one; a listener added twice needs two removals.
    /// </summary>
    public void Remove(Action listener) => _listeners -= listener;
    public void Clear() => _listeners = null;

    public void Raise()
    {
        // A null delegate, as when nobody listens, gives an empty walk.
        foreach (var listener in Delegate.EnumerateInvocationList(_listeners))
        {
            try { listener(); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    IEnumerable<SceneListener> ISceneSignal.Bound => SceneListener.Present(_bound, _listeners);

    void ISceneSignal.Bind(Component target, MethodInfo method)
    {
        var listener = method.CreateDelegate<Action>(target);
        Add(listener);
        (_bound ??= []).Add(new(target, method, listener));
    }
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T> : ISceneSignal
{
    private Action<T>? _listeners;
    /// <summary>
    /// Kept unwrapped, so that ISignal.Remove can find them by delegate equality.
    /// </summary>
    private Action? _plainListeners;
    private List<SceneListener>? _bound;

    public bool HasListeners => _listeners is not null || _plainListeners is not null;

    public void Add(Action<T> listener) => _listeners += listener;
    public void Remove(Action<T> listener) => _listeners -= listener;
    public void Clear() => (_listeners, _plainListeners) = (null, null);

    public void Raise(T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(_listeners))
        {
            try { listener(value); }
            catch (Exception e) { Log.Exception(e); }
        }
        // These run after all typed listeners, even those added later.
        foreach (var listener in Delegate.EnumerateInvocationList(_plainListeners))
        {
            try { listener(); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    void ISignal.Add(Action listener) => _plainListeners += listener;
    void ISignal.Remove(Action listener) => _plainListeners -= listener;

    IEnumerable<SceneListener> ISceneSignal.Bound => SceneListener.Present(_bound, _listeners);

    void ISceneSignal.Bind(Component target, MethodInfo method)
    {
        Action<T> listener;
        // A method with any other parameter count must fit Action, or CreateDelegate throws.
        if (method.GetParameters().Length == 1) listener = method.CreateDelegate<Action<T>>(target);
        else
        {
            var plain = method.CreateDelegate<Action>(target);
            // The wrapper drops the value and joins the typed listeners, so it, not plain, is
            // recorded.
            listener = _ => plain();
        }
        Add(listener);
        (_bound ??= []).Add(new(target, method, listener));
    }
}
