using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Core.Serialization.SmallerJSON;

/// <summary>
/// A parsed JSON object: small, built once and searched linearly. Names repeated in the text are kept, and the first
/// one is found. A missing name gives null.
/// </summary>
public class ArrayDict : IDictionary<string, object?>
{
    private const int DefaultCapacity = 4;

    private string[] _keys;
    private object?[] _values;
    private int _size;

    public ArrayDict() : this(new string[DefaultCapacity], new object?[DefaultCapacity], 0) { }

    /// <summary>Takes over the two arrays, which belong together index by index.</summary>
    internal ArrayDict(string[] keys, object?[] values, int size) => (_keys, _values, _size) = (keys, values, size);

    public int Count => _size;
    public bool IsReadOnly => false;

    /// <summary>Copies, in order: later changes of the object don't show in them.</summary>
    public ICollection<string> Keys => _keys[.._size];
    public ICollection<object?> Values => _values[.._size];

    public object? this[string key]
    {
        get => IndexOf(key) is var index and >= 0 ? _values[index] : null;
        set => Add(key, value);
    }

    public bool ContainsKey(string key) => IndexOf(key) >= 0;

    public bool TryGetValue(string key, [MaybeNullWhen(false)] out object? value)
    {
        var index = IndexOf(key);
        value = index >= 0 ? _values[index] : null;
        return index >= 0;
    }

    /// <summary>Replaces the first entry of that name, or appends one.</summary>
    public void Add(string key, object? value)
    {
        var index = IndexOf(key);
        if (index >= 0) _values[index] = value;
        else AddUnchecked(key, value);
    }

    public void Add(KeyValuePair<string, object?> item) => Add(item.Key, item.Value);

    /// <summary>Appends without looking for an earlier entry of that name.</summary>
    public void AddUnchecked(string key, object? value)
    {
        GrowIfNeeded(1);
        _keys[_size] = key;
        _values[_size++] = value;
    }

    /// <summary>Removes the first entry of that name; the last entry takes its place.</summary>
    public bool Remove(string key)
    {
        var index = IndexOf(key);
        if (index < 0) return false;
        _size--;
        (_keys[index], _values[index]) = (_keys[_size], _values[_size]);
        _values[_size] = null;
        return true;
    }

    public void Clear()
    {
        Array.Clear(_values, 0, _size);
        _size = 0;
    }

    public void CopyTo(KeyValuePair<string, object?>[] array, int arrayIndex)
    {
        foreach (var entry in this) array[arrayIndex++] = entry;
    }

    public bool Contains(KeyValuePair<string, object?> item) => throw new NotImplementedException();
    public bool Remove(KeyValuePair<string, object?> item) => throw new NotImplementedException();

    public Enumerator GetEnumerator() => new(this);
    IEnumerator<KeyValuePair<string, object?>> IEnumerable<KeyValuePair<string, object?>>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private int IndexOf(string key)
    {
        var keys = _keys.AsSpan(0, _size);
        for (var i = 0; i < keys.Length; i++)
            if (keys[i] == key) return i;
        return -1;
    }

    private void GrowIfNeeded(int extra)
    {
        if (_keys.Length >= _size + extra) return;
        var length = Math.Max(Math.Max(_keys.Length * 2, DefaultCapacity), _size + extra);
        Array.Resize(ref _keys, length);
        Array.Resize(ref _values, length);
    }

    public struct Enumerator(ArrayDict dict) : IEnumerator<KeyValuePair<string, object?>>
    {
        private int _index = -1;

        public readonly string Key => dict._keys[_index];
        public readonly object? Value => dict._values[_index];
        public readonly KeyValuePair<string, object?> Current => new(Key, Value);
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (_index + 1 >= dict._size) return false;
            _index++;
            return true;
        }

        public void Reset() => _index = -1;
        public readonly void Dispose() { }
    }
}
