/*
 * Fills records from parsed dictionaries: a record's Serialize calls back with its keys, and the
 * overloads here look them up in curDict. The mode given to Init decides whether lists are rebuilt
 * or matched by id with what they already hold. New records come from a registered factory if one
 * claims the type, and otherwise from the base class.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;
using Core.Pooling;

namespace Core.Serialization;

public static partial class JsonSerializable
{
    /// <summary>Loads records from parsed objects, in the same list mode at every depth.</summary>
    public class LoadStream : LoadStreamBase<LoadStream, ISerializable>, IStreamSerializer
    {
        public ListMode mode;

        private readonly List<ISerializableFactory> factories = [];

        public ListMode Mode => mode;
        protected override bool KeepsEntries => mode == ListMode.kMerge;

        public LoadStream Init(IDictionary<string, object?> data, ListMode mode)
        {
            (curDict, this.mode) = (data, mode);
            // Factories last for one load only, so they must be registered after Init; those
            // registered before it are lost.
            factories.Clear();
            return this;
        }

        /// <summary>The first factory that claims a type makes its records.</summary>
        public void RegisterISerializableFactory(ISerializableFactory factory) => factories.Add(factory);
        public void DeregisterISerializableFactory(ISerializableFactory factory) => factories.Remove(factory);

        public bool Serialize(string key, ref StringBuilder? value)
        {
            // A missing key leaves the builder alone and gives false, while a key with null drops
            // it and gives true.
            if (!HasKey(key)) return false;
            value = GetValue(key) is { } data ? (value ?? new()).Append(CultureInfo.InvariantCulture, $"{data}") : null;
            return true;
        }

        public bool Serialize<T>(string key, ref T? record) where T : class, ISerializable, new()
        {
            // Three cases: a missing key changes nothing and gives false, null clears the record,
            // and data is loaded into the existing record if there is one, so references to it
            // held elsewhere stay good.
            if (!curDict.TryGetValue(key, out var data)) return false;
            if (data is not null) return record is null ? TryCreate(key, data, out record) : LoadInline(key, ref record);
            record = null;
            return true;
        }

        /// <summary>
        /// Null does not clear the record here, unlike in Serialize, since T may be a value type;
        /// it counts as nothing to load.
        /// </summary>
        public bool SerializeInline<T>(string key, ref T record) where T : ISerializable => GetValue(key) is not null && LoadInline(key, ref record);

        public bool SerializeList<T>(string key, ref List<T>? list)
        {
            if (!TryGetList(key, out var data)) return false;
            list ??= [];
            // Matching by id is pointless when everything is replaced or the list is empty, and
            // impossible when the elements have no identity, so these cases rebuild. Of the other
            // modes only kSoftReplace has its own way, and the rest merge.
            if (mode == ListMode.kReplace || list.Count == 0 || IdentityOf<T>() is not { } idOf) Rebuild(key, list, data, TryCreate);
            else if (mode == ListMode.kSoftReplace) SoftReplace(key, list, data, idOf, TryCreate);
            else Merge(key, list, data, idOf, TryCreate, duplicates: false);
            return true;
        }

        public bool SerializeILL<T>(string key, ref LinkedList<T>? list) where T : ClassPool<T>, ISerializable, new()
        {
            if (!TryGetList(key, out var data)) return false;
            list ??= new();
            // Only merging looks for known elements. In the other modes, or without an identity,
            // idOf stays null and the old elements go back to their pool before the list is
            // filled.
            var idOf = mode == ListMode.kMerge ? IdentityOf<T>() : null;
            if (idOf is null) ClassPool<T>.ClearList(list);
            foreach (var item in data)
            {
                if (item is not IDictionary<string, object?> fields) continue;
                // New elements join the list as the loop goes on, so when merging, an id that
                // comes twice in the data finds the element which its first entry added, once
                // loading has set that id.
                var known = idOf is not null && RecordId.TryGet(item, out _, out var id) ? list.FirstOrDefault(element => idOf(element) == id) : null;
                var element = known ?? ClassPool<T>.Spawn();
                // A known element already stands in the list, and adding its node again would
                // throw. A new one is added only if loading it succeeded.
                if (TryEnter(key, ref element, fields) && known is null) list.AddLast(element.poolNode);
            }
            return true;
        }

        protected override void Run(ISerializable record) => record.Serialize(this);
        protected override void OnRemoved(object item) => (item as IDeletable)?.AfterDelete();

        protected override bool TryCreateRecord<T>(string key, IDictionary<string, object?> data, [MaybeNullWhen(false)] out T record)
        {
            record = default;
            var factory = factories.Find(f => f.CanCreate(typeof(T)));
            // Without a factory, data that IsPartial recognises makes no record.
            if (factory is null) return !IsPartial(data) && base.TryCreateRecord(key, data, out record);
            // A factory that claims the type has the last word: if it returns null, neither later
            // factories nor the base class are tried.
            if (factory.TryCreate(typeof(T), data) is not { } made) return false;
            record = (T)made;
            // The factory's object is then loaded from the same data, so the factory need only
            // choose and make it.
            return TryEnter(key, ref record, data);
        }
    }
}
