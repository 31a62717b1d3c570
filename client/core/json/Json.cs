using System.Text;

namespace Core.Serialization.SmallerJSON;

/// <summary>JSON text to plain values and back. Broken text reads as null.</summary>
public static class Json
{
    public static object? Deserialize(byte[]? bytes) => bytes is null ? null : new JsonParser(bytes).Parse();

    public static object? Deserialize(string? text) => text is null ? null : Deserialize(Encoding.UTF8.GetBytes(text));
}
