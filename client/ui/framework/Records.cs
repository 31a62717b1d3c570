using Core.GameServer.Net;
using Core.Service;

/// <summary>For <see cref="FollowExtensions.Follow"/>: a reply has changed any record of a class that tells of its changes.</summary>
public sealed class Records<T> : ISignal
{
    public static readonly Records<T> Changed = new();

    private Records() { }

    public void Add(Action listener) => ServiceManager.ResolveIfExists<EventBuffer>()?.Subscribe(typeof(T), listener);

    public void Remove(Action listener) => ServiceManager.ResolveIfExists<EventBuffer>()?.Unsubscribe(typeof(T), listener);
}
