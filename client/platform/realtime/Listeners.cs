namespace CorvaneEngine;

/// <summary>The listeners of one kind of news. One that fails does not keep the news from the others.</summary>
internal sealed class Listeners<T> where T : Delegate
{
    private T? _listeners;

    public bool Any => _listeners is not null;

    public void Add(T listener) => _listeners = (T)Delegate.Combine(_listeners, listener);

    public void Remove(T listener) => _listeners = (T?)Delegate.Remove(_listeners, listener);

    public void Clear() => _listeners = null;

    public void Raise(Action<T> call)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(_listeners))
        {
            try { call(listener); }
            catch (Exception e) { Log.Exception(e); }
        }
    }
}
