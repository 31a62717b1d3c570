/*
 * Keeps a copy of the open batch in the preferences, so that unsent items outlive the process. Add
 * and RotateBatch only set _backupBatchNow; the next heartbeat, or Stop, writes the batch as JSON,
 * so that many changes between two beats cost one save. OnStart reads the stored items back into
 * the current batch.
 */
using Core.Coroutines;
using Core.Pooling;
using Core.Serialization.SmallerJSON;

namespace Core.Platform.SDK.Analytics.Batch;

using static Core.Serialization.JsonSerializable;

/// <summary>Stores the current batch whenever it has changed, and goes on with it at the next start.</summary>
public sealed class PersistentBatchManager<T>(CoroutineService coroutineService, string storageKey, int batchCapacity, double batchTimeoutSeconds, double heartbeatInterval)
    : BatchManager<T>(coroutineService, batchCapacity, batchTimeoutSeconds, heartbeatInterval) where T : ISerializable
{
    private bool _backupBatchNow;

    public override void Stop()
    {
        base.Stop();
        BackupEventBatch();
    }

    public override void Add(T item)
    {
        base.Add(item);
        _backupBatchNow = true;
    }

    protected override IBatchContainer<T> CreateBatch() => new SerializableBatch<T>(BatchCapacity, BatchTimeoutSeconds);

    protected override IBatchContainer<T> RotateBatch()
    {
        // The stored copy may still hold the items just handed over; if the new batch didn't
        // overwrite it, the next start would send them again.
        _backupBatchNow = true;
        return base.RotateBatch();
    }

    // This comes before the first heartbeat, which would write over what is stored.
    protected override void OnStart() => RestoreEventBatch();

    protected override void OnHeartbeat()
    {
        // Expiry comes first, so that the backup stores the batch that follows and not the one
        // just sent.
        base.OnHeartbeat();
        BackupEventBatch();
    }

    private void BackupEventBatch()
    {
        if (!_backupBatchNow) return;
        // Cleared before the attempt, so a failed save isn't repeated at each beat but waits for
        // the next change.
        _backupBatchNow = false;
        try
        {
            using var builder = StringBuilderPool.LargeStaticPool.Spawn();
            Preferences.Set(storageKey, Json.Serialize(Serialize((ISerializable)CurrentBatch), builder.Builder));
            Preferences.Save();
        }
        catch (Exception e)
        {
            Log.Warning($"[PersistentBatchManager] BackupEventBatch: An error occurred during saving of an analytics event batch to disk => {e.Message}");
        }
    }

    private void RestoreEventBatch()
    {
        try
        {
            if (Json.Deserialize(Preferences.GetText(storageKey)) is not IDictionary<string, object?> stored) return;
            // Only the items are taken over; the stored end and capacity go with this temporary
            // batch. 30 stored items that meet a capacity of 20 go out together at the next beat.
            var batch = new SerializableBatch<T>(BatchCapacity, BatchTimeoutSeconds);
            Deserialize(batch, stored, ListMode.kReplace);
            // They are stored already.
            foreach (var item in batch.Items) base.Add(item);
        }
        catch (Exception e)
        {
            Log.Warning($"[PersistentBatchManager] RestoreEventBatch: An error occurred while loading an analytics event batch from disk => {e.Message}");
        }
    }
}
