/*
 * Tests the client's conflict model without playing a conflict: chances, locks, tiredness, the
 * outlook of a team, and the merging of new data into a run. Short JSON texts are read into single
 * objects, or applied to the player where the code looks things up in Character. The constructor
 * loads the config before each test, and some tests then set coefficients or trait names in
 * ConfigFromServer.Instance before they calculate.
 */
using Conflict;

namespace Tests.Features.Missions;

/// <summary>The grid of a conflict: what is open, and how good the chances are.</summary>
public class ConflictTests : GameTest
{
    private const string Skills = "'core': 100, 'range_min': 20, 'range_max': 80";

    public ConflictTests() => LoadConfig();

    /// <summary>
    /// By default this is somebody whose command skill gives 120 to 180, core 100 plus 20 to 80.
    /// Passing fields replaces those skills altogether.
    /// </summary>
    private static Crew Crew(string fields = $"'skills': {{'command_skill': {{{Skills}}}}}") => Read<Crew>($"{{'id': 7, {fields}}}");

    private static Challenge Challenge(string fields) =>
        Read<ConflictQuest>($"{{'id': 3, 'starting_challenge_id': 1, 'challenges': [{{'id': 1, 'skill': 'command_skill', {fields}}}]}}").StartingChallenge!;

    /// <summary>
    /// A run counts as another when its id differs, or when it had succeeded and starts again under
    /// the same id. Then the old challenges and results go. Otherwise the new challenge is added
    /// and the result of crew 7 stays, though the update's list is empty.
    /// </summary>
    [Theory]
    [InlineData(3, "Succeeded", true)]
    [InlineData(4, "Started", true)]
    [InlineData(3, "Started", false)]
    public void AnotherRunBeginsEmpty(int id, string statusBefore, bool isAnother)
    {
        var run = Read<ConflictProgress>($"{{'id': {id}, 'status': '{statusBefore}', 'challenges': [{{'id': 1}}], 'results': [{{'id': 1, 'crew': 7}}], 'difficulty_modifiers': {{'1': 5}}}}");
        var changes = new List<(int, int)>();
        run.OnModifierAdded.Add(changes.Add);
        Merge(run, "{'id': 3, 'status': 'Started', 'challenges': [{'id': 11}], 'results': [], 'difficulty_modifiers': {'11': 5}}");
        Assert.Equal(isAnother ? [11] : [1, 11], run.challenges.Select(challenge => challenge.id));
        Assert.Equal(isAnother ? -1 : 1, run.GetCurrentResultIndex());
        Assert.Equal([(11, 5)], changes);
    }

    /// <summary>
    /// The default crew gives one of 61 whole values, 120 to 180. Difficulty 150 is met by 31 of
    /// them, and a critical success, 20 higher, by the 11 from 170 on. At 120 each value succeeds
    /// and 41 are critical; at 200 none succeeds.
    /// </summary>
    [Theory]
    [InlineData(150, 31 / 61f, 11 / 61f, RelativeDifficulty.Moderate)]
    [InlineData(100, 1, 1, RelativeDifficulty.Easy)]
    [InlineData(120, 1, 41 / 61f, RelativeDifficulty.Easy)]
    [InlineData(200, 0, 0, RelativeDifficulty.Hard)]
    public void ChancesFollowFromTheRangeOfTheSkill(int difficulty, float success, float critical, RelativeDifficulty relative)
    {
        var challenge = Challenge($"'difficulty_by_mastery': [0, {difficulty}, 0], 'critical': {{'threshold': 20}}");
        Assert.Equal((success, critical), challenge.CalculateSuccessChance(Crew(), Quest.MasteryLevel.Elite));
        Assert.Equal(relative, challenge.CalculateRelativeDifficulty(Crew(), Quest.MasteryLevel.Elite));
    }

    /// <summary>It is no use that one has the trait and another the skill.</summary>
    [Fact]
    public void AChallengeIsForWhoeverHasWhatOneOfItsLocksAsks()
    {
        var challenge = Challenge("'locks': [{'trait': 'pilot'}, {'trait': 'medic', 'success_on_node_id': 9}]");
        Assert.Equal([true, true, false], new[] { "pilot", "medic", "cook" }.Select(trait => challenge.IsFor(Crew($"'traits': ['{trait}']"))));
        Assert.True(Challenge("'locks': [{'success_on_node_id': 9}]").IsFor(Crew()));
        Assert.True(Challenge("'locks': []").IsFor(Crew()));
    }

