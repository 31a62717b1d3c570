using System.Globalization;

namespace Core.Platform.SDK;

/// <summary>The token with which the player signs in to the backend platform.</summary>
public sealed class AccessToken
{
    private const string ExpiryFormat = "yyyy-MM-ddTHH:mm:ssZ";
    private const string BrokenToken = "ffffffff-ffff-ffff-ffff-ffffffffffff";

    private readonly AccessTokenStorage _storage;

    public AccessToken(AccessTokenStorage storage, string cid, string pid, string token, string refreshToken, long lifetimeInMilliseconds)
    {
        (_storage, Cid, Pid, Token, RefreshToken) = (storage, cid, pid, token, refreshToken);
        ExpiresAt = Clock.UtcNow.AddMilliseconds(lifetimeInMilliseconds);
    }

    /// <summary>Restores a stored token. With an expiry that can't be read it is good for another three days.</summary>
    public AccessToken(AccessTokenStorage storage, string cid, string pid, string token, string refreshToken, string expiresAtISO)
    {
        (_storage, Cid, Pid, Token, RefreshToken) = (storage, cid, pid, token, refreshToken);
        try { ExpiresAt = DateTimeOffset.Parse(expiresAtISO, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).UtcDateTime; }
        catch (FormatException e)
        {
            Log.Error($"ACCESS TOKEN ERROR: {e.Message}, cid: {cid}, pid: {pid}, expiresAtISO {expiresAtISO}");
            ExpiresAt = Clock.UtcNow.AddDays(3);
        }
    }

    public string Token { get; set; }
    public string RefreshToken { get; }
    public DateTime ExpiresAt { get; set; }
    public string Cid { get; }
    public string Pid { get; }

    /// <summary>True already a day early, so that no session outlives its token.</summary>
    public bool IsExpired => Clock.UtcNow.AddDays(1) > ExpiresAt;

    internal string ExpiresAtISO => ExpiresAt.ToString(ExpiryFormat, CultureInfo.InvariantCulture);

    public Promise<Unit> Save() => _storage.SaveTokenForRealm(Cid, Pid, this);
    public Promise<Unit> Delete() => _storage.DeleteTokenForRealm(Cid, Pid);

    /// <summary>Makes the token expire, so that the next start renews it.</summary>
    public void ExpireAccessToken()
    {
        ExpiresAt = Clock.UtcNow.AddDays(-2);
        Save();
    }

    /// <summary>Spoils the token, so that the next request fails and renews it.</summary>
    public void CorruptAccessToken()
    {
        Token = BrokenToken;
        Save();
    }
}
