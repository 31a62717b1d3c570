/*
 * Saves a record by passing this stream to its Serialize, which calls back here for each field to
 * be written under its key.
 */
using System.Text;
using Core.Pooling;

namespace Core.Serialization;

public static partial class JsonSerializable
{
    /// <summary>Saves records into dictionaries.</summary>
    public class SaveStream : SaveStreamBase<SaveStream, ISerializable>, IStreamSerializer
    {
        public ListMode Mode => ListMode.kRead;

        public bool Serialize(string key, ref StringBuilder? value) => Write(key, value?.ToString());
        public bool Serialize<T>(string key, ref T? record) where T : class, ISerializable, new() => WriteRecord(key, record);
        public bool SerializeInline<T>(string key, ref T record) where T : ISerializable => WriteRecord(key, record);

        /// <summary>
        /// A null or empty list writes no key and returns false, because null?.Count &gt; 0 is
        /// false; otherwise the nested results go in as an array.
        /// </summary>
        public bool SerializeILL<T>(string key, ref LinkedList<T>? list) where T : ClassPool<T>, ISerializable, new() =>
            list?.Count > 0 && Write(key, list.Select(SerializeNested).ToArray());

        protected override void Run(ISerializable record) => record.Serialize(this);
    }
}
