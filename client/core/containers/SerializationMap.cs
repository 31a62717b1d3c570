namespace Core.Serialization;

/// <summary>Values by key in the order in which they came, for a few entries.</summary>
public sealed class Map<TKey, TValue>
{
    private readonly List<TKey> keys = [];
    private readonly List<TValue?> values = [];

    public int Count => keys.Count;

    /// <summary>A missing key gives the default value.</summary>
    public TValue? this[TKey key]
    {
        get => keys.IndexOf(key) is >= 0 and var index ? values[index] : default;
        set
        {
            var index = keys.IndexOf(key);
            if (index >= 0) values[index] = value;
            else
            {
                keys.Add(key);
                values.Add(value);
            }
        }
    }

    public void Add(TKey key, TValue? value) => this[key] = value;

    public void Remove(TKey key)
    {
        var index = keys.IndexOf(key);
        if (index < 0) return;
        keys.RemoveAt(index);
        values.RemoveAt(index);
    }

    public void Clear()
    {
        keys.Clear();
        values.Clear();
    }
}