    [Fact]
    public void TiredAndUntrainedCrewBringLess()
    {
        (ConfigFromServer.Instance.conflict.tired_crew_coefficient, ConfigFromServer.Instance.conflict.untrained_skill_coefficient) = (0.75f, 0.5f);
        var challenge = Challenge("'trait_bonuses': [{'trait': 'calm', 'bonuses': [5]}, {'trait': 'secret', 'bonuses': [500]}]");
        var crew = Crew("""
            'traits': ['calm'], 'traits_hidden': ['secret'],
            'skills': {'science_skill': {'core': 90}, 'medicine_skill': {'core': 50, 'range_min': 10, 'range_max': 30}}
            """);
        crew.Tired = true;
        // Nobody here has the command skill, and the numbers follow from medicine, not from
        // science with its higher core: (60 × 0.5 + 5) × 0.75 = 26.25 and (80 × 0.5 + 5) × 0.75 =
        // 33.75. The bonus for calm is added before the tired factor; the 500 for the hidden trait
        // is left out.
        Assert.Equal((0, 26.25f, 33.75f), challenge.CalculationHelper(crew, Quest.MasteryLevel.Standard));

        var tired = Crew();
        tired.Tired = true;
        var fresh = Crew("'skills': {'command_skill': {'core': 80}}");
        // The tired one would bring 90 to 135 and still loses to a rested one with 80. Of two
        // equals the first in the list is taken, which Same checks by reference.
        Assert.Same(fresh, challenge.PickCrew([crew, tired, fresh, Crew("'skills': {'command_skill': {'core': 80}}")]));
    }

    /// <summary>
    /// Whoever is rested could win the last step by way of a step that nobody can do. No player thinks of that, and the advice to send
    /// somebody there would be absurd.
    /// </summary>
    [Theory]
    [InlineData(100, null, 0)]
    [InlineData(70, 4, 1)]
    public void WhatATeamCanDoCountsWhoIsTiredByThen(int lastDifficulty, int? betterStep, float lastChance)
    {
        (ConfigFromServer.Instance.conflict.tired_crew_coefficient, ConfigFromServer.Instance.conflict.untrained_skill_coefficient) = (0.2f, 0.2f);
        var quest = Read<ConflictQuest>($$"""
            {'id': 3, 'starting_challenge_id': 1, 'challenges': [
              {'id': 1, 'skill': 'diplomacy_skill', 'difficulty_by_mastery': [100], 'children': [2, 3, 4]},
              {'id': 2, 'skill': 'engineering_skill', 'difficulty_by_mastery': [100], 'children': [5]},
              {'id': 3, 'skill': 'security_skill', 'difficulty_by_mastery': [200], 'children': [6]},
              {'id': 4, 'skill': 'science_skill', 'difficulty_by_mastery': [100], 'children': [6]},
              {'id': 5, 'skill': 'command_skill', 'difficulty_by_mastery': [108]},
              {'id': 6, 'skill': 'medicine_skill', 'difficulty_by_mastery': [{{lastDifficulty}}]}]}
            """);
        List<Crew> team = [
            Read<Crew>("{'id': 1, 'skills': {'diplomacy_skill': {'core': 130}, 'command_skill': {'core': 90, 'range_max': 19}}}"),
            Read<Crew>("{'id': 2, 'skills': {'science_skill': {'core': 120}, 'medicine_skill': {'core': 150}}}"),
            Read<Crew>("{'id': 3, 'skills': {'engineering_skill': {'core': 119}, 'medicine_skill': {'core': 79}}}")];
        var outlook = new TeamOutlook(quest, Quest.MasteryLevel.Standard, team.Count, team);
        // At step 5 the first member has rested during step 2, and 2 of the 20 values from 90 to
        // 109 reach 108, hence 0.1. At step 6 the second is tired from step 4, 150 × 0.2 = 30, so
        // it falls to the third with 79: enough for 70, not for 100. Step 3 would leave the second
        // rested, but nobody reaches 200 there.
        Assert.Equal([1, 1, 0, 1, 0.1f, lastChance], outlook.ChancesOf(team));
        Assert.Equal(lastChance > 0 ? lastChance : 0.1f, outlook.With(team), 0.001f);
        // The run went 1, 2, 5 and failed at a chance of 0.1. With 70 the way over step 4 is
        // certain, so the second member should have gone there; with 100 no way beats 0.1 and no
        // mistake is named.
        var (who, where, _) = outlook.FindMistake(team, [new() { id = 1, crew = 1, success = true }, new() { id = 2, crew = 3, success = true }, new() { id = 5, crew = 1 }]);
        Assert.Equal((betterStep is null ? null : team[1], betterStep), (who, where?.id));
    }

