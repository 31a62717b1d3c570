using Core.Platform.SDK.Auth;

namespace Core.Platform.SDK;

/// <summary>
/// Keeps a token for each realm, and those of every account that has signed in on this device, so that the player can go
/// back to one.
/// </summary>
public sealed class AccessTokenStorage(string prefix)
{
    private const string DeviceTokenDelimiter = ",";
    private const string DeviceTokenSeparator = "|";

    public string DeviceTokensKey => prefix + "device-tokens";

    /// <summary>Loads the token of a realm; null when any part of it is missing.</summary>
    public Promise<AccessToken?> LoadTokenForRealm(string cid, string pid)
    {
        var token = SecretPreferences.Get(TokenKey(cid, pid));
        var refreshToken = SecretPreferences.Get(RefreshTokenKey(cid, pid));
        var expires = Preferences.GetText(ExpiresKey(cid, pid));
        return Promise<AccessToken?>.Successful(token.Length == 0 || refreshToken.Length == 0 || expires.Length == 0
            ? null
            : new(this, cid, pid, token, refreshToken, expires));
    }

    public Promise<Unit> SaveTokenForRealm(string cid, string pid, AccessToken token)
    {
        SecretPreferences.Set(TokenKey(cid, pid), token.Token);
        SecretPreferences.Set(RefreshTokenKey(cid, pid), token.RefreshToken);
        Preferences.Set(ExpiresKey(cid, pid), token.ExpiresAtISO);
        StoreDeviceRefreshToken(token);
        return Promise<Unit>.Successful(PromiseBase.Unit);
    }

    public Promise<Unit> DeleteTokenForRealm(string cid, string pid)
    {
        SecretPreferences.Delete(TokenKey(cid, pid));
        SecretPreferences.Delete(RefreshTokenKey(cid, pid));
        Preferences.Delete(ExpiresKey(cid, pid));
        return Promise<Unit>.Successful(PromiseBase.Unit);
    }

    /// <summary>Stores the token for this device, in place of the entry with the same refresh token.</summary>
    public void StoreDeviceRefreshToken(AccessToken token)
    {
        var tokens = RetrieveDeviceRefreshTokens().ToList();
        var entry = new TokenResponse { access_token = token.Token, refresh_token = token.RefreshToken };
        var known = tokens.FindIndex(t => t.refresh_token == token.RefreshToken);
        if (known < 0) tokens.Add(entry);
        else tokens[known] = entry;
        WriteDeviceTokens(tokens);
    }

    public void RemoveDeviceRefreshToken(TokenResponse token) =>
        WriteDeviceTokens(RetrieveDeviceRefreshTokens().Where(t => t.refresh_token != token.refresh_token));

    public TokenResponse[] RetrieveDeviceRefreshTokens() => [.. SecretPreferences.Get(DeviceTokensKey)
        .Split(DeviceTokenDelimiter, StringSplitOptions.RemoveEmptyEntries)
        .Select(entry => entry.Split(DeviceTokenSeparator))
        .Select(parts => new TokenResponse { access_token = parts[0], refresh_token = parts is [_, var refreshToken] ? refreshToken : "" })];

    public void ClearDeviceRefreshTokens() => SecretPreferences.Delete(DeviceTokensKey);

    private string TokenKey(string cid, string pid) => $"{prefix}{cid}.{pid}.access_token";
    private string RefreshTokenKey(string cid, string pid) => $"{prefix}{cid}.{pid}.refresh_token";
    private string ExpiresKey(string cid, string pid) => $"{prefix}{cid}.{pid}.expires";

    private void WriteDeviceTokens(IEnumerable<TokenResponse> tokens) =>
        SecretPreferences.Set(DeviceTokensKey, string.Join(DeviceTokenDelimiter, tokens.Select(t => t.access_token + DeviceTokenSeparator + t.refresh_token)));
}
