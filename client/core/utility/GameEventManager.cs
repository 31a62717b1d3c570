namespace Core.Utility;

/// <summary>Base of the events that go through <see cref="GameEventManager"/>.</summary>
public abstract class GameEvent;

/// <summary>Passes events by their type, from anywhere to anywhere.</summary>
public static class GameEventManager
{
    private static readonly Dictionary<Type, Delegate> delegates = [];

    public delegate void GameEventDelegate<T>(T raisedEvent) where T : GameEvent;

    public static void AddListener<T>(GameEventDelegate<T> listener) where T : GameEvent =>
        delegates[typeof(T)] = Delegate.Combine(delegates.GetValueOrDefault(typeof(T)), listener);

    public static void RemoveListener<T>(GameEventDelegate<T> listener) where T : GameEvent
    {
        if (Delegate.Remove(delegates.GetValueOrDefault(typeof(T)), listener) is { } rest) delegates[typeof(T)] = rest;
        else delegates.Remove(typeof(T));
    }

    /// <summary>Calls the listeners of the type that the caller names, not of the event's own.</summary>
    public static void Raise<T>(T raisedEvent) where T : GameEvent
    {
        if (raisedEvent is null) throw new ArgumentNullException(null, "raisedEvent is null");
        (delegates.GetValueOrDefault(typeof(T)) as GameEventDelegate<T>)?.Invoke(raisedEvent);
    }
}
