/*
 * Gathers items and hands the very list, uncopied, to the listeners of OnExpired; neither Add nor
 * Expire checks capacity or time, which is left to BatchManager.
 */
namespace Core.Platform.SDK.Analytics.Batch;

/// <inheritdoc cref="IBatchContainer{T}"/>
public class BatchContainer<T>(int batchMaxSize, double batchTimeoutSeconds) : IBatchContainer<T>
{
    /// <summary>
    /// The wait counts from construction, and fractions of a second are cut off: made at 1000 with
    /// 60.9, the batch ends at 1060.
    /// </summary>
    protected long _expiresTimestamp = Clock.Provider.GetUtcNow().ToUnixTimeSeconds() + (long)batchTimeoutSeconds;
    protected int _capacity = batchMaxSize;
    protected List<T> _items = [];

    public event Action<List<T>>? OnExpired;

    public bool IsExpired { get; private set; }
    public long ExpiresTimestamp => _expiresTimestamp;
    public int Capacity => _capacity;
    public int Count => _items.Count;
    public IReadOnlyList<T> Items => _items;

    public void Add(T item) => _items.Add(item);

    public void Expire()
    {
        IsExpired = true;
        OnExpired?.Invoke(_items);
    }
}
