using System.Globalization;

namespace LocalServer;

/// <summary>Developers of the game can see the stores as they will be, and buy there. For everybody else it is now.</summary>
internal static class StoreTime
{
    /// <summary>In which requests to the backend platform say it. Those to the game server have a parameter "time".</summary>
    public const string Header = "X-KS-TIME";

    public static DateTimeOffset Of(Call call)
    {
        var wanted = call.Has("time") ? call.Text("time") : call.Has(Header) ? call.Text(Header) : null;
        if (wanted is null || !Rights.IsDeveloper(call.Player)) return call.Now;
        return DateTimeOffset.TryParse(wanted, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time) ? time : throw new GameError(400, "This is no time");
    }
}
