namespace Engine;

/// <summary>A translated text as a value in another one, which follows the language as well.</summary>
public sealed record TextKey(string Key, params object?[] Arguments)
{
    public override string ToString() => Text.Fill(Text.Translate(Key), Arguments);
}
