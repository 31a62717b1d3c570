using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Brings players' worlds to the present moment: every few seconds for those who listen, and once for all the time gone by when
/// somebody signs in. A happening that fails keeps no other from running, and has the whole time before it at the next beat.
/// </summary>
internal sealed class Beat(Game game, Action<string> log)
{
    private const string Latest = "happened";

    // Each failure is told once, not at every beat.
    private readonly Dictionary<string, string> _failures = [];

    /// <summary>Moves the world of everybody who listens.</summary>
    public void Run()
    {
        var listening = game.Players.All.Where(player => game.Pushes.SessionsOn(RealtimeChannels.PlayerInRealm(player)).Count > 0).ToList();
        if (listening.Count(Run) > 0 || game.NotKept == SaveFile.Disk)
            game.Save();
    }

    /// <summary>Moves the world of one player, and says whether that has changed anything.</summary>
    public bool Run(PlayerState player)
    {
        if (player.Hidden.Child(Latest) is { Count: > 0 } latest)
            ClockChange.Follow(player, DateTimeOffset.FromUnixTimeMilliseconds(latest.Max(happening => latest.Long(happening.Key))), game.Time.GetUtcNow());
        return game.Routes.Result.Happenings.Count(happening => Run(happening, player)) > 0;
    }

    private bool Run(Happening happening, PlayerState player)
    {
        var (latest, now) = (player.Hidden.Child(Latest), game.Time.GetUtcNow());
        var since = latest[happening.Name] is { } before ? DateTimeOffset.FromUnixTimeMilliseconds((long)before)
            : player.Created ?? now;
        // The clock may have been set back.
        if (since > now)
            since = now;
        else if (now - since < happening.Pace)
            return false;

        // What is left of a pace counts the next time.
        var call = new Call(game, player, happening.Pace > TimeSpan.Zero ? since + Math.Floor((now - since) / happening.Pace) * happening.Pace : now);
        try
        {
            happening.Run(call, since);
            if (call.HasChanges)
                News.Add(game, player, call.ToReply());
        }
        catch (Exception e)
        {
            call.Undo();
            if (_failures.GetValueOrDefault(happening.Name) != e.Message)
                log($"No {happening.Name}: {e}");
            _failures[happening.Name] = e.Message;
            return false;
        }
        call.SendNews();
        _failures.Remove(happening.Name);
        latest[happening.Name] = call.Now.ToUnixTimeMilliseconds();
        return call.HasChanges;
    }
}
