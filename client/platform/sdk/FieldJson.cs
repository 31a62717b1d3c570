using System.Text.Json;
using System.Text.Json.Serialization;

namespace Core.Platform.SDK;

/// <summary>JSON whose keys are the names of an object's public fields.</summary>
internal static class FieldJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
    };

    /// <summary>Reads an object. Fails when the text holds none, unless nothing is expected.</summary>
    public static T Read<T>(string text) =>
        text.Length == 0 && new EmptyResponse() is T nothing ? nothing
        : JsonSerializer.Deserialize<T>(text, Options) ?? throw new JsonException("It is empty");
}