    [Fact]
    public void AnExpeditionWearsTheCrewOutInsteadOfTiringThem()
    {
        ConfigFromServer.Instance.conflict.tired_crew_coefficient = 0.75f;
        Apply("""
            'player': {'id': 1, 'character': {'id': 5, 'accepted_missions': [{'id': 8, 'type': 'Expedition', 'event_id': 2, 'event_phase_max': 0}, {'id': 9}],
              'events': [{'id': 2, 'phases': [{'id': 1, 'seconds_to_end': 60}],
                'content': {'content_type': 'expedition', 'modifier_per_debuff': 0.4, 'crew_debuffs': [{'id': 7, 'debuffs': 1}, {'id': 6, 'debuffs': 3}]}}]}}
            """);
        float Modifier(int missionId, int crewId) => Read<ConflictQuest>($"{{'id': 3, 'mission_id': {missionId}}}").GetCrewSkillModifier(new OwnedCrew { id = crewId, Tired = true });
        // One debuff leaves 1 - 0.4 = 0.6, three would give -0.2 and are held at 0, and none
        // leaves 1. The 0.75 does not enter, though all three are tired.
        Assert.Equal([0.6f, 0, 1], new[] { 7, 6, 5 }.Select(crewId => Modifier(8, crewId)));
        // Mission 9 is no expedition, so the debuffs of crew 6 are ignored and tiredness counts.
        Assert.Equal(0.75f, Modifier(9, 6));
    }

    /// <summary>
    /// The stars are held against max_rarity, not rarity, so 1 of 5 passes. Both traits are needed,
    /// and hidden ones count here, unlike for a challenge's bonuses.
    /// </summary>
    [Theory]
    [InlineData(null, false)]
    [InlineData("'max_rarity': 5, 'rarity': 1, 'traits': ['calm'], 'traits_hidden': ['secret']", true)]
    [InlineData("'max_rarity': 3, 'traits': ['calm', 'secret']", false)]
    [InlineData("'max_rarity': 4, 'traits': ['calm']", false)]
    public void SomeConflictsWantCertainCrew(string? crew, bool isWanted)
    {
        var requirement = Read<CrewRequirement>("{'min_stars': 4, 'traits': ['calm', 'secret']}");
        Assert.Equal(isWanted, requirement.MeetsRequirements(crew is null ? null : Crew(crew)));
    }

    [Fact]
    public void AnyOfItsLocksOpensAChallenge()
    {
        ConfigFromServer.Instance._traitNames["calm"] = "Calm";
        Apply("""
            'player': {'id': 1, 'character': {'id': 5, 'active_conflict': {'id': 3, 'challenges': [
              {'id': 0, 'name': 'The door', 'children': [1]},
              {'id': 1, 'locks': [{'trait': 'calm'}, {'success_on_node_id': 0}]},
              {'id': 2, 'locks': [{'success_on_node_id': 0}, {'success_on_node_id': 1}]}]}}}
            """);
        var run = Character.Get.activeConflict!;
        var (either, both) = (run.challenges[1], run.challenges[2]);
        Assert.Null(either.GetLockDescription(Crew("'traits_hidden': ['calm']")));
        Assert.StartsWith("Calm ", either.GetLockDescription(null));
        Assert.Equal(("Calm", "The door"), (either.GetTraitLockDescription(Crew()), either.GetFailureLockDescription()));
        Assert.False(either.UnlockedWithSuccessAtNode(0));

        // This is merged into the run already held, so the challenges fetched above see the
        // results. Challenge 0 is won, challenge 1 was tried without success.
        Apply("'player': {'id': 1, 'character': {'id': 5, 'active_conflict': {'results': [{'id': 0, 'crew': 5, 'success': true}, {'id': 1, 'crew': 6}]}}}");
        Assert.Null(either.GetLockDescription(null));
        Assert.True(either.UnlockedWithSuccessAtNode(0));
        Assert.False(both.UnlockedWithSuccessAtNode(0));
        Assert.Same(run.challenges[0], Assert.Single(either.parentChallenges));

        // A quest that is previewed knows the results of its own run, and of no other.
        Assert.NotNull(new ConflictQuest { id = 3 }.FindResultById(0));
        Assert.Null(new ConflictQuest { id = 4 }.FindResultById(0));
    }

