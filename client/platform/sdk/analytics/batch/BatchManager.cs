/*
 * Gathers items in a current batch and hands its list to OnBatchExpired when the batch is full,
 * too old or flushed. A coroutine calls OnHeartbeat at each interval, which expires a due batch;
 * this leads to HandleExpired, which puts a new batch in place and then raises OnBatchExpired.
 * Subclasses supply the container through CreateBatch and can hook into start, beat and rotation.
 * Add works without Start, but only a started manager expires batches by itself.
 */
using System.Collections;
using Core.Coroutines;

namespace Core.Platform.SDK.Analytics.Batch;

/// <summary>Fills one batch after the other, and looks at every heartbeat whether the current one is due.</summary>
public abstract class BatchManager<T>(CoroutineService coroutineService, int batchCapacity, double batchTimeoutSeconds, double heartbeatInterval)
{
    private double _heartbeatSeconds = heartbeatInterval;
    private Routine? _heartbeat;
    private bool _isActive;
    private IBatchContainer<T>? _currentBatch;

    public event Action<List<T>>? OnBatchExpired;

    protected int BatchCapacity { get; private set; } = batchCapacity;
    protected double BatchTimeoutSeconds { get; private set; } = batchTimeoutSeconds;
    protected IBatchContainer<T> CurrentBatch => _currentBatch ?? RotateBatch();

    public void Start()
    {
        if (_isActive) return;
        _isActive = true;
        OnStart();
        StartHeartbeat();
    }

    public virtual void Stop()
    {
        _isActive = false;
        _heartbeat?.Stop();
    }

    public virtual void Add(T item) => CurrentBatch.Add(item);

    /// <summary>Ends the current batch as it stands.</summary>
    public void Flush() => CurrentBatch.Expire();

    /// <summary>Sets the value from the next batch on.</summary>
    public void SetCapacity(int capacity) => BatchCapacity = capacity;

    /// <inheritdoc cref="SetCapacity"/>
    public void SetTimeoutSeconds(double seconds) => BatchTimeoutSeconds = seconds;

    public void SetHeartbeat(double seconds)
    {
        // An unchanged value leaves the running wait alone instead of starting it over.
        if (_heartbeatSeconds == seconds) return;
        _heartbeatSeconds = seconds;
        RestartHeartbeat(onlyIfStarted: true);
    }

    /// <summary>Has the next beat count from now.</summary>
    /// <param name="onlyIfStarted">Whether a manager that rests is left alone.</param>
    public void RestartHeartbeat(bool onlyIfStarted)
    {
        if (!_isActive)
        {
            if (!onlyIfStarted) Start();
            return;
        }
        // Without this stop two beat loops would run side by side.
        _heartbeat?.Stop();
        StartHeartbeat();
    }

    protected abstract IBatchContainer<T> CreateBatch();

    protected virtual void OnStart() { }

    protected virtual void OnHeartbeat() => CheckBatchExpired();

    protected virtual IBatchContainer<T> RotateBatch()
    {
        _currentBatch = CreateBatch();
        _currentBatch.OnExpired += HandleExpired;
        return _currentBatch;
    }

    private void HandleExpired(List<T> items)
    {
        // The new batch comes first, so that items which a listener adds during the event don't
        // land in the list being handed over.
        RotateBatch();
        OnBatchExpired?.Invoke(items);
    }

    private void CheckBatchExpired()
    {
        // An empty batch stays, however old. With a capacity of 100 and an end at 1060, a single
        // item goes out at the first beat from second 1061 on, but 100 items at the next beat.
        if (CurrentBatch is { Count: > 0 } batch
            && (batch.Count >= batch.Capacity || batch.ExpiresTimestamp < Clock.Provider.GetUtcNow().ToUnixTimeSeconds())) batch.Expire();
    }

    private void StartHeartbeat() => _heartbeat = coroutineService.StartNew("batch_heartbeat", Beat());

    private IEnumerator Beat()
    {
        while (true)
        {
            OnHeartbeat();
            yield return Yielders.Seconds((float)_heartbeatSeconds);
        }
    }
}
