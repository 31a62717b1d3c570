using System.Globalization;
using System.Text.RegularExpressions;
using LocalServer;

namespace Tests.Server;

/// <summary>Evenings on a machine whose clock is years off.</summary>
public sealed partial class ClockTests
{
    private readonly ManualTime _time = new(new(2031, 3, 1, 12, 0, 0, TimeSpan.Zero));
    private readonly List<string> _log = [];
    private readonly LocalServer.Game _game;
    private readonly PlayerState _player;

    public ClockTests()
    {
        _game = new(new() { Time = _time, Log = _log.Add, NewPlayersAreVeterans = true }, default);
        _player = _game.Players.Create();
        PlayAfter(days: 0);
    }

    [GeneratedRegex("""(?<!\d)(?<ms>\d{13})(?!\d)|"(?<date>\d{4}-\d\d-\d\dT[\d:.]+Z)"|_at":(?<s>\d{10})(?!\d)""")]
    private static partial Regex AnyMoment { get; }

    private void PlayAfter(int days)
    {
        _time.Advance(TimeSpan.FromDays(days));
        for (var i = 0; i < 3; i++)
        {
            _game.Players.Renew(_player);
            _game.Beat.Run(_player);
            _time.Advance(TimeSpan.FromMinutes(2));
        }
    }

    private IEnumerable<double> DaysToMoments() => _player.Others.Append(_player.Account).Append(_player.Character).Append(_player.Hidden)
        .SelectMany(record => AnyMoment.Matches(record.ToJsonString()))
        .Select(match => match.Groups["date"].Success ? Moment.ReadDate(match.Groups["date"].Value)
            : match.Groups["s"].Success ? DateTimeOffset.FromUnixTimeSeconds(long.Parse(match.Groups["s"].Value, CultureInfo.InvariantCulture))
            : DateTimeOffset.FromUnixTimeMilliseconds(long.Parse(match.Groups["ms"].Value, CultureInfo.InvariantCulture)))
        .Select(moment => (moment - _time.GetUtcNow()).TotalDays);

    /// <summary>Otherwise there would be no event, no gift and no other season until then.</summary>
    [Theory]
    [InlineData(400, 0)]
    [InlineData(5000, 0)]
    [InlineData(5000, 10)]
    public void WhatAClockAheadHasBegunIsNotYearsAwayAfterwards(int days, int weeks)
    {
        PlayAfter(days);
        for (var i = 0; i < weeks; i++) PlayAfter(days: 7);
        // He has looked into the market, which goes on from then on.
        var (call, item) = (new Call(_game, _player, _time.GetUtcNow()), 0);
        item = Market.Of(call).Book.Sales.Keys.First();
        PlayAfter(-days);
        var book = Market.Of(new Call(_game, _player, _time.GetUtcNow())).Book;
        Assert.Contains(book.Orders, order => order.IsOpen(_time.GetUtcNow()) && order.Posted <= _time.GetUtcNow());
        Assert.True(book.Sales[item].Hours.TrueForAll(hour => hour.Since <= _time.GetUtcNow()));
        Assert.InRange(DaysToMoments().Max(), 1, 45);
        PlayAfter(days: 1);
        Assert.Contains(_player.Character["events"].Objects(), one => one["seconds_to_start"] is not { } start || Moment.Read(start) <= _time.GetUtcNow());
        Assert.Empty(_log);
    }

    /// <summary>What was paid for by the day still lasts, as the days on the wrong clock were none.</summary>
    [Fact]
    public void AnEveningOnAClockAheadEndsNothing()
    {
        var (season, dispute) = (_player.Character["seasons"]![1]!["end_at"]!, _player.Character["disputes"]![1]!["expires_in"]!);
        PlayAfter(days: 5000);
        PlayAfter(days: -5000);
        Assert.All([season, dispute], end => Assert.InRange((Moment.Read(end) - _time.GetUtcNow()).TotalDays, 1, 45));
        Assert.Empty(_log);
    }

    /// <summary>Whatever had begun is over, and what comes back has come.</summary>
    [Fact]
    public void AfterTwoWeeksThereIsSomethingToDoEverywhere()
    {
        PlayAfter(days: 14);
        var (character, now) = (_player.Character, _time.GetUtcNow());
        Assert.Contains(character["events"].Objects(), one => one["seconds_to_start"] is not { } start || Moment.Read(start) <= now);
        // The fleet waits with the next boss until the captain has seen what the last ones have brought.
        Assert.Contains(new FleetBosses(new Call(_game, _player, now)).All, battle => battle.HasResult || battle.HasBegun && battle.Ends > now);
        Assert.Contains(character["seasons"].Objects(), season => Moment.Read(season["end_at"]!) > now);
        Assert.Equal(character.Int("replay_energy_max"), Energy.Balance(character, now));
        Assert.Empty(_log);
    }

    /// <summary>As after a battery has run out: what was paid for by the day still lasts, and what was under way still is.</summary>
    [Fact]
    public void AClockBehindEndsNothingOnceItIsRight()
    {
        var season = _player.Character["seasons"]![0]!;
        var left = Moment.Read(season["end_at"]!) - _time.GetUtcNow();
        PlayAfter(days: -4000);
        Assert.InRange(Moment.Read(season["end_at"]!) - _time.GetUtcNow(), left - TimeSpan.FromHours(1), left);
        PlayAfter(days: 4001);
        Assert.InRange(Moment.Read(season["end_at"]!) - _time.GetUtcNow(), left - TimeSpan.FromHours(1), left);
        // From now on, time that goes by is just that.
        PlayAfter(days: 4000);
        Assert.True(Moment.Read(season["end_at"]!) < _time.GetUtcNow());
        Assert.Empty(_log);
    }
}
