/*
 * Runs the work that the server does for a player without a request, against a clock set by hand.
 * The constructor registers two happenings on a game: harvest pays by elapsed minutes, salute
 * counts calls. After moves the clock, runs one beat and returns both balances, so its results are
 * running totals and the order of calls within a test matters. Setting _fault makes harvest throw
 * until it is cleared.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>What goes on in a player's world without a request.</summary>
public sealed class BeatTests
{
    private static readonly DateTimeOffset _noon = new(2031, 3, 1, 12, 0, 0, TimeSpan.Zero);

    private readonly ManualTime _time = new(_noon);
    private readonly List<string> _log = [];
    private readonly LocalServer.Game _game;
    private readonly PlayerState _player;
    private Exception? _fault;

    public BeatTests()
    {
        _game = new(new() { Time = _time, Log = _log.Add }, default);
        _player = _game.Players.Create();
        _player.Account["money"] = 0;
        _player.Account["honor"] = 0;
        // One credit for each minute, and one honour for each call.
        _game.Routes.Result.Every(TimeSpan.FromMinutes(1), "harvest", (call, since) =>
        {
            call.Set(call.Account, "money", call.Account.Int("money") + (int)(call.Now - since).TotalMinutes);
            call.Remember("harvested", true);
            // Thrown after both changes, so a test can see that neither the money nor the
            // remembered value of a failed call stays.
            if (_fault is not null) throw _fault;
        });
        _game.Routes.Result.Every(TimeSpan.Zero, "salute", (call, _) => call.Set(call.Account, "honor", call.Account.Int("honor") + 1));
    }

    private (int Money, int Honour) After(TimeSpan time)
    {
        _time.Advance(time);
        _game.Beat.Run(_player);
        return (_player.Account.Int("money"), _player.Account.Int("honor"));
    }

    [Fact]
    public void EachHappeningGetsAllTheTimeThatHasGoneBy()
    {
        // The clock stands at 59, 109 and 120 seconds after the first three calls, which makes 0,
        // 1 and 2 whole minutes in all.
        Assert.Equal((0, 1), After(TimeSpan.FromSeconds(59)));
        Assert.Equal((1, 2), After(TimeSpan.FromSeconds(50)));
        // What was left over counts.
        Assert.Equal((2, 3), After(TimeSpan.FromSeconds(11)));
        Assert.Equal((2, 4), After(TimeSpan.Zero));
        Assert.Equal((2 + 3 * 1440, 5), After(TimeSpan.FromDays(3)));
    }

    [Fact]
    public void OneThatFailsStopsNoOtherAndLosesNothing()
    {
        _fault = new InvalidOperationException("Rain");
        Assert.Equal((0, 1), After(TimeSpan.FromMinutes(5)));
        Assert.Equal((0, 2), After(TimeSpan.FromMinutes(5)));
        Assert.False(_player.Hidden.ContainsKey("harvested"));
        // Two failures in a row leave a single entry in the log.
        Assert.Contains("Rain", Assert.Single(_log));
        _fault = null;
        // The two failed runs left their ten minutes unpaid, so 5 + 5 + 2 gives 12.
        Assert.Equal((12, 3), After(TimeSpan.FromMinutes(2)));
    }

    [Fact]
    public void AClockThatIsSetBackStopsNothing()
    {
        After(TimeSpan.FromMinutes(1));
        _player.Character["seconds_from_replay_energy_basis"] = Moment.CountUp(_time.GetUtcNow());
        // Going back 400 days pays nothing and takes nothing, and the two minutes that follow are
        // counted from the new, earlier time.
        Assert.Equal((1, 2), After(TimeSpan.FromDays(-400)));
        Assert.Equal((3, 3), After(TimeSpan.FromMinutes(2)));
        // Energy and the things of a new day don't wait for the old date either.
        Assert.Equal(120 / _player.Character.Int("replay_energy_rate"), Energy.Balance(_player.Character, _time.GetUtcNow()));
        Assert.InRange(Moment.Read(_player.Character["next_daily_activity_reset"]!) - _time.GetUtcNow(), TimeSpan.Zero, TimeSpan.FromDays(1));
        // A day less costs nothing that has grown.
        After(TimeSpan.FromHours(3));
        var energy = Energy.Balance(_player.Character, _time.GetUtcNow());
        After(TimeSpan.FromDays(-1));
        Assert.Equal((true, energy), (energy > 20, Energy.Balance(_player.Character, _time.GetUtcNow())));
    }
}
