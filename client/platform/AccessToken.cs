using Core.Serialization.SmallerJSON;

namespace CorvaneEngine;

/// <summary>What the player signs in to the game server with. It is kept where no other account of the machine can read it.</summary>
public sealed class AccessToken : ISerializable
{
    private const string StorageKey = "access_token";

    private string _token = "";
    private string _refreshToken = "";
    private DateTime _expiresAt;

    public AccessToken() { }

    public AccessToken(string token, string refreshToken, long lifetimeInMilliseconds) =>
        (_token, _refreshToken, _expiresAt) = (token, refreshToken, Clock.UtcNow.AddMilliseconds(lifetimeInMilliseconds));

    /// <summary>The current one; null until one was loaded or saved.</summary>
    public static AccessToken? TokenInstance { get; private set; }

    public string Token => _token;
    public string RefreshToken => _refreshToken;
    public DateTime ExpiresAt => _expiresAt;

    public static bool LoadInstance()
    {
        if (Json.Deserialize(Secrets.Store.Read(StorageKey)) is not IDictionary<string, object?> data) return false;
        var token = new AccessToken();
        JsonSerializable.Deserialize(token, data, ListMode.kReplace);
        if (token.Token.Length == 0) return false;
        TokenInstance = token;
        return true;
    }

    public static bool SaveInstance(AccessToken? token)
    {
        if (token is null) return false;
        Secrets.Store.Write(StorageKey, Json.Serialize(JsonSerializable.Serialize(token)));
        TokenInstance = token;
        return true;
    }

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("token", ref _token);
        s.Serialize("refreshToken", ref _refreshToken);
        s.Serialize("expiresAt", ref _expiresAt);
    }

    internal static void Reset() => TokenInstance = null;
}
