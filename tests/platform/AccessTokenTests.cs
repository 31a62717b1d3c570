/*
 * Checks how the player's access token is kept, loaded and shared. One copy lies in the device's
 * secret store as plain JSON and one in the cloud preferences as Base64; loading picks one and
 * writes it to both. The token in memory is static, so it is reset before and after each test, and
 * a reset within a test stands for a restart. One test also passes tokens to and from the backend
 * platform's own storage.
 */
using System.Text;
using Core.Coroutines;
using Core.Platform.SDK;
using Core.Serialization.SmallerJSON;
using Core.Service;
using CorvaneEngine;
using Skyvault;
using AccessToken = CorvaneEngine.AccessToken;

namespace Tests.Platform;

public sealed class AccessTokenTests : EngineTest
{
    private const string Key = "access_token";

    private static string? DeviceCopy => Secrets.Store.Read(Key);

    private static string? CloudCopy => WebRequestUtil.FromBase64(CloudPrefs.Get(Key));

    public AccessTokenTests() => AccessToken.Reset();

    public override void Dispose()
    {
        AccessToken.Reset();
        base.Dispose();
    }

    private static string TextOf(string token) => Json.Serialize(JsonSerializable.Serialize(new AccessToken(token, "renew", 1000)));

    private static void KeepInCloud(string text) => CloudPrefs.Set(Key, Convert.ToBase64String(Encoding.UTF8.GetBytes(text)));

    [Fact]
    public void TheCloudCopyWinsAndBothCopiesBecomeOne()
    {
        // The two texts differ in their token, so the assertion can tell which copy was chosen and
        // that the other was overwritten.
        var (cloud, device) = (TextOf("cloud"), TextOf("device"));
        KeepInCloud(cloud);
        Secrets.Store.Write(Key, device);
        Assert.True(AccessToken.IsTokenLoaded());
        Assert.Equal(("cloud", cloud, cloud), (AccessToken.TokenInstance!.Token, DeviceCopy, CloudCopy));

        // What a reinstalled cloud save has lost comes from the device, even from where earlier versions kept it.
        Cloud.DeleteCloudPref(Key);
        Secrets.Store.Write(Key, null);
        // Now the token exists just in the plain preferences. Loading moves it to the secret store
        // and the cloud, removes it from there and logs one warning.
        Preferences.Set(Key, device);
        Assert.True(AccessToken.LoadInstance());
        Assert.Equal(("device", device, device, false), (AccessToken.TokenInstance!.Token, DeviceCopy, CloudCopy, Preferences.Has(Key)));
        Assert.Equal(LogLevel.Warning, Assert.Single(Logged).Level);
    }

    /// <summary>
    /// The cases are a wrong JSON type, a missing token and an empty one.
    /// </summary>
    [Theory]
    [InlineData("[1]")]
    [InlineData("{\"refreshToken\": \"hidden\"}")]
    [InlineData("{\"token\": \"\", \"refreshToken\": \"hidden\"}")]
    public void WhatIsNoTokenIsRefusedAndReported(string text)
    {
        AccessToken.SaveInstance(new("current", "", 1000));
        KeepInCloud(text);
        Assert.False(AccessToken.LoadInstance());
        // A refused text must not displace the token already in memory.
        Assert.Equal("current", AccessToken.TokenInstance!.Token);
        var reports = File.ReadAllText(Files.Data("reports.log"));
        Assert.Contains("AccessToken.LoadInstance: Unable to", reports);
        // The report names the failure but must not repeat the refresh token from the refused
        // text.
        Assert.DoesNotContain("hidden", reports);
    }

    [Fact]
    public void ABrokenCloudCopyIsPassedOver()
    {
        // The exclamation mark is not in the Base64 alphabet, so decoding fails. With no device
        // copy nothing is loaded; once there is one, it is used in spite of the broken cloud copy.
        CloudPrefs.Set(Key, "no Base64!");
        Assert.False(AccessToken.IsTokenLoaded());
        Secrets.Store.Write(Key, TextOf("device"));
        Assert.True(AccessToken.IsTokenLoaded());
        Assert.Equal("device", AccessToken.TokenInstance!.Token);
    }

    [Fact]
    public void EachServerHasItsOwnToken()
    {
        AccessToken.SaveInstance(new("test", "", 1000));
        AccessToken.Reset();
        // The target's name is appended to the key, giving "access_tokenproduction". The token
        // saved before under the plain key is therefore not found, and stays untouched when the
        // new one is saved.
        AccessToken.SetServerTarget("production");
        Assert.False(AccessToken.IsTokenLoaded());
        AccessToken.SaveInstance(new("live", "", 1000));
        Assert.Contains("live", Secrets.Store.Read("access_tokenproduction"));
        Assert.Contains("test", DeviceCopy);
    }

    [Fact]
    public void TheBackendPlatformSharesTheToken()
    {
        Config.Init();
        var storage = new AccessTokenStorage("");
        // Lifetimes are in milliseconds: 90,000,000 is 25 hours. As a token counts as expired a
        // day early, this one is still valid for about an hour.
        AccessToken.SaveInstance(new("first", "renew", 90_000_000));
        AccessToken.Reset();
        Assert.True(AccessToken.LoadInstanceAndSaveForPlatformService());
        var copy = LoadPlatformToken()!;
        Assert.Equal(("first", "renew", false), (copy.Token, copy.RefreshToken, copy.IsExpired));

        ServiceManager.Provide(new LazySceneComponentServiceResolver<CoroutineService>(), overrideExisting: true);
        using var platform = new Core.Platform.SDK.PlatformService();
        ServiceManager.ProvideWithDefaultContainer(platform);
        AccessToken.SaveInstanceFromPlatformService(PromiseBase.Unit);
        Assert.Equal("first", AccessToken.TokenInstance!.Token);
        // The platform's requester now holds a newer token, and saving from the platform must
        // bring it into the game's own copy.
        platform.Requester.Token = new(storage, "1", "halden_reach", "second", "renew", 5000);
        AccessToken.SaveInstanceFromPlatformService(PromiseBase.Unit);
        Assert.Equal("second", AccessToken.TokenInstance!.Token);
        // The remaining time counts down while the test runs, so up to a second may be missing.
        Assert.InRange(AccessToken.TokenInstance.TimeTillExpiration, 4000, 5000);

        // After this the next start makes a new guest.
        AccessToken.ClearTokens();
        Assert.Null(LoadPlatformToken());
        Assert.False(AccessToken.LoadInstance());
        // Clearing removes the token for the realm, yet the first token is still listed among the
        // device's refresh tokens.
        Assert.Equal("first", Assert.Single(storage.RetrieveDeviceRefreshTokens()).access_token);
        ServiceManager.OnTeardown();

        Core.Platform.SDK.AccessToken? LoadPlatformToken() => storage.LoadTokenForRealm("1", "halden_reach").GetAwaiter().GetResult();
    }

    /// <summary>
    /// The limit is 24 hours: a token with 23 hours left is already expired, one with 25 is not,
    /// and a negative lifetime is expired from the start.
    /// </summary>
    [Theory]
    [InlineData(-1, true)]
    [InlineData(23 * 3600_000, true)]
    [InlineData(25 * 3600_000, false)]
    public void ATokenExpiresADayEarly(long lifetime, bool isExpired)
    {
        var token = new AccessToken("a", "b", lifetime);
        Assert.Equal(isExpired, token.IsExpired);
        Assert.InRange(token.TimeTillExpiration, lifetime - 1000, lifetime);
    }
}