    [Fact]
    public void AFactionOpensALockForThoseItValues()
    {
        const string Faction = "{'id': 3, 'name': 'Elm', 'reputation': ";
        Apply($"'player': {{'id': 1, 'character': {{'id': 5, 'factions': [{Faction}20}}]}}}}");
        ConfigFromServer.Instance._traitNames["calm"] = "Calm";
        var challenge = Challenge("'locks': [{'trait': 'calm'}, {'faction': 3, 'reputation': 30}]");
        Assert.Equal($"Calm {LanguageManager.Get("OR")} {LanguageManager.Get("ConflictLockedFaction", "Elm")}", challenge.GetLockDescription(Crew()));
        Assert.Equal(("Elm", Character.Get.factions[0]), (challenge.GetFactionLockDescription(), challenge.GetFactionLock()));

        Apply($"'player': {{'id': 1, 'character': {{'id': 5, 'factions': [{Faction}30}}]}}}}");
        // A reputation of 30 meets the 30 asked for. The challenge is the one read earlier, so the
        // reputation is looked up at each call. GetFactionLock still returns the faction once the
        // lock is open; only the description turns null.
        Assert.Null(challenge.GetLockDescription(Crew()));
        Assert.Null(challenge.GetFactionLockDescription());
        Assert.NotNull(challenge.GetFactionLock());
        Assert.Null(Challenge("'locks': [{'faction': 99, 'reputation': 30}]").GetLockDescription(null));
    }

    [Fact]
    public void ARunTellsWhichChallengesHaveBecomeHarder()
    {
        var run = Read<ConflictProgress>("{'mastery_level': 'Epic', 'difficulty_modifiers': {'1': 2, '2': 5}, 'challenges': [{'id': 1, 'difficulty_by_mastery': [1, 2, 30]}]}");
        List<(int, int)> heard = [];
        run.OnModifierAdded.Add(heard.Add);
        // Epic takes the third difficulty, 30, and adds the modifier 2. Without results the index
        // is -1, not 0.
        Assert.Equal((32, -1, null), (run.GetTotalDifficulty(run.challenges[0]), run.GetCurrentResultIndex(), run.GetLastCompletedResult()));

        var next = new Dictionary<string, object?> { ["difficulty_modifiers"] = new Dictionary<string, object?> { ["1"] = 3L, ["4"] = 1L } };
        JsonSerializable.Deserialize(run, next, ListMode.kReplace);
        // The second pass brings the same values and must stay silent. What is heard is the new
        // modifier, 3, not the difference of 1, and the loss of the one for challenge 2 is not
        // reported.
        JsonSerializable.Deserialize(run, next, ListMode.kReplace);
        Assert.Equal([(1, 3), (4, 1)], heard);
    }

    /// <summary>
    /// Crew 0 marks a result still to be played. The current index is the first such place, or the
    /// count when all are filled. In 0, 5 the 5 behind the gap does not count as completed.
    /// </summary>
    [Theory]
    [InlineData(new[] { 5, 7, 0 }, 7, 2)]
    [InlineData(new[] { 0, 5 }, null, 0)]
    [InlineData(new[] { 5, 7 }, 7, 2)]
    public void ARunGoesOnWhereItStopped(int[] crew, int? last, int current)
    {
        var run = new ConflictProgress { results = [.. crew.Select(id => new ChallengeResult { crew = id })] };
        Assert.Equal((last, current), (run.GetLastCompletedResult()?.crew, run.GetCurrentResultIndex()));
    }
}
