using Core.Platform.SDK.Auth;

namespace Core.Platform.SDK;

using static Core.Serialization.JsonSerializable;

/// <summary>Sends the requests of the platform's services.</summary>
public interface IPlatformRequester
{
    AuthService? AuthService { set; }
    AccessToken? Token { get; set; }

    /// <summary>Sends a record of the platform's JSON binding.</summary>
    Promise<T> RequestJson<T>(Method method, string path, ISerializable body, bool includeAuthHeader);

    /// <summary>Sends the public fields of any object, or nothing.</summary>
    Promise<T> Request<T>(Method method, string path, object? body, bool includeAuthHeader, Func<string, T>? parser = null);

    Promise<T> RequestForm<T>(string path, Dictionary<string, string> form, bool includeAuthHeader);
    Promise<T> RequestForm<T>(string path, Dictionary<string, string> form, Method method, bool includeAuthHeader);

    /// <summary>A requester for another account that signed in on this device.</summary>
    PlatformRequester WithAccessToken(TokenResponse tokenResponse);
}
