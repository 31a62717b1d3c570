using Game.Net;

namespace Utility.Extensions;

/// <summary>What callers ask of a reply.</summary>
public static partial class UtilityExtensions
{
    public static bool IsError(this NetMsg.Response response) => response.IsError;

    /// <summary>The texts that the player would be shown for the failure.</summary>
    public static ServerError ConvertToError(this NetMsg.Response response)
    {
        ErrorPanel.ExtractErrorFromResponse(response, out var title, out var text);
        return new(title, text);
    }

    /// <summary>Reads what the reply holds for its caller alone into a new record.</summary>
    public static T ConvertTo<T>(this NetMsg.Response response) where T : ISerializable, new() =>
        Ephemeral.DeserializeResponse<T>(response);

    /// <inheritdoc cref="ConvertTo{T}(NetMsg.Response)"/>
    public static T ConvertTo<T>(this NetMsg.Response response, string key) where T : ISerializable, new() =>
        Ephemeral.DeserializeResponse<T>(key, response);

    /// <inheritdoc cref="ConvertTo{T}(NetMsg.Response)"/>
    public static T ConvertTo<T>(this APIPayload payload) where T : ISerializable, new()
    {
        var record = new T();
        payload.DeserializeInto(record);
        return record;
    }

    /// <inheritdoc cref="ConvertTo{T}(NetMsg.Response)"/>
    public static T ConvertTo<T>(this APIPayload payload, string key) where T : ISerializable, new()
    {
        var record = new T();
        payload.DeserializeInto(key, record);
        return record;
    }
}
