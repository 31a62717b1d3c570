using System.Text;
using Core.Platform.SDK;
using Core.Reporting;
using Core.Serialization.SmallerJSON;
using Skyvault;

namespace CorvaneEngine;

/// <summary>
/// The player's token for the game server. The device and the cloud save each keep a copy, where no other
/// account of the machine can read it.
/// </summary>
public sealed partial class AccessToken : ISerializable
{
    private const string DefaultKey = "access_token";

    // Kept elsewhere than the token.
    private const string Mark = "has_signed_in";

    private static string _storageKey = DefaultKey;

    private string _token = "";
    private string _refreshToken = "";
    private DateTime _expiresAt;

    public AccessToken() { }

    public AccessToken(string token, string refreshToken, long lifetimeInMilliseconds) =>
        (_token, _refreshToken, _expiresAt) = (token, refreshToken, Clock.UtcNow.AddMilliseconds(lifetimeInMilliseconds));

    /// <summary>The current token; null until one was loaded or saved.</summary>
    public static AccessToken? TokenInstance { get; private set; }

    public string Token => _token;
    public string RefreshToken => _refreshToken;
    public DateTime ExpiresAt => _expiresAt;

    /// <summary>True already a day early, so that no session outlives its token.</summary>
    public bool IsExpired => Clock.UtcNow.AddDays(1) > _expiresAt;

    /// <summary>The time left in milliseconds; negative once the token has expired.</summary>
    public long TimeTillExpiration => (long)Math.Round((_expiresAt - Clock.UtcNow).TotalMilliseconds);

    /// <summary>Whether somebody has signed in on this device whose token is gone. A new one would make a new guest without a word.</summary>
    public static bool IsLost => Preferences.Has(Mark + _storageKey) && !IsTokenLoaded();

    /// <summary>Whether nothing is kept for this device, not even that somebody has signed out.</summary>
    public static bool IsMissing => TokenInstance is null && SecretPreferences.Get(_storageKey).Length == 0 && IsCloudEmpty();

    /// <summary>Chooses the server, each of which has a token of its own. To be called before the first is loaded.</summary>
    public static void SetServerTarget(string target) => _storageKey = DefaultKey + target;

    /// <summary>Loads the token when there is none yet, and says whether there is one.</summary>
    public static bool IsTokenLoaded() => TokenInstance is not null || LoadInstance();

    public static bool IsCloudEmpty() => CloudPrefs.Get(_storageKey).Length == 0;

    /// <summary>Loads the cloud's copy, or else the device's, and renews the other.</summary>
    public static bool LoadInstance()
    {
        if (ReadCloudCopy() is not { Length: > 0 } text)
        {
            text = SecretPreferences.Get(_storageKey);
            if (text.Length == 0) return false;
            Log.Warning("AccessToken.LoadInstance: Cloud token value didn't load a string, but we found the backup in Player Prefs so we will use that.");
        }
        Reporter.Current.Event("access_token_found");
        if (Json.Deserialize(text) is not IDictionary<string, object?> data)
            return Refuse("AccessToken.LoadInstance: Unable to deserialize string to dictionary");

        var token = new AccessToken();
        JsonSerializable.Deserialize(token, data, ListMode.kReplace);
        return string.IsNullOrEmpty(token.Token)
            ? Refuse("AccessToken.LoadInstance: Unable to deserialize json into the access token")
            : SaveInstance(token);
    }

    /// <summary>Keeps the token in both places and makes it the current one. False when there is none.</summary>
    public static bool SaveInstance(AccessToken? token)
    {
        if (token is null) return false;
        var text = Json.Serialize(JsonSerializable.Serialize(token));
        SecretPreferences.Set(_storageKey, text);
        CloudPrefs.Set(_storageKey, WebRequestUtil.ToBase64(Encoding.UTF8.GetBytes(text)));
        TokenInstance = token;
        if (token.Token.Length > 0) Preferences.Set(Mark + _storageKey, 1);
        else Preferences.Delete(Mark + _storageKey);
        return true;
    }

    /// <summary>Forgets the device's copy. The current token and the cloud's copy stay.</summary>
    public static void Clear() => SecretPreferences.Delete(_storageKey);

    /// <summary>Asks for a new token in place of this one.</summary>
    public void Refresh(OAuth2Client client, OAuth2Client.CallbackDelegate success, NetMsg.CallbackDelegate? error) =>
        client.RefreshToken(_refreshToken, success, error);

    /// <summary>Asks for a new pair of tokens, when one of the two was lost.</summary>
    public void GetRefreshToken(OAuth2Client client, OAuth2Client.CallbackDelegate success, NetMsg.CallbackDelegate? error) =>
        client.GetRefreshToken(_token, _refreshToken, success, error);

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("token", ref _token);
        s.SerializeOrEmpty("refreshToken", ref _refreshToken);
        s.Serialize("expiresAt", ref _expiresAt);
    }

    internal static void Reset() => (TokenInstance, _storageKey) = (null, DefaultKey);

    private static string? ReadCloudCopy()
    {
        var value = CloudPrefs.Get(_storageKey);
        var text = WebRequestUtil.FromBase64(value);
        Reporter.Current.Event("access_token_cloud_read");
        if (text is null) Refuse("AccessToken.LoadInstance: Cloud token value is not null, but is null after decoding");
        return Preferences.GetInt("TestAndroidTokenFix") == 1 ? null : text;
    }

    private static bool Refuse(string reason)
    {
        Reporter.Current.Error(new FormatException(reason));
        return false;
    }
}
