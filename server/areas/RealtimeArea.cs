using System.Globalization;

namespace LocalServer.Areas;

/// <summary>Pushed messages. A listener asks again at once with the time token of the last message it got.</summary>
static class RealtimeArea
{
    static readonly TimeSpan _longestWait = TimeSpan.FromSeconds(25);

    public static void Map(Routes routes)
    {
        routes.Get("realtime/time", call => call.Answer = call.Game.Pushes.Latest);
        routes.Get("realtime/listen", Listen, "channels", "after");
    }

    static void Listen(Call call)
    {
        var channels = call.Text("channels").Split(',');
        if (!long.TryParse(call.Text("after"), CultureInfo.InvariantCulture, out var after))
            throw new GameError(400, "after isn't a time token");
        call.AnswerLater = async cancel => await call.Game.Pushes.WaitAsync(channels, after, _longestWait, cancel);
    }
}
