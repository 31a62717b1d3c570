using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>The way of a new captain through all that opens to him, and what becomes of his money.</summary>
[TakesLong(Turn.First)]
public sealed class NewCaptainTests
{
    private static readonly World _world = new();
    private static readonly TimeSpan _longestPause = TimeSpan.FromMinutes(5);

    // What he comes to on his way, beside the quests, shuttles and the star map of the first evening.
    private static readonly string[] _features =
    [
        "gf_scanning", "gf_crew_crafting", "gf_cadet_challenge", "gf_seasons", "gf_fleets", "gf_factionshops", "gf_gauntlet", "gf_voyages", "gf_events", "gf_objective_events", "gf_pvp_ship_battle",
        "gf_elitemastery", "gf_marketplace", "gf_seasonal_event_shop", "gf_fleet_boss_battles", "gf_captains_bridge", "gf_epicmastery", "gf_continuum",
    ];

    /// <summary>Somebody who plays for more than an hour each evening, beyond the level at which everything is open.</summary>
    [Fact]
    public async Task ThereIsAlwaysSomethingWorthDoingOnTheWayToLevelThirty()
    {
        // Other tests go on with him.
        using var turn = RisenCaptains.TakeTurn();
        var (captain, levels) = await PlayAsync(NewCaptain.BusyMinutes, captain => captain.Level < RisenCaptains.Highest, mostDays: 60, turn is null ? null : RisenCaptains.Keep);
        Assert.True(levels[0] is >= 5 and <= 7 && levels.FindIndex(level => level >= 10) is >= 2 and <= 7 && levels.FindIndex(level => level >= 25) >= 18, $"The levels after each evening: {string.Join(", ", levels)}");
        Assert.All(_features, feature => Assert.True(captain.WaitFor(feature) <= TimeSpan.FromDays(7), $"{feature} brings him nothing for {captain.WaitFor(feature)?.TotalDays ?? 99:0} days. {captain.Diary}"));
        CheckMoney(captain);
    }

    /// <summary>Somebody who looks in for a while each day.</summary>
    [Fact]
    public async Task TwoMonthsOfShortEveningsAreWorthwhileAndBringALegend()
    {
        var mostEnergy = 0;
        var (captain, levels) = await PlayAsync(NewCaptain.CasualMinutes, _ => true, mostDays: 60, slept: (captain, evening) => mostEnergy = Math.Max(mostEnergy, evening > 10 ? captain.EnergyLeft : 0));
        Assert.True(levels[29] >= 10, $"The levels after each evening: {string.Join(", ", levels)}");
        // What he finds no time for himself he leaves to the crew.
        Assert.True(mostEnergy <= 200, $"Energy piles up: {mostEnergy}. {captain.Diary}");
        Assert.True(captain.Legend is not null, $"No legend has come in two months. {captain.Purse}");
        CheckMoney(captain);
    }

    /// <summary>Somebody who would rather see something new, and stops for the day when there is nothing.</summary>
    [Fact]
    public async Task NoLevelAsksForTheSameAgainAndAgain()
    {
        var time = new ManualTime(NewCaptain.FirstEvening);
        await using var server = await TestServer.StartAsync(new() { Time = time, Random = new(1) });
        var (captain, levels) = (new NewCaptain(server, time) { MostRepetitions = 5 }, new List<int>());
        for (var evenings = 0; captain.Level < RisenCaptains.Highest && evenings < 90; evenings++)
        {
            await captain.SpendEveningAsync(NewCaptain.BusyMinutes);
            levels.Add(captain.Level);
        }
        Assert.True(captain.Level >= RisenCaptains.Highest && levels.Count <= 40 && levels.GroupBy(level => level).All(level => level.Count() <= 3), $"The levels after each evening: {string.Join(", ", levels)}");
    }

    private static async Task<(NewCaptain Captain, List<int> Levels)> PlayAsync(int minutes, Func<NewCaptain, bool> goesOn, int mostDays, Action<PlayerState, int, DateTimeOffset>? rose = null, Action<NewCaptain, int>? slept = null)
    {
        var time = new ManualTime(NewCaptain.FirstEvening);
        await using var server = await TestServer.StartAsync(new() { Time = time, Random = new(1) });
        var (captain, levels) = (new NewCaptain(server, time), new List<int>());
        var hopeless = new List<string>();
        captain.Rose += (player, level) =>
        {
            rose?.Invoke(player, level, time.GetUtcNow());
            hopeless.AddRange(ConflictsFrom(level).Where(quest => !captain.CanWin(quest)).Select(quest => $"{quest["name"]} at level {level}"));
        };
        while (goesOn(captain) && levels.Count < mostDays)
        {
            var begin = time.GetUtcNow();
            await captain.SpendEveningAsync(minutes);
            levels.Add(captain.Level);
            slept?.Invoke(captain, levels.Count);
            Assert.True(captain.LongestPause <= _longestPause, $"Nothing is worth doing on evening {levels.Count}. {captain.Diary}");
            Assert.All(captain.Wishes, wish => Assert.True(begin <= wish.Value, $"{wish.Key} can't be paid for until {wish.Value:d}. {captain.Diary}"));
        }
        Assert.Empty(server.Log);
        Assert.Empty(hopeless);
        return (captain, levels);
    }

    /// <summary>Those that come with a level. The cadets have one for each day of the week, and not everybody may come to it.</summary>
    internal static IEnumerable<JsonObject> ConflictsFrom(int level) => _world["openings"].Objects().Where(opening => opening.Int("level") == level)
        .SelectMany(opening => opening["missions"].Texts()).Select(symbol => _world.Find("missions", symbol)!)
        .Concat(level == Openings.LevelOf(_world, "gf_cadet_challenge") ? _world["cadets"].Objects().Select(day => _world["missions"].WithId(day.Int("id"))!) : [])
        .SelectMany(mission => mission["quests"].Objects())
        .Select(entry => _world["quests"].WithId(entry.Int("id"))!).Where(quest => quest["challenges"] is not null);

    /// <summary>No money piles up without use, and none is too short to ever buy anything. What he has had for a few days only is too early to judge.</summary>
    private static void CheckMoney(NewCaptain captain) => Assert.All(captain.Purse.Accounts.Where(account => account.Value.Age > TimeSpan.FromDays(14)), account => Assert.True(
        account.Value.Spent >= 0.6 * account.Value.Earned && account.Value.LongestRest <= TimeSpan.FromDays(18), $"{account.Key}: {account.Value}. All in all:\n{captain.Purse}\n{captain.Diary}"));
}
