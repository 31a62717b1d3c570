/*
 * Fills a record by answering each key that its Serialize names from curDict. Init must come
 * first, because it sets both the payload and the mode that decide every later call. Single
 * records are loaded in place where possible, and lists go through LoadList, which picks the
 * strategy.
 */
using System.Diagnostics.CodeAnalysis;
using Core.Serialization;

public static partial class JsonSerializable
{
    /// <summary>Loads a record from a parsed object, in the same list mode at every depth.</summary>
    public class LoadStream : LoadStreamBase<LoadStream, ISerializable>, IStreamSerializer
    {
        public ListMode Mode { get; private set; }
        protected override bool KeepsEntries => Mode == ListMode.kMerge;
        protected override bool KeepsOnlyNamed => Mode == ListMode.kSoftReplace;

        public LoadStream Init(IDictionary<string, object?> data, ListMode mode)
        {
            (curDict, Mode) = (data, mode);
            return this;
        }

        public bool Serialize<T>(string key, ref T? record) where T : class, ISerializable, new()
        {
            if (!curDict.TryGetValue(key, out var data)) return false;
            // A null in the payload clears the field, while a missing key leaves it. An existing
            // record is loaded in place, so references to it stay valid.
            if (data is null)
            {
                record = null;
                return true;
            }
            record ??= new();
            return LoadInline(key, ref record);
        }

        public bool SerializeInline<T>(string key, ref T record) where T : ISerializable => LoadInline(key, ref record);

        public bool SerializePolymorphic<T>(string key, ref T? record, PolymorphicFactory<T> factory) where T : class, ISerializable
        {
            if (!curDict.TryGetValue(key, out var data)) return false;
            var fields = data as IDictionary<string, object?>;
            // With record 7 in the field, a payload with id 7 loads into it; id 8 or null tells it
            // AfterDelete and drops it. Null then counts as loaded, and id 8 gets a new record
            // from the factory.
            if (record is not null && data is not null && (fields is null || IsSame(record, fields))) return LoadInline(key, ref record);

            (record as IDeletable)?.AfterDelete();
            record = null;
            return fields is null || TryMake<T>(key, fields, factory, out record);
        }

        public bool SerializeList<T>(string key, ref List<T>? list) => LoadList(key, ref list, TryCreate);

        public bool SerializePolymorphicList<T>(string key, ref List<T>? list, PolymorphicFactory<T> factory) where T : class, ISerializable =>
            LoadList(key, ref list, (string name, object? data, [MaybeNullWhen(false)] out T element) => TryMake(name, data, factory, out element));

        protected override void Run(ISerializable record) => record.Serialize(this);
        protected override void OnRemoved(object item) => (item as IDeletable)?.AfterDelete();

        private bool LoadList<T>(string key, ref List<T>? list, ElementFactory<T> create)
        {
            if (!TryGetList(key, out var data)) return false;
            list ??= [];
            // Matching needs ids on both sides, so an empty list or a type without an id reader is
            // rebuilt in any mode.
            if (Mode == ListMode.kReplace || list.Count == 0 || RecordId<T>.Read is not { } idOf) Rebuild(key, list, data, create);
            else if (Mode == ListMode.kSoftReplace) SoftReplace(key, list, data, idOf, create);
            else Merge(key, list, data, idOf, create, duplicates: true);
            return true;
        }

        private bool TryMake<T>(string key, object? data, PolymorphicFactory<T> factory, [MaybeNullWhen(false)] out T record) where T : class, ISerializable
        {
            record = null;
            if (data is not IDictionary<string, object?> fields) return false;
            // An exception from the factory goes to Fail and not up through the record being
            // loaded.
            try { record = factory(fields); }
            catch (Exception e) { return Fail(key, fields, e); }
            return record is not null && TryEnter(key, ref record, fields);
        }

        /// <summary>
        /// Only ids are compared. Without an id reader, or without an id in the payload, the record
        /// counts as the same and is updated in place.
        /// </summary>
        private static bool IsSame<T>(T record, IDictionary<string, object?> fields) =>
            RecordId<T>.Read is not { } idOf || !RecordId.TryGet(fields, out _, out var id) || idOf(record) == id;
    }
}
