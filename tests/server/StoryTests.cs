/*
 * Checks the world's story data without a running server: each test builds its own World and reads
 * the JSON in it. The first follows the written paths of a story and compares them with its
 * screens. The other two search a quest's challenges from starting_challenge_id down through
 * children, each with a recursive local function: one asks whether a way is left, the other how
 * likely the best way is.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>The ways through the stories that the world tells.</summary>
public sealed class StoryTests
{
    /// <summary>A way names a screen with the answers that it offers, and then the one that is given: "s0r0r1,r1,s2,r0".</summary>
    [Fact]
    public void EachWayThroughAStoryLeadsToAnEnd()
    {
        var faults = new List<string>();
        foreach (var story in new World()["quests"].Objects().Where(quest => quest["compiled_paths"] is not null))
        {
            var screens = story["screens"].Objects().ToList();
            // Gathers the screens of all paths of this story together, since a single path need
            // not pass each one.
            var told = new HashSet<int>();
            foreach (var path in story["compiled_paths"]!.AsArray().Select(path => (string)path!))
            {
                foreach (var step in path.Split(',').Chunk(2))
                {
                    // "s0r0r1" becomes 0, 0, 1: the screen first, then the answers offered. "s2"
                    // gives the screen alone.
                    var offered = step[0].TrimStart('s').Split('r').Select(int.Parse).ToList();
                    var answer = int.Parse(step[1].TrimStart('r'));
                    told.Add(offered[0]);
                    var answers = screens.ElementAtOrDefault(offered[0])?["responses"]!.AsArray().Count;
                    // After "s0r0r1" two answers are offered, so 0 or 1 may be given; after a bare
                    // "s2" only 0 passes. A screen number beyond the list leaves answers null,
                    // which is a fault too.
                    if (answers is null || offered.Skip(1).Any(number => number >= answers) || answer >= Math.Max(1, offered.Count - 1)) faults.Add($"{story["symbol"]}: {step[0]},{step[1]}");
                }
            }
            if (told.Count < screens.Count) faults.Add($"{story["symbol"]} has a screen that nobody comes to");
        }
        Assert.Empty(faults);
    }

    /// <summary>Whoever flies it is away for half an hour, and the next story begins at once.</summary>
    [Fact]
    public void TheFirstShuttleTakesNobodyWithoutWhomTheNextStoryCannotGoOn()
    {
        var world = new World();
        var taken = world["shuttles"].Objects().First()["shuttles"].Objects().SelectMany(shuttle => shuttle["slots"].Objects()).SelectMany(seat => seat["skills"].Texts()).SelectMany(skills => skills.Split(',')).ToHashSet();
        var story = world["missions"].WithId(world["disputes"].Objects().First().Int("first_mission"))!;
        var conflicts = story["quests"].Objects().Select(entry => world["quests"].WithId(entry.Int("id"))!).Where(quest => quest["challenges"] is not null).ToList();
        // Assert.All would pass on an empty list and prove nothing.
        Assert.NotEmpty(conflicts);
        Assert.All(conflicts, quest => Assert.True(LeadsOn(quest, quest.Int("starting_challenge_id")), $"{quest["name"]} needs {string.Join(" or ", taken)}"));

        // One way down to a challenge without children is enough, but no challenge on it may need
        // a taken skill.
        bool LeadsOn(JsonObject quest, int id) => quest["challenges"].WithId(id)! is var challenge && !taken.Contains(challenge.Text("skill"))
            && (challenge["children"].Ints().ToList() is { Count: 0 } || challenge["children"].Ints().Any(next => LeadsOn(quest, next)));
    }

    /// <summary>Nobody else can go there on the first day. Whoever has just tried is too tired for the next challenge.</summary>
    [Fact]
    public void WhoeverOpensTheContinuumCanWinThere()
    {
        var world = new World();
        var team = world["levelrewards"].Objects().Where(reward => new RewardRecord(reward).IsImmortal).Select(reward => world.Find("crew", reward.Text("symbol"))!).ToList();
        foreach (var quest in world["quests"].Objects().Where(quest => quest.Is("continuum")))
            Assert.True(Best(quest, quest.Int("starting_challenge_id"), null) > 0.5, $"{quest["name"]} can't be won");

        // Chances along a way multiply: 0.8 and then 0.75 give 0.6. Whoever took the challenge
        // before is left out of this one only.
        double Best(JsonObject quest, int id, JsonObject? tired)
        {
            var challenge = quest["challenges"].WithId(id)!;
            var next = challenge["children"].Ints().ToList();
            return team.Where(member => member != tired).Max(member => Chance(member, challenge) is > 0 and var chance
                ? chance * (next.Count == 0 ? 1 : next.Max(child => Best(quest, child, member))) : 0);
        }

        // Core 10 with a range of 5 to 15 against difficulty 20 gives (10 + 15 - 20) / 10 = 0.5. A
        // missing skill gives 0.
        static double Chance(JsonObject member, JsonObject challenge) => member["skills"]![challenge.Text("skill")] is not JsonObject skill ? 0
            : Math.Clamp((skill.Int("core") + skill.Int("range_max") - challenge.Int("difficulty")) / (double)(skill.Int("range_max") - skill.Int("range_min")), 0, 1);
    }
}
