/*
 * Collects a record's fields under the keys that it names, with Run handing a record this same
 * stream.
 */
using Core.Serialization;

public static partial class JsonSerializable
{
    /// <summary>Saves a record into a dictionary; a polymorphic record saves its own "type".</summary>
    public class SaveStream : SaveStreamBase<SaveStream, ISerializable>, IStreamSerializer
    {
        public ListMode Mode => ListMode.kRead;

        /// <summary>
        /// The record goes to WriteRecord by value, so despite the ref, saving can't replace the
        /// caller's field.
        /// </summary>
        public bool Serialize<T>(string key, ref T? record) where T : class, ISerializable, new() => WriteRecord(key, record);
        public bool SerializeInline<T>(string key, ref T record) where T : ISerializable => WriteRecord(key, record);

        /// <summary>
        /// No factory is needed, because the record already exists.
        /// </summary>
        public bool SerializePolymorphic<T>(string key, ref T? record, PolymorphicFactory<T> factory) where T : class, ISerializable =>
            WriteRecord(key, record);

        public bool SerializePolymorphicList<T>(string key, ref List<T>? list, PolymorphicFactory<T> factory) where T : class, ISerializable =>
            SerializeList(key, ref list);

        protected override void Run(ISerializable record) => record.Serialize(this);
    }
}
