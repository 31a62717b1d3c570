/// <summary>Finds the records of a list by a key without going through the list. Who changes the list clears the index.</summary>
internal sealed class RecordIndex<TKey, T>(Func<T, TKey> keyOf) where TKey : notnull
{
    private readonly Dictionary<TKey, List<T>> _byKey = [];
    private int _count = -1;

    /// <summary>All records with the key, in the order of the list.</summary>
    public IReadOnlyList<T> Find(List<T> list, TKey key)
    {
        if (_count != list.Count) Fill(list);
        return _byKey.TryGetValue(key, out var found) ? found : [];
    }

    public T? FindFirst(List<T> list, TKey key) => Find(list, key) is [var first, ..] ? first : default;

    public void Clear() => _count = -1;

    private void Fill(List<T> list)
    {
        _count = list.Count;
        _byKey.Clear();
        foreach (var record in list)
        {
            if (!_byKey.TryGetValue(keyOf(record), out var records)) _byKey[keyOf(record)] = records = [];
            records.Add(record);
        }
    }
}
