/*
 * Measures the crew that the conflict selection panel leads to against odds worked out by the
 * server's own code. Both tests load the config, sign in and load the panels, in that order.
 * Propose then fills the panel on the client, and Judge hands the server's odds to a callback.
 * Teams pass between the two sides as ids, which Find turns into the server's records.
 */
using Conflict;
using LocalServer;
using LocalServer.Areas;
using Tests.Features.Crews;
using Tests.Server;

namespace Tests.Features.Missions;

/// <summary>What comes of it when somebody takes the first of each list. The server's own dice tell how good a team is.</summary>
[TakesLong]
public sealed class ConflictProposalTests : GameTest
{
    private const int LastLevelOfBeginners = 6, ManyTries = 600;
    /// <summary>
    /// ClearlyWorse is a difference in chance, not a ratio: beside a proposal at 0.50, another team
    /// counts as better only above 0.65.
    /// </summary>
    private const double FairMajority = 2 / 3.0, ClearlyWorse = 0.15;

    /// <summary>No three of all who are free would do clearly better, unless somebody is sent to fail.</summary>
    [Theory]
    [InlineData(6)]
    [InlineData(14)]
    [InlineData(24)]
    public void NoTeamIsBetterThanTheProposedOne(int level)
    {
        LoadConfig();
        SignInAsRisen(level);
        LoadPanels();
        var boards = from mission in Character.Get.accepted_missions
                     from quest in mission.quests ?? []
                     where quest is { questType: Quest.QuestType.ConflictQuest, locked: false }
                     from mastery in Enumerable.Range(0, quest.masteryLevels?.Count ?? 0)
                     where !quest.masteryLevels![mastery].locked
                     select (quest.id, (Quest.MasteryLevel)mastery);
        var (played, worse) = (0, new List<string>());
        foreach (var (id, mastery) in boards.ToList())
        {
            var (quest, team) = Propose(id, mastery);
            played++;
            Judge(quest, mastery, (call, odds) =>
            {
                var (chance, free) = (odds.InEarnest(Find(call, team)), Find(call, Character.Get.crew.Where(quest.CanSend).Select(static member => member.id)));
                // No chance exceeds 1, so a proposal at 0.90 cannot be beaten by 0.15 and the long
                // search is skipped.
                if (chance + ClearlyWorse >= 1) return;
                // With c < b < a each set of three comes up once, in one order: four free members
                // give 4 teams, not 24. With fewer than three free there is no team, and better
                // stays null.
                var better = (from a in Enumerable.Range(0, free.Count)
                              from b in Enumerable.Range(0, a)
                              from c in Enumerable.Range(0, b)
                              select (CrewRecord[])[free[a], free[b], free[c]]).FirstOrDefault(other => odds.InEarnest(other) > chance + ClearlyWorse);
                if (better is not null) worse.Add($"{quest.name}, {mastery}: {chance:0.00} with {NamesOf(Find(call, team))}, {odds.InEarnest(better):0.00} with {NamesOf(better)}");
            });
        }
        // A captain without open conflicts would otherwise pass, since the list of worse teams
        // would be empty too.
        Assert.True(played > 3);
        Assert.Empty(worse);
    }

    /// <summary>Somebody who has just left the guide, and only does what the game shows him, may lose now and then.</summary>
    [Fact]
    public void ABeginnerWinsTwoOfThree()
    {
        var offered = new Dictionary<int, KeptCaptain>();
        // A pool thread has no synchronization context, so blocking on the result cannot deadlock
        // with the awaits inside.
        Task.Run(async () =>
        {
            var time = new ManualTime(NewCaptain.FirstEvening);
            await using var server = await TestServer.StartAsync(new() { Time = time, Random = new(1) });
            var captain = new NewCaptain(server, time);
            await captain.FollowGuideAsync();
            while (captain.Level <= LastLevelOfBeginners)
            {
                // TryAdd keeps the captain as he was when a quest was first offered; later offers
                // of the same quest leave that entry alone.
                foreach (var quest in captain.Offered) server.Game.Edit(player => offered.TryAdd(quest, new(player, time.GetUtcNow())));
                await captain.PlayNextAsync();
            }
        }).GetAwaiter().GetResult();
        LoadConfig();
        var chances = new Dictionary<string, double>();
        foreach (var (id, captain) in offered)
        {
            SignInAs(captain);
            LoadPanels();
            var (quest, team) = Propose(id, Quest.MasteryLevel.Standard);
            Judge(quest, Quest.MasteryLevel.Standard, (call, odds) => chances.Add($"{quest.name} at level {captain.State.Level} with {NamesOf(Find(call, team))}", odds.InEarnest(Find(call, team))));
        }
        Assert.True(chances.Count > 10);
        Assert.All(chances, chance => Assert.True(chance.Value >= FairMajority, $"{chance.Key}: {chance.Value:0.00}"));
    }

    private static (ConflictQuest Quest, List<int> Team) Propose(int id, Quest.MasteryLevel level)
    {
        var quest = ConflictQuest.From(Reply(MissionMessages.ConflictInfo(id, false, level)));
        ConflictCrewSelectPanel.Open(quest, NullQuestContext.Instance, level, []);
        var panel = Shown<ConflictCrewSelectPanel>();
        return (quest, BestFirstTests.Fill(panel, panel.Object.GetAllInChildren<ConflictCrewSlot>(includeInactive: false)));
    }

    /// <summary>
    /// The odds are for use inside the callback only, because Undo follows it within the same edit.
    /// A new game seeded with 1 for each call keeps the dice for one quest from depending on those
    /// judged before it.
    /// </summary>
    private void Judge(ConflictQuest quest, Quest.MasteryLevel level, Action<Call, ConflictOdds> judge) => Server.Edit(player =>
    {
        using var game = new LocalServer.Game(new() { Time = Time, Random = new(1) }, default);
        var call = new Call(game, player, Time.GetUtcNow());
        judge(call, new(call, ConflictArea.Describe(call, quest.id, (int)level), quest.missionId, (int)level, ManyTries));
        call.Undo();
    });

    /// <summary>
    /// Keeps the order of the ids; First throws for an id that the server's crew lacks.
    /// </summary>
    private static List<CrewRecord> Find(Call call, IEnumerable<int> team) => [.. team.Select(id => call.Crew.First(member => member.Id == id))];

    private static string NamesOf(IEnumerable<CrewRecord> team) => string.Join(", ", team.Select(static member => member.Symbol));
}
