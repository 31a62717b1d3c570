/*
 * Carries out a deletion by letting the record name its keys to this stream: the record methods
 * pass each key and field to the inherited Prune, and the overrides supply what depends on this
 * binding.
 */
using Core.Serialization;

public static partial class JsonSerializable
{
    /// <summary>Removes the parts of a record that the server's delete payload names, and tells it.</summary>
    public class DeleteStream : DeleteStreamBase<DeleteStream, ISerializable>, IStreamSerializer
    {
        public ListMode Mode => ListMode.kDelete;

        public bool Serialize<T>(string key, ref T? record) where T : class, ISerializable, new() => Prune(key, ref record);
        public bool SerializeInline<T>(string key, ref T record) where T : ISerializable => Prune(key, ref record!);

        /// <summary>
        /// The factory goes unused, since Prune gets only the record that is already there.
        /// </summary>
        public bool SerializePolymorphic<T>(string key, ref T? record, PolymorphicFactory<T> factory) where T : class, ISerializable =>
            Prune(key, ref record);

        public bool SerializePolymorphicList<T>(string key, ref List<T>? list, PolymorphicFactory<T> factory) where T : class, ISerializable =>
            SerializeList(key, ref list);

        protected override void Run(ISerializable record) => record.Serialize(this);
        protected override Func<T, long>? IdOf<T>() => RecordId<T>.Read;
        /// <summary>
        /// Items arrive as plain objects; one that isn't IDeletable is passed over silently.
        /// </summary>
        protected override void OnRemoved(object item) => (item as IDeletable)?.AfterDelete();
        protected override void OnMissing(string key, long id) => Log.Warning($"Id not found in delete: {key}[{id}]");
    }
}
