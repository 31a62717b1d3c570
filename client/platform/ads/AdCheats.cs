using Utility.Cheats;

namespace Corvane.Ads;

/// <summary>Shows and resets what the game offers for watching films.</summary>
public sealed class AdCheats : CheatRegistrar
{
    public override void RegisterCommands()
    {
        CommandDatabase.Register(["ADS"], "Films for rewards: have test films, see what is offered where, end all pauses, or play one", "ADS <test|debug|info|reset|play>", Execute);
        CommandDatabase.Register(["ADSDEBUG"], "Provider specific debug info for ads", "adsdebug", _ => Debug());
        CommandDatabase.Register(["ADSINFO"], "Shows where films are offered", "ADSINFO", _ => ShowInfo());
        CommandDatabase.Register(["ADSRESET"], "Ends the pauses after films", "ADSRESET", _ => Reset());
        CommandDatabase.Register(["ADSPLAY", "ADSGIVE"], "Plays a film", "ADSPLAY", _ => Play());
    }

    private string Execute(IReadOnlyList<string> arguments) => arguments.FirstOrDefault()?.ToLowerInvariant() switch
    {
        "test" => UseTestFilms(),
        "debug" => Debug(),
        "info" => ShowInfo(),
        "reset" => Reset(),
        "play" or "give" => Play(),
        _ => Help(["ADS"]),
    };

    private static string UseTestFilms()
    {
        VideoAds.AdProvider = new TestAdProvider();
        return "There are films of five seconds until the game ends";
    }

    private static string Debug()
    {
        var provider = VideoAds.AdProvider;
        ConsoleLog.Print($"{provider.GetType().Name}: game {provider.ProviderGameId}, {(provider.IsInitialized ? "ready" : "not ready")}{(provider.IsInTestMode ? ", test films" : "")}");
        Preferences.Set("AD_ADAPTERS_DEBUG", 1);
        return "Debugging ads. To see ad adapters debug info you must restart the game";
    }

    private static string ShowInfo()
    {
        Print().Forget();
        return "request sent...";

        static async Task Print() => ConsoleLog.Print(await VideoAds.RunDiagnosticAsync());
    }

    private string Reset()
    {
        VideoAds.ClearAllTimers();
        StandardGet("reset_video_ads").Send();
        return "Video Ad Reset sent";
    }

    private static string Play()
    {
        VideoAds.AdProvider.ShowAd("").Forget();
        return "Playing Ad";
    }
}
