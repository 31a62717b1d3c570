/*
 * Lets a simulated captain play evening after evening from a kept, advanced state, and measures
 * how often something new reaches him. The server and the captain share one ManualTime, which
 * starts at the moment the kept captain returns. The first test notes the evening on which each
 * mission is first told, and the conflicts he can't win when he rises. The second sets a level by
 * hand and counts the levels gained.
 */
using LocalServer;

namespace Tests.Server;

/// <summary>The way of a captain who has come to all that opens, and goes on.</summary>
[TakesLong]
public sealed class LaterCaptainTests(ITestOutputHelper output)
{
    private static readonly World _world = new();

    /// <summary>Somebody who has come to level 30 finds something new every few evenings, and none of it out of reach.</summary>
    [Fact]
    public async Task NewStoriesGoOnForWeeksAfterLevelThirty()
    {
        const int Evenings = 60, LongestWait = 7;
        var kept = RisenCaptains.At(RisenCaptains.Highest);
        var time = new ManualTime(kept.Returns);
        await using var server = await TestServer.StartAsync(new() { Time = time, Random = new(1), Captain = kept });
        var (captain, told, hopeless) = (new NewCaptain(server, time) { ChoosesForBattles = true }, new List<(int Evening, int Level, string Mission)>(), new List<string>());
        // Has to be attached before the first evening, because the conflicts are judged at the
        // moment of each rise, with the crew he has then.
        captain.Rose += (_, level) => hopeless.AddRange(NewCaptainTests.ConflictsFrom(level).Where(quest => !captain.CanWin(quest)).Select(quest => $"{quest["name"]} at level {level}"));
        // Evenings are counted from the captain's very first one: if he returns 30 days after it,
        // the loop starts at 31.
        for (var evening = (kept.Returns - NewCaptain.FirstEvening).Days + 1; evening <= Evenings; evening++)
        {
            await captain.SpendEveningAsync(NewCaptain.BusyMinutes);
            // Except leaves the missions not noted yet, so each one keeps the evening on which it
            // first appeared.
            told.AddRange(captain.Told.Except(told.Select(one => one.Mission)).Select(mission => (evening, captain.Level, mission)).ToList());
        }
        output.WriteLine(string.Join("\n", told.Where(one => one.Evening > told[0].Evening)));
        Assert.Empty(hopeless);
        // What comes so many hours later may still go on.
        var later = _world["openings"].Objects().Where(opening => opening.Int("level") > RisenCaptains.Highest && opening["hours"] is null).SelectMany(opening => opening["missions"].Texts()).ToList();
        Assert.Empty(later.Except(told.Select(one => one.Mission)));
        var news = told.Select(one => one.Evening).Distinct().ToList();
        // The end of the run counts as news too, so a long silence at the close is also found.
        // News on 31, 36 and 58 gives waits of 5, 22 and 3, and the 22 fails.
        Assert.True(news.Zip([.. news.Skip(1), Evenings + 1], (before, next) => next - before).Max() <= LongestWait, $"He saw something new on the evenings {string.Join(", ", news)}");
    }

    /// <summary>Somebody who plays for an hour each evening, when new stories have become rare.</summary>
    [Theory]
    [InlineData(40)]
    [InlineData(94)]
    public async Task WhoeverHasComeFarStillRisesEachThirdEvening(int level)
    {
        const int Evenings = 12, Minutes = 60;
        var kept = RisenCaptains.At(RisenCaptains.Farthest);
        var time = new ManualTime(kept.Returns);
        await using var server = await TestServer.StartAsync(new() { Time = time, Random = new(1), Captain = kept });
        server.Game.Edit(player =>
        {
            // Level and experience are set together, so that the record agrees with itself before
            // he plays on.
            var record = CaptainRecord.Untold(player);
            (record.Level, record.Xp) = (level, Levels.ExperienceFor(level));
        });
        var (captain, levels) = (new NewCaptain(server, time), new List<int>());
        while (levels.Count < Evenings)
        {
            await captain.SpendEveningAsync(Minutes);
            levels.Add(captain.Level);
        }
        // Twelve evenings demand four levels: from 40 to at least 44, from 94 to at least 98.
        Assert.True(captain.Level >= level + Evenings / 3, $"The levels after each evening: {string.Join(", ", levels)}");
    }
}
