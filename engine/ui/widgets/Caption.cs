namespace Engine;

/// <summary>What a widget's label is to say, literally or by the key of a translated text, kept until there is a label.</summary>
internal struct Caption
{
    private string? _text;
    private string? _key;
    private object?[] _arguments;

    /// <summary>Whether there is anything worth a label.</summary>
    public readonly bool IsWaiting => (_text ?? _key) is { Length: > 0 };

    public readonly string TextOf(Text? label) => label?.Value ?? _text ?? "";

    public readonly string? KeyOf(Text? label) => label is null ? _key : label.Key;

    public void SetText(string text) => (_text, _key) = (text, null);

    public void SetKey(string? key, params object?[] arguments) => (_text, _key, _arguments) = (key is null ? _text : null, key, arguments);

    public void GiveTo(Text? label)
    {
        if (label is null) return;
        if (_key is not null) label.SetKey(_key, _arguments);
        else if (_text is not null) label.Value = _text;
        (_text, _key) = (null, null);
    }
}
