using Core.Serialization.SmallerJSON;

namespace Kelm.Scripts.Utility;

/// <summary>A list of texts among the preferences.</summary>
public sealed class PlayerPrefsList(string key)
{
    /// <summary>A copy of what is stored. Writing it reaches the disk at once.</summary>
    public List<string?> Value
    {
        get => Json.Deserialize(Preferences.GetText(key)) is List<object?> items ? items.ConvertAll(item => item as string) : [];
        set
        {
            Preferences.Set(key, Json.Serialize(value));
            Preferences.Save();
        }
    }

    public bool ContainsItem(string item) => Value.Contains(item);

    public void AddItem(string item) => Value = [.. Value, item];

    public void RemoveItem(string item)
    {
        var items = Value;
        if (items.Remove(item)) Value = items;
    }
}
