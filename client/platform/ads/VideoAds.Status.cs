/*
 * Builds a text report by letting the channels append to one StringBuilder in turn, then adding
 * the provider's state. It reads pauses and rolls without changing them.
 */
using System.Text;

/// <remarks>What developers want to know.</remarks>
public sealed partial class VideoAds
{
    public static async Task<string> RunDiagnosticAsync()
    {
        var text = new StringBuilder();
        foreach (var channel in sAllChannels) await channel.GetStatusAsync(text);
        return text.Append($"Provider: {AdProvider.ProviderGameId}\nInitialized: {AdProvider.IsInitialized}\nTestMode: {AdProvider.IsInTestMode}\n").ToString();
    }

    public async Task GetStatusAsync(StringBuilder text)
    {
        // Whole minutes: with DisabledUntil at 1010 and now at 1000 the pause is 10; zero or less
        // means it is over.
        var (now, pause) = (NowInMinutes, DisabledUntil - NowInMinutes);
        text.Append($"{Key} is {(pause < 1 ? "enabled" : "disabled")}\n");
        if (pause > 0) text.Append($"\t{Key} will reset in {pause} minutes (of {Limit?.period_minutes ?? 0})\n");
        // Reads the fields and not WasRolled, which would make a new roll once the old one has
        // expired.
        text.Append(now < _rollExpirationMinutes
            ? $"\t{Key} has rolled {_rollSucceeded} for next {_rollExpirationMinutes - now} minutes\n"
            : FormattableString.Invariant($"\t{Key} has not been rolled yet (chance {Limit?.chance ?? 0})\n"));
        if (IsMaster) return;
        var ad = await AdProvider.AdIsReady(Key) ? "has an ad" : await AdProvider.AdIsReady(_fallback_key) ? "has a fallback ad" : "does not have an ad";
        text.Append($"\t{Key} {ad} prepared\n");
    }
}
