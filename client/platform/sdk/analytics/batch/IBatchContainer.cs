namespace Core.Platform.SDK.Analytics.Batch;

/// <summary>Items that are sent together, once there are enough or the first have waited for long enough.</summary>
public interface IBatchContainer<T>
{
    event Action<List<T>>? OnExpired;

    bool IsExpired { get; }

    /// <summary>The end of the wait, in seconds since 1970.</summary>
    long ExpiresTimestamp { get; }

    int Capacity { get; }
    int Count { get; }

    void Add(T item);
    void Expire();
}
