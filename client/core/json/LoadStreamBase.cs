/*
 * Fills the fields of records from parsed JSON, with one Serialize overload for each kind of
 * field. A record's own code calls these overloads, and each looks its key up in curDict, the
 * dictionary of the record being walked. Nested records go through TryEnter, which swaps curDict
 * while the inner record is walked and puts it back afterwards. Single values are turned by
 * JsonValue, elements by TryCreate, and a false result tells the caller that no value was read.
 * Derived streams decide what becomes of old contents through KeepsEntries, KeepsOnlyNamed and
 * their choice of Rebuild, Merge or SoftReplace.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Core.Serialization;

/// <summary>What the load streams of both record bindings do alike.</summary>
public abstract class LoadStreamBase<TStream, TRecord> : RecordStream<TStream, TRecord>
    where TStream : LoadStreamBase<TStream, TRecord>, new()
    where TRecord : class
{
    /// <summary>
    /// False means that no element came out; Rebuild, Merge and SoftReplace then skip the item
    /// instead of storing a default.
    /// </summary>
    protected delegate bool ElementFactory<T>(string key, object? data, [MaybeNullWhen(false)] out T element);

    public bool isSaving => false;
    public bool isLoading => true;

    /// <summary>Whether dictionaries keep the entries that the payload does not name.</summary>
    protected abstract bool KeepsEntries { get; }
    /// <summary>Whether the entries that the payload does name stay the same objects, while all others go.</summary>
    protected virtual bool KeepsOnlyNamed => false;

    public bool HasKey(string key) => curDict.ContainsKey(key);
    /// <summary>
    /// An absent key and a JSON null look alike here. Read, LoadInline and SerializeDictionary ask
    /// curDict themselves, because they treat the two differently.
    /// </summary>
    public object? GetValue(string key) => curDict.TryGetValue(key, out var data) ? data : null;
    public void SetValue(string key, object? value) => Log.Error("Set value called on load");

    /// <summary>
    /// The field gets the payload's own dictionary, not a copy, so a change to one shows in the
    /// other.
    /// </summary>
    public bool Serialize(string key, ref IDictionary<string, object?>? value) =>
        GetValue(key) is IDictionary<string, object?> data && Set(ref value, data);

    /// <summary>
    /// A key that is present with null sets a number to 0 and a bool to false, because Convert
    /// turns null into these, while an absent key leaves the field alone. Fractions read into whole
    /// numbers are rounded, halves to even: 2.5 becomes 2. A number out of range is logged and the
    /// field keeps its old value.
    /// </summary>
    public bool Serialize(string key, ref bool value) => Read(key, ref value, Convert.ToBoolean);
    public bool Serialize(string key, ref int value) => Read(key, ref value, Convert.ToInt32);
    public bool Serialize(string key, ref uint value) => Read(key, ref value, Convert.ToUInt32);
    public bool Serialize(string key, ref long value) => Read(key, ref value, Convert.ToInt64);
    public bool Serialize(string key, ref ulong value) => Read(key, ref value, Convert.ToUInt64);
    public bool Serialize(string key, ref float value) => Read(key, ref value, Convert.ToSingle);
    public bool Serialize(string key, ref double value) => Read(key, ref value, Convert.ToDouble);
    public bool Serialize(string key, ref string? value) => Read(key, ref value, ToText);

    public bool Serialize(string key, ref DateTime value)
    {
        if (GetValue(key) is not { } data) return false;
        var text = ToText(data, CultureInfo.InvariantCulture);
        try
        {
            // Accepts only the round-trip form that SaveStreamBase writes. RoundtripKind keeps the
            // mark of UTC or local time instead of converting it.
            value = DateTime.ParseExact(text!, "O", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);
            return true;
        }
        catch (FormatException e)
        {
            Log.Warning($"DateTime could not deserialize: {text}  {e.Message}");
            return false;
        }
    }

    /// <summary>
    /// The length is part of the pattern: a list of another size, or no list, gives false and
    /// leaves the field untouched. Numbers are taken by position, in the order in which
    /// SaveStreamBase writes them.
    /// </summary>
    public bool Serialize(string key, ref Rect value) => Floats(key, GetValue(key)) is [var x, var y, var width, var height] && Set(ref value, new(x, y, width, height));
    public bool Serialize(string key, ref Vector2 value) => Floats(key, GetValue(key)) is [var x, var y] && Set(ref value, new(x, y));
    public bool Serialize(string key, ref Vector3 value) => Floats(key, GetValue(key)) is [var x, var y, var z] && Set(ref value, new(x, y, z));
    public bool Serialize(string key, ref Vector4 value) => Floats(key, GetValue(key)) is [var x, var y, var z, var w] && Set(ref value, new(x, y, z, w));
    public bool Serialize(string key, ref Quaternion value) => Floats(key, GetValue(key)) is [var x, var y, var z, var w] && Set(ref value, new(x, y, z, w));
    /// <summary>
    /// At least four numbers are needed; further ones are ignored.
    /// </summary>
    public bool Serialize(string key, ref Color value) => Floats(key, GetValue(key)) is [var r, var g, var b, var a, ..] && Set(ref value, new(r, g, b, a));

    public bool Serialize(string key, ref Gradient? value)
    {
        if (GetValue(key) is not IList { Count: 2 } keys || Floats(key, keys[0]) is not { } alphas || Floats(key, keys[1]) is not { } colors) return false;
        // Checked before the gradient is made or changed, since Chunk would hand over a short last
        // piece and indexing it would throw. Eight color numbers make two keys; nine are refused.
        if (alphas.Length % 2 != 0 || colors.Length % 4 != 0) return false;
        (value ??= new()).Set(
            [.. colors.Chunk(4).Select(k => new ColorKey(k[0], k[1], k[2], k[3]))],
            [.. alphas.Chunk(2).Select(k => new AlphaKey(k[0], k[1]))]);
        return true;
    }

    public bool Serialize(string key, ref Curve? value)
    {
        if (GetValue(key) is not IDictionary<string, object?> data || !data.TryGetValue("keys", out var list)) return false;
        if (!data.TryGetValue("postWrapMode", out var post) || !data.TryGetValue("preWrapMode", out var pre)) return false;
        // Both modes and all keys are converted into locals first, so that one bad part leaves the
        // curve as it was.
        var (preWrap, postWrap) = (0, 0);
        if (!JsonValue.TryConvert(key, pre, Convert.ToInt32, ref preWrap) || !JsonValue.TryConvert(key, post, Convert.ToInt32, ref postWrap)) return false;
        if (Floats(key, list) is not { } keys || keys.Length % 5 != 0) return false;
        value ??= new();
        (value.PreWrap, value.PostWrap) = ((WrapMode)preWrap, (WrapMode)postWrap);
        // Five numbers make one key: time, value, in tangent, out tangent and tangent mode. The
        // mode travels as a float with the others and is cast back.
        value.SetKeys([.. keys.Chunk(5).Select(k => new CurveKey(k[0], k[1], k[2], k[3], (int)k[4]))]);
        return true;
    }

    public bool SerializeArray<T>(string key, ref T[]? array)
    {
        if (!TryGetList(key, out var data)) return false;
        // An array of the right length is reused and overwritten in place, so others that hold it
        // see the new elements.
        if (array?.Length != data.Count) array = new T[data.Count];
        // Falls behind i when a record is left out. From [1, null, 3] an int array gets 1, 0, 3,
        // whereas a null between two records leaves an array of two.
        var count = 0;
        for (var i = 0; i < data.Count; i++)
        {
            // Records are left out. Plain values keep their place, which often means something.
            if (TryCreate<T>(key, data[i], out var element)) array[count++] = element;
            else if (typeof(T) == typeof(string)) array[count++] = (T)(object)"";
            else if (!typeof(T).IsAssignableTo(typeof(TRecord))) array[count++] = default!;
        }
        if (count < array.Length) Array.Resize(ref array, count);
        return true;
    }

    public bool SerializeDictionary<T>(string key, ref Dictionary<string, T>? dictionary)
    {
        if (!curDict.TryGetValue(key, out var data)) return false;
        if (data is not IDictionary<string, object?> entries)
        {
            // A null or a value of the wrong kind empties the field only for streams that do not
            // keep entries. An absent key has already returned and changes nothing.
            if (!KeepsEntries) dictionary = null;
            return false;
        }
        dictionary ??= [];
        // KeepsOnlyNamed is asked first and so wins over KeepsEntries. After Clear no entry is
        // found below, and each record is made anew.
        if (KeepsOnlyNamed) DropUnnamed(dictionary, entries);
        else if (!KeepsEntries) dictionary.Clear();
        foreach (var (name, value) in entries)
        {
            if (dictionary.TryGetValue(name, out var entry) && entry is TRecord)
            {
                // A known record is updated in place. If its value is no object, that is logged
                // and the old entry stays.
                if (value is not IDictionary<string, object?> fields) Mismatch(name, typeof(T), value);
                else if (TryEnter(name, ref entry, fields)) dictionary[name] = entry;
            }
            else if (IsList(typeof(T)))
            {
                // The whole dictionary is passed, not the value, because SerializeList looks the
                // list up by its name. A missing entry goes in as null, and a null result is not
                // stored.
                if (EnterList(name, entry, entries) is { } list) dictionary[name] = list;
            }
            else if (TryCreate<T>(name, value, out var element))
            {
                dictionary[name] = element;
            }
        }
        return true;
    }

    /// <summary>
    /// Called by SoftReplace for each element that goes, after it has left the list.
    /// </summary>
    protected abstract void OnRemoved(object item);

    /// <summary>Makes a record of a type from its parsed object, or refuses to.</summary>
    protected virtual bool TryCreateRecord<T>(string key, IDictionary<string, object?> data, [MaybeNullWhen(false)] out T record)
    {
        // Needs a type with a public parameterless constructor; an override has to deal with
        // others, such as interfaces.
        record = Activator.CreateInstance<T>();
        return TryEnter(key, ref record, data);
    }

    /// <summary>Walks a nested record. When its own code fails, that is logged, and the records around it go on.</summary>
    protected bool TryEnter<T>(string key, ref T record, IDictionary<string, object?> data)
    {
        try
        {
            // Assigned only once the walk has ended. After a failure a struct therefore keeps its
            // old value, while a class keeps the fields that were read before the exception.
            record = Enter(record, data);
            return true;
        }
        catch (Exception e)
        {
            return Fail(key, data, e);
        }
    }

    /// <summary>
    /// Returns false in every case, so that a caller can log and refuse in one statement.
    /// </summary>
    protected static bool Fail(string key, IDictionary<string, object?> data, Exception cause)
    {
        Log.Exception(cause, $"\"{key}\" could not be read: {JsonValue.Show(data)}");
        return false;
    }

    protected bool LoadInline<T>(string key, ref T record)
    {
        if (!curDict.TryGetValue(key, out var data)) return false;
        // A record is only filled here, never made, so the caller must bring an instance. Structs
        // always pass.
        if (record is null)
        {
            Log.Error("Cannot deserialize into null value when type doesn't conform to new()");
            return false;
        }
        if (data is not IDictionary<string, object?> fields) return Mismatch(key, typeof(T), data);
        return TryEnter(key, ref record, fields);
    }

    protected void Rebuild<T>(string key, List<T> list, IList data, ElementFactory<T> create)
    {
        // The list object stays the same and only its contents change.
        list.Clear();
        list.EnsureCapacity(data.Count);
        for (var i = 0; i < data.Count; i++)
            if (create(key, data[i], out var element)) list.Add(element);
    }

    /// <summary>Updates the elements that the payload names by id, and appends what is new.</summary>
    protected void Merge<T>(string key, List<T> list, IList data, Func<T, long> idOf, ElementFactory<T> create, bool duplicates)
    {
        // Reading all ids once lets each search run over plain numbers.
        var ids = list.ConvertAll(element => idOf(element));
        for (var i = 0; i < data.Count; i++)
        {
            // An item without a usable id counts as new, as does one whose id is not in the list.
            var at = RecordId.TryGet(data[i], out var fields, out var id) ? ids.IndexOf(id) : -1;
            if (at < 0)
            {
                if (!create(key, data[i], out var element)) continue;
                list.Add(element);
                // Keeps ids in step with list, index by index. If the payload names a new id 7
                // twice, the second item finds the first and updates it instead of adding another.
                ids.Add(idOf(element));
                continue;
            }
            do
            {
                var known = list[at];
                // A struct is walked as a copy, so the result has to be written back.
                if (TryEnter(key, ref known, fields!)) list[at] = known;
            }
            while (duplicates && (at = ids.IndexOf(id, at + 1)) >= 0);
        }
    }

    /// <summary>The front of the list is what the payload has named so far; what is left behind it at the end goes.</summary>
    protected void SoftReplace<T>(string key, List<T> list, IList data, Func<T, long> idOf, ElementFactory<T> create)
    {
        // Elements before this index are settled. With ids 1, 2, 3 and a payload of 3, 4, the
        // swaps give 3, 2, 1 and then 3, 4, 1, 2; front is 2, and the elements 2 and 1 are
        // removed.
        var front = 0;
        foreach (var item in data)
        {
            if (item is not IDictionary<string, object?> fields) continue;
            var at = RecordId.TryGet(item, out _, out var id) ? list.FindIndex(element => idOf(element) == id) : -1;
            if (at >= 0)
            {
                var known = list[at];
                if (TryEnter(key, ref known, fields)) list[at] = known;
            }
            else
            {
                if (!create(key, item, out var element)) continue;
                at = list.Count;
                list.Add(element);
            }
            // The payload named this element before. It has been updated again, but swapping it
            // would disturb the order and count it twice.
            if (at < front) continue;
            (list[at], list[front]) = (list[front], list[at]);
            front++;
        }
        // Removing from the end moves no other element.
        while (list.Count > front)
        {
            var removed = list[^1];
            list.RemoveAt(list.Count - 1);
            OnRemoved(removed!);
        }
    }

    protected bool TryGetList(string key, [MaybeNullWhen(false)] out IList list)
    {
        var data = GetValue(key);
        list = data as IList;
        // Absent and null are refused silently; another kind of value is logged, and Mismatch
        // supplies the false.
        return list is not null || data is not null && Mismatch(key, typeof(IList), data);
    }

    /// <summary>Makes a list, array or dictionary element; what cannot become one is logged and left out.</summary>
    protected bool TryCreate<T>(string key, object? data, [MaybeNullWhen(false)] out T element)
    {
        element = default;
        if (data is null) return false;
        if (data is IDictionary<string, object?> fields && typeof(T).IsAssignableTo(typeof(TRecord))) return TryCreateRecord(key, fields, out element);
        if (data is T same) return Set(ref element, same);

        // Numbers may arrive in another type than the element's, such as a long for an int. Text
        // is not converted to a number but reaches the error below.
        if (typeof(T).IsPrimitive && data.GetType().IsPrimitive)
            return JsonValue.TryConvert(key, data, static (value, culture) => (T)Convert.ChangeType(value!, typeof(T), culture), ref element!);
        // Enums are read by name or by number. An unknown name is logged, while a number without a
        // named member is accepted.
        if (typeof(T).IsEnum)
            return JsonValue.TryConvert(key, data, static (value, _) => (T)(value is string name ? Enum.Parse(typeof(T), name) : Enum.ToObject(typeof(T), value!)), ref element!);

        Log.Error($"List deserialization error, type {typeof(T).Name} != type {data.GetType().Name} ({key}): {JsonValue.Show(data)}");
        return false;
    }

    protected static bool Mismatch(string key, Type field, object? data)
    {
        Log.Error($"Could not match data ({key}) to field: {field.Name} != {data?.GetType().Name ?? "null"}");
        return false;
    }

    private bool Read<T>(string key, ref T value, Func<object?, IFormatProvider, T> convert) =>
        curDict.TryGetValue(key, out var data) && JsonValue.TryConvert(key, data, convert, ref value);

    private static string? ToText(object? data, IFormatProvider format) => data is null ? null : Convert.ToString(data, format);

    private static float[]? Floats(string key, object? data)
    {
        float[]? floats = null;
        // One item that cannot be converted makes the whole result null; a null item counts as 0.
        if (data is IList) JsonValue.TryConvert(key, data, ReadFloats, ref floats);
        return floats;
    }

    private static float[]? ReadFloats(object? list, IFormatProvider culture) =>
        [.. ((IList)list!).Cast<object?>().Select(item => Convert.ToSingle(item, culture))];

    private static void DropUnnamed<T>(Dictionary<string, T> dictionary, IDictionary<string, object?> entries)
    {
        // Removing during the loop is allowed, because Dictionary.Remove does not invalidate its
        // enumerators on current .NET.
        foreach (var name in dictionary.Keys)
            if (!entries.ContainsKey(name)) dictionary.Remove(name);
    }

    /// <summary>
    /// Returns true so that an assignment can end a chain of conditions.
    /// </summary>
    private static bool Set<T>(ref T field, T value)
    {
        field = value;
        return true;
    }
}
