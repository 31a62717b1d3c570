/*
 * Tests how access tokens are saved, loaded and forgotten. Save writes a token for one realm and
 * Load reads it back through the same storage, while DeviceTokens shows the separate list of
 * refresh tokens that the device remembers.
 */
using Core.Platform.SDK;

namespace Tests.Platform;

public sealed class PlatformTokenTests : EngineTest
{
    /// <summary>
    /// In milliseconds, the unit of a token's lifetime.
    /// </summary>
    private const int Hour = 3600_000;

    private readonly AccessTokenStorage _storage = new("");

    private AccessToken Save(string token, string refreshToken, long lifetime = 48 * Hour)
    {
        var saved = new AccessToken(_storage, "1", "reach", token, refreshToken, lifetime);
        saved.Save();
        return saved;
    }

    private AccessToken? Load() => _storage.LoadTokenForRealm("1", "reach").GetResult();

    private string DeviceTokens() => string.Join(' ', _storage.RetrieveDeviceRefreshTokens().Select(t => $"{t.access_token}/{t.refresh_token}"));

    [Theory]
    [InlineData(23, true)]
    [InlineData(25, false)]
    public void AStoredTokenRunsOutADayEarly(int hours, bool isExpired)
    {
        Save("a", "r", hours * Hour);
        Assert.Equal(("a", "r", isExpired), (Load()!.Token, Load()!.RefreshToken, Load()!.IsExpired));
    }

    [Fact]
    public void SecretsLeaveTheOpenFile()
    {
        // Tokens found in the preferences are still accepted. An unreadable expiry does not make
        // the token expired; it is logged once, without the token in the text.
        Preferences.Set("1.reach.access_token", "old");
        Preferences.Set("1.reach.refresh_token", "older");
        Preferences.Set("1.reach.expires", "no date");
        var token = Load()!;
        Assert.Equal(("old", "older", false), (token.Token, token.RefreshToken, token.IsExpired));
        var complaint = Assert.Single(Logged).Message;
        Assert.StartsWith("ACCESS TOKEN ERROR: ", complaint);
        Assert.DoesNotContain("old", complaint);

        token.Save();
        Preferences.Save();
        var open = File.ReadAllText(Path.Combine(Files.DataFolder, "preferences.json"));
        Assert.DoesNotContain("old", open);
        Assert.Contains("1.reach.expires", open);
        Assert.Equal("old", Load()!.Token);
    }

    [Fact]
    public void HalfATokenIsNone()
    {
        Save("a", "r");
        // Writing null removes the refresh token, and the access token alone is not returned.
        Secrets.Store.Write("1.reach.refresh_token", null);
        Assert.Null(Load());
    }

    [Fact]
    public void TheDeviceRemembersEachAccountOnce()
    {
        Save("a", "r1");
        Save("b", "r2");
        // The refresh token identifies the account, so c replaces a. Delete clears the realm's
        // token but leaves the device list alone.
        Save("c", "r1").Delete();
        Assert.Null(Load());
        Assert.Equal("c/r1 b/r2", DeviceTokens());

        _storage.RemoveDeviceRefreshToken(new() { refresh_token = "r1" });
        Assert.Equal("b/r2", DeviceTokens());
        // Commas part the entries and a bar parts the two tokens. Empty entries are skipped, and a
        // missing refresh token reads as empty.
        Secrets.Store.Write(_storage.DeviceTokensKey, "x,,y|z");
        Assert.Equal("x/ y/z", DeviceTokens());
    }
}
