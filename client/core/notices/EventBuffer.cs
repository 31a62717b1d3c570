using Core.Service;

namespace Core.GameServer.Net;

/// <summary>
/// Notices that something changed, by key: as a rule the type of the changed record. However many are raised while a
/// reply is applied, each key's listeners hear once, after the whole reply. At other times they hear at once.
/// </summary>
public sealed class EventBuffer
{
    private readonly Dictionary<object, Signal> _listeners = new(ReferenceEqualityComparer.Instance);
    private readonly OrderedDictionary<object, bool> _bufferedEvents = new(ReferenceEqualityComparer.Instance);
    private readonly Func<Action, bool> _notifyScheduler;
    private readonly Action _processAction;
    private bool _notifyPending;
    private bool _isDelivering;

    /// <summary>Takes a scheduler, which runs the delivery at once and answers false, or puts it off and answers true.</summary>
    public EventBuffer(Func<Action, bool> scheduler) => (_notifyScheduler, _processAction) = (scheduler, ProcessNotifications);

    public static void TryNotify(object key) => ServiceManager.Resolve<EventBuffer>().Notify(key);

    public static void TryNotify(object key1, object key2)
    {
        TryNotify(key1);
        TryNotify(key2);
    }

    public void Subscribe(object key, Action listener)
    {
        if (!_listeners.TryGetValue(key, out var listeners)) _listeners[key] = listeners = new();
        listeners.Add(listener);
    }

    public void Unsubscribe(object key, Action listener)
    {
        if (!_listeners.TryGetValue(key, out var listeners)) return;
        listeners.Remove(listener);
        if (!listeners.HasListeners) _listeners.Remove(key);
    }

    public void Notify(object key)
    {
        if (!_listeners.ContainsKey(key) || !_bufferedEvents.TryAdd(key, true)) return;
        if (!_notifyPending && !_isDelivering) _notifyPending = _notifyScheduler(_processAction);
    }

    public void ProcessNotifications()
    {
        _notifyPending = false;
        if (_isDelivering) return;
        _isDelivering = true;
        // Notices that listeners raise join the end of the queue. A key stays in it while its own listeners run, so that
        // one which changes what it listens to is not called for ever.
        while (_bufferedEvents.Count > 0)
        {
            if (_listeners.TryGetValue(_bufferedEvents.GetAt(0).Key, out var listeners)) listeners.Raise();
            _bufferedEvents.RemoveAt(0);
        }
        _isDelivering = false;
    }
}
