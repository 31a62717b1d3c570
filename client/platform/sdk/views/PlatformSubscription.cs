namespace Core.Platform.SDK;

/// <summary>Somebody's interest in a scope of a <see cref="PlatformSubscribable{ScopedRsp, Data}"/>.</summary>
public sealed class PlatformSubscription<T>(string scope, Action<T> callback, Action<PlatformSubscription<T>> onUnsubscribe)
{
    public string Scope => scope;

    public void Invoke(T data) => callback(data);

    public void Unsubscribe() => onUnsubscribe(this);
}
