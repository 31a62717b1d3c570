/*
 * Checks the two layers of settings: Config, where a player's stored value goes before a default,
 * and ConfigDatabase, which adds overrides that are not stored. Both are static, so each test
 * starts by loading the default file and ends by resetting the defaults. Messages that the code
 * logs are read from Logged.
 */
using Core.Config;

namespace Tests;

public class ConfigTests : EngineTest
{
    // Every key that the client reads without asking first.
    private const string Required = """
        server platform client_id cid pid veylan_host env game_name asset_server_url asset_version_url asset_variant_override volume
        LogPlay LogPlayFile appsflyer_dev_key swrve_api_key swrve_app_id brakmarz_base_url brakmarz_game_slug brakmarz_link_url brakmarz_play_url
        """;

    public ConfigTests()
    {
        Config.Init();
        ConfigDatabase.Init();
    }

    public override void Dispose()
    {
        // Defaults outlive the test instance, so one set by a test would otherwise reach the tests
        // after it.
        Config.ResetDefaults();
        base.Dispose();
    }

    [Theory]
    [InlineData("config-defaults")]
    [InlineData("config-defaults-production")]
    public void ShippedDefaultsAreComplete(string file)
    {
        var table = new ConfigTable();
        Assert.True(table.Load(Resources.Text(file)!));
        // The key is also the message, so a failure names what is missing.
        Assert.All(Required.Split((char[])[' ', '\n'], StringSplitOptions.RemoveEmptyEntries), key => Assert.True(table.Has(key), key));
        Assert.All(["server", "platform", "asset_server_url", "asset_version_url"], key => Assert.EndsWith("/", table.Get(key)));
    }

    [Fact]
    public void APlayersValueGoesBeforeTheDefaultUntilItIsReset()
    {
        // Defaults are found despite spaces and letter case. HasString is false all the same,
        // because it asks for a player's value and none is set yet.
        Assert.False(Config.GetBool(" LOGPLAY "));
        Assert.False(Config.HasString(" LogPlay "));
        Config.SetBool("LogPlay", true);
        Assert.True(Config.GetBool("LogPlay"));
        // Names of preferences heed letter case.
        Assert.False(Config.GetBool("logplay"));
        Config.Reset("LogPlay");
        Assert.False(Config.GetBool("LogPlay"));

        Config.SetFloat("volume", 0.25f);
        Assert.Equal(0.25f, Config.GetFloat("volume"));
        Config.SetString("volume", " loud ");
        // The text is stored without its outer spaces. As a whole number it reads as 0, but as a
        // float it throws, so the two getters differ on bad input.
        Assert.Equal(("loud", 0), (Config.GetString("volume"), Config.GetInt("volume")));
        Assert.Throws<FormatException>(() => Config.GetFloat("volume"));
    }

    [Fact]
    public void AnUnknownKeyIsAnError()
    {
        Assert.Throws<KeyNotFoundException>(() => Config.GetString("nothing"));
        Assert.Throws<KeyNotFoundException>(() => Config.SetString("nothing", "x"));
        Assert.Throws<KeyNotFoundException>(() => ConfigDatabase.SetString("nothing", "x", persist: false));
        // The failed calls above must not leave a stored value behind.
        Assert.False(Preferences.Has("nothing"));
        Assert.All(Logged, entry => Assert.Equal("Could not find 'nothing' in Config", entry.Message));
        // With a fallback given, an unknown key returns that fallback instead of throwing.
        Assert.True(ConfigDatabase.GetBool("nothing", true));
    }

    [Fact]
    public void TheDatabaseHasOverridesForThisRunOnly()
    {
        // The override 7 is seen only through the database, while Config still gives the default
        // 1. Storing 8 then changes both, and the earlier override no longer hides it. Reset leads
        // back to 1.
        ConfigDatabase.SetString("cid", "7", persist: false);
        Assert.Equal((7, "1"), (ConfigDatabase.GetInt("cid"), Config.GetString("cid")));
        ConfigDatabase.SetString("cid", "8", persist: true);
        Assert.Equal(("8", "8"), (ConfigDatabase.GetString("cid"), Config.GetString("cid")));
        ConfigDatabase.Reset("cid");
        Assert.Equal("1", ConfigDatabase.GetString("cid"));
    }

    [Fact]
    public void TheProgramCanSayWhereTheServerIsBeforeTheFileIsRead()
    {
        // The constructor has already loaded a server address, which this replaces. The Init that
        // follows must not overwrite it, though a player's value set later still wins.
        Config.SetDefault("server", "http://127.0.0.1:4711/");
        Config.Init("config-defaults-production");
        Assert.Equal("http://127.0.0.1:4711/", Config.GetString("server"));
        Assert.Equal("http://127.0.0.1:4711/", ConfigDatabase.GetString("server"));
        Config.SetString("server", "http://elsewhere/");
        Assert.Equal("http://elsewhere/", Config.GetString("server"));
    }

    [Theory]
    [InlineData("config-defaults-../config-defaults")]
    [InlineData("config-defaults-nowhere")]
    public void OnlyShippedFilesAreRead(string file)
    {
        Assert.False(ConfigDatabase.HasConfigFile(file));
        Config.Init(file);
        ConfigDatabase.Init(file);
        // The messages come in the order of the two Init calls, one from each.
        Assert.Equal([$"unable to find config defaults: {file}", "Cannot find config file in Resource directory"], Logged.Select(l => l.Message));
        // The name of the file that was not found must not be stored as the one in use.
        Assert.Equal("config-defaults", Preferences.GetText(ConfigDatabase.ConfigFileKey));
    }
}
