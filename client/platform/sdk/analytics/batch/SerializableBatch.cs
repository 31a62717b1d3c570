/*
 * Stores and loads a batch with one method: the fields go by reference, so that a reading
 * serializer can fill them. Batches already stored depend on these key names.
 */
namespace Core.Platform.SDK.Analytics.Batch;

using static Core.Serialization.JsonSerializable;

/// <summary>A batch that can be stored.</summary>
public sealed class SerializableBatch<T>(int batchMaxSize, double batchTimeoutSeconds)
    : BatchContainer<T>(batchMaxSize, batchTimeoutSeconds), ISerializable where T : ISerializable
{
    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("expires", ref _expiresTimestamp);
        s.Serialize("capacity", ref _capacity);
        s.SerializeList("items", ref _items);
    }
}
