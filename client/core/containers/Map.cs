/// <summary>Values by key in the order in which they came. Where a key repeats, the last entry counts.</summary>
public sealed class Map<TKey, TValue>
{
    public List<TKey> KeysList { get; set; } = [];
    public List<TValue?> ValuesList { get; set; } = [];

    public int Count => KeysList.Count;

    public TValue? At(int index) => index >= 0 && index < Count ? ValuesList[index] : default;

    public int IndexOf(TValue value) => ValuesList.IndexOf(value);
    public int IndexOf(TKey key) => KeysList.IndexOf(key);
    public bool ContainsKey(TKey key) => KeysList.Contains(key);
    public bool ContainsValue(TValue value) => ValuesList.Contains(value);

    public TValue? get(TKey key) => At(KeysList.LastIndexOf(key));

    public void set(TKey key, TValue? value)
    {
        var index = KeysList.LastIndexOf(key);
        if (index >= 0) ValuesList[index] = value;
        else
        {
            KeysList.Add(key);
            ValuesList.Add(value);
        }
    }

    public void Remove(TKey key) => Remove(index: KeysList.IndexOf(key));

    public void Remove(int index)
    {
        if (index < 0 || index >= Count) return;
        KeysList.RemoveAt(index);
        ValuesList.RemoveAt(index);
    }

    public void Clear()
    {
        KeysList.Clear();
        ValuesList.Clear();
    }

    /// <summary>Drops all other keys and adds those that are missing, without a value.</summary>
    public void VerifyKeys(TKey[] keys)
    {
        foreach (var key in keys)
            if (!ContainsKey(key)) set(key, default);
        for (var i = Count - 1; i >= 0; i--)
            if (!keys.Contains(KeysList[i])) Remove(index: i);
    }
}
