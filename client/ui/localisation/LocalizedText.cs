/// <summary>Shows a text of the player's language on the label beside it.</summary>
[Attached]
public sealed class LocalizedText : Component
{
    public string Key { get; set; } = "";

    protected override void OnStarted() => Refresh();

    public void SetKey(string key)
    {
        Key = key;
        Refresh();
    }

    /// <summary>A label that knows its key follows the language by itself.</summary>
    public void Refresh() => Get<Text>()!.Key = Key;
}
