using System.Diagnostics.CodeAnalysis;
using Core.Serialization;

public static partial class JsonSerializable
{
    /// <summary>Loads a record from a parsed object, in the same list mode at every depth.</summary>
    public class LoadStream : LoadStreamBase<LoadStream, ISerializable>, IStreamSerializer
    {
        public ListMode Mode { get; private set; }
        protected override bool KeepsEntries => Mode == ListMode.kMerge;

        public LoadStream Init(IDictionary<string, object?> data, ListMode mode)
        {
            (curDict, Mode) = (data, mode);
            return this;
        }

        public bool Serialize<T>(string key, ref T? record) where T : class, ISerializable, new()
        {
            if (!curDict.TryGetValue(key, out var data)) return false;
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
            if (record is not null && data is not null && (fields is null || IsSame(record, fields))) return LoadInline(key, ref record);

            (record as IDeletable)?.AfterDelete();
            record = fields is null ? null : factory(fields);
            if (record is null) return fields is null;
            Enter(record, fields!);
            return true;
        }

        public bool SerializeList<T>(string key, ref List<T>? list) => LoadList(key, ref list, TryCreate);

        public bool SerializePolymorphicList<T>(string key, ref List<T>? list, PolymorphicFactory<T> factory) where T : class, ISerializable =>
            LoadList(key, ref list, (object? data, [MaybeNullWhen(false)] out T element) =>
            {
                element = data is IDictionary<string, object?> fields ? factory(fields) : null;
                if (element is null) return false;
                Enter(element, (IDictionary<string, object?>)data!);
                return true;
            });

        protected override void Run(ISerializable record) => record.Serialize(this);

        private bool LoadList<T>(string key, ref List<T>? list, ElementFactory<T> create)
        {
            if (!TryGetList(key, out var data)) return false;
            list ??= [];
            if (Mode == ListMode.kMerge && list.Count > 0 && RecordId<T>.Read is { } idOf) Merge(list, data, idOf, create, duplicates: true);
            else Rebuild(list, data, create);
            return true;
        }

        private static bool IsSame<T>(T record, IDictionary<string, object?> fields) =>
            !RecordId.TryGet(fields, out _, out var id) || RecordId<T>.Read is not { } idOf || idOf(record) == id;
    }
}
