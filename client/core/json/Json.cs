namespace SmallerJSON;

/// <summary>The game's own name for the JSON reader.</summary>
public static class Json
{
    public static object? Deserialize(byte[]? bytes) => Core.Serialization.SmallerJSON.Json.Deserialize(bytes);
    public static object? Deserialize(string? text) => Core.Serialization.SmallerJSON.Json.Deserialize(text);
}
