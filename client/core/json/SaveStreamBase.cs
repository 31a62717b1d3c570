/*
 * Turns records into dictionaries of plain values that can be written as JSON. Init sets the
 * dictionary to fill; a record's own code then calls the overloads, which store each value in
 * curDict under its key. A nested record gets a dictionary of its own through SerializeNested,
 * during which curDict points to that inner one. The layouts of vectors, gradients and curves are
 * the ones that LoadStreamBase reads by position, so both sides must change together.
 */
using System.Globalization;

namespace Core.Serialization;

/// <summary>What the save streams of both record bindings do alike: fill a dictionary with plain values.</summary>
public abstract class SaveStreamBase<TStream, TRecord> : RecordStream<TStream, TRecord>
    where TStream : SaveStreamBase<TStream, TRecord>, new()
    where TRecord : class
{
    public bool isSaving => true;
    public bool isLoading => false;

    /// <summary>
    /// Must come before any write, as curDict is null until then and again after recycling. The
    /// caller's dictionary is filled directly.
    /// </summary>
    public TStream Init(Dictionary<string, object?> data)
    {
        curDict = data;
        return (TStream)this;
    }

    public bool HasKey(string key) => curDict.ContainsKey(key);
    /// <summary>
    /// Throws if nothing has been stored under the key, whereas the load stream answers null.
    /// </summary>
    public object? GetValue(string key) => curDict[key];
    public void SetValue(string key, object? value) => curDict[key] = value;

    public bool Serialize(string key, ref IDictionary<string, object?>? value) => Write(key, value);
    public bool Serialize(string key, ref bool value) => Write(key, value);
    public bool Serialize(string key, ref int value) => Write(key, value);
    public bool Serialize(string key, ref uint value) => Write(key, value);
    public bool Serialize(string key, ref long value) => Write(key, value);
    public bool Serialize(string key, ref ulong value) => Write(key, value);
    public bool Serialize(string key, ref float value) => Write(key, value);
    public bool Serialize(string key, ref double value) => Write(key, value);
    public bool Serialize(string key, ref string? value) => Write(key, value);
    public bool Serialize(string key, ref DateTime value) => Write(key, value.ToString("O", CultureInfo.InvariantCulture));
    public bool Serialize(string key, ref Rect value) => Write(key, new[] { value.Left, value.Bottom, value.Width, value.Height });
    public bool Serialize(string key, ref Vector2 value) => Write(key, new[] { value.X, value.Y });
    public bool Serialize(string key, ref Vector3 value) => Write(key, new[] { value.X, value.Y, value.Z });
    public bool Serialize(string key, ref Vector4 value) => Write(key, new[] { value.X, value.Y, value.Z, value.W });
    public bool Serialize(string key, ref Quaternion value) => Write(key, new[] { value.X, value.Y, value.Z, value.W });
    public bool Serialize(string key, ref Color value) => Write(key, new[] { value.R, value.G, value.B, value.A });

    /// <summary>
    /// Alpha keys come first, two numbers each, then color keys, four each. A null gradient writes
    /// no key at all.
    /// </summary>
    public bool Serialize(string key, ref Gradient? value) => value is not null && Write(key, new List<List<float>>
    {
        ([.. value.Alphas.SelectMany(k => new[] { k.Time, k.Alpha })]),
        ([.. value.Colors.SelectMany(k => new[] { k.Time, k.R, k.G, k.B })]),
    });

    /// <summary>
    /// The keys form one flat list, five numbers each, so two keys give ten numbers.
    /// </summary>
    public bool Serialize(string key, ref Curve? value) => value is not null && Write(key, new Dictionary<string, object?>
    {
        ["keys"] = value.Keys.SelectMany(k => new[] { k.Time, k.Value, Slope(k.InTangent), Slope(k.OutTangent), k.TangentMode }).ToList(),
        ["postWrapMode"] = (int)value.PostWrap,
        ["preWrapMode"] = (int)value.PreWrap,
    });

    /// <summary>
    /// A null list returns false and writes no key. Records become dictionaries, and null records
    /// among them drop out.
    /// </summary>
    public bool SerializeList<T>(string key, ref List<T>? list) => WriteAll(key, list);
    public bool SerializeArray<T>(string key, ref T[]? array) => WriteAll(key, array);

    public bool SerializeDictionary<T>(string key, ref Dictionary<string, T>? dictionary)
    {
        // Stays null for a null dictionary, which is written as null; a null list or array leaves
        // its key out.
        Dictionary<string, object?>? data = null;
        if (dictionary is not null)
        {
            // Lists are written into this dictionary under their entry's name, because EnterList
            // makes it curDict for the call. An entry whose record is null is left out.
            data = [];
            foreach (var (name, value) in dictionary)
                if (value is TRecord record) data[name] = SerializeNested(record);
                else if (IsList(typeof(T))) EnterList(name, value, data);
                else if (!typeof(T).IsAssignableTo(typeof(TRecord))) data[name] = value;
        }
        return Write(key, data);
    }

    /// <summary>Saves a record into a dictionary of its own.</summary>
    public Dictionary<string, object?> SerializeNested(TRecord record)
    {
        var data = new Dictionary<string, object?>();
        Enter(record, data);
        return data;
    }

    /// <summary>
    /// Overwrites an earlier value under the same key.
    /// </summary>
    protected bool Write(string key, object? value)
    {
        curDict[key] = value;
        return true;
    }

    protected bool WriteRecord(string key, TRecord? record) => record is not null && Write(key, SerializeNested(record));

    /// <summary>
    /// JSON has no form for NaN, so such a tangent is saved as 0.
    /// </summary>
    private static float Slope(float tangent) => float.IsNaN(tangent) ? 0 : tangent;

    /// <summary>Saves a list. Plain values are handed on as they are, not copied.</summary>
    private bool WriteAll<T>(string key, IEnumerable<T>? items) => items is not null && Write(key,
        typeof(T).IsAssignableTo(typeof(TRecord)) ? items.OfType<TRecord>().Select(SerializeNested).ToList() : items);
}
