/*
 * Registers console commands for trying out video ads. ADS picks an action by its first argument,
 * and the separate commands reach the same methods directly, so both ways behave alike; only the
 * test films have no ADS argument. The actions work on the static state of VideoAds, so they
 * affect the running game.
 */
using Utility.Cheats;

namespace Corvane.Ads;

/// <summary>Shows and resets what the game offers for watching films.</summary>
public sealed class AdCheats : CheatRegistrar
{
    public override void RegisterCommands()
    {
        CommandDatabase.Register(["ADS"], "Commands to test ads", "ads [debug | info | reset | give]", Execute);
        CommandDatabase.Register(["ADSDEBUG"], "Provider specific debug info for ads", "adsdebug", _ => Debug());
        CommandDatabase.Register(["ADSGIVE", "ADSPLAY"], "Immediately play a video ad", "adsgive | adsplay", _ => Play());
        CommandDatabase.Register(["ADSINFO"], "Full Diagnostic of Video Ad State", "adsinfo", _ => ShowInfo());
        CommandDatabase.Register(["ADSRESET"], "Reset Video Ad State", "adsreset", _ => Reset());
        CommandDatabase.Register(["ADSTEST"], "Brings test films of five seconds, until the game ends", "adstest", _ => UseTestFilms());
    }

    /// <summary>
    /// Case is ignored and further arguments are not read; a missing or unknown word shows the help
    /// for ADS.
    /// </summary>
    private static string Execute(IReadOnlyList<string> arguments) => arguments.FirstOrDefault()?.ToLowerInvariant() switch
    {
        "debug" => Debug(),
        "info" => ShowInfo(),
        "reset" => Reset(),
        "play" or "give" => Play(),
        _ => Help(["ADS"]),
    };

    private static string UseTestFilms()
    {
        // Replaces the provider for all later users of VideoAds.AdProvider; no command here puts
        // the former one back.
        VideoAds.AdProvider = new TestAdProvider();
        return "There are test films now";
    }

    private static string Debug()
    {
        var provider = VideoAds.AdProvider;
        ConsoleLog.Print($"{provider.GetType().Name}: game {provider.ProviderGameId}, {(provider.IsInitialized ? "ready" : "not ready")}{(provider.IsInTestMode ? ", test films" : "")}");
        // Stored as a preference so that it is still set after the restart the answer asks for.
        Preferences.Set("AD_ADAPTERS_DEBUG", 1);
        return "Debugging ads. To see ad adapters debug info you must restart the game";
    }

    private static string ShowInfo()
    {
        // The command answers at once and the diagnostic is printed when it arrives.
        Print().Forget();
        return "request sent...";

        static async Task Print()
        {
            // Nobody awaits this task, so a failure is caught here and shown in the console.
            try { ConsoleLog.Print(await VideoAds.RunDiagnosticAsync()); }
            catch (Exception e) { ConsoleLog.Print(e.Message, ConsoleLineKind.Trouble); }
        }
    }

    private static string Reset()
    {
        // Clears the timers in the client and then asks the server to reset its side; the answer
        // only confirms the sending.
        VideoAds.ClearAllTimers();
        Ask(AdminMessages.ResetVideoAds());
        return "Video Ad Reset sent";
    }

    private static string Play()
    {
        // Goes straight to the provider instead of AdContext.TryWatchAsync, so that method's
        // readiness check and tracking calls do not run.
        VideoAds.AdProvider.ShowAd("").Forget();
        return "Playing Ad";
    }
}
