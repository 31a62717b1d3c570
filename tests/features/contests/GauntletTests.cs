/*
 * Tests the gauntlet in two ways. Some cases read short JSON records and check what the client
 * derives from them alone: countdowns, prize pictures, streak rewards and contest skills. The
 * others sign in as a captain far into the game and work on the active record, which the client
 * replaces when its time has run out and whose ranking it fetches on demand. Those cases compare
 * the object before and after, since a new object in Character.Get shows that a fetch took place.
 */
namespace Tests.Features.Contests;

/// <summary>The gauntlet, a contest of skills.</summary>
public class GauntletTests : GameTest
{
    [Fact]
    public void ATimeThatIsLeftOutIsTheOneBefore()
    {
        // Only the time to the end is given. The time to join falls back to it and reads 3600,
        // while the two refresh countdowns count as complete.
        var gauntlet = Read<Gauntlet>("{'seconds_to_end': 3600, 'state': 'ENDED'}");
        Assert.Equal((true, true, false), (gauntlet.secondsToOppRefresh.IsComplete, gauntlet.secondsToCrewRefresh.IsComplete, gauntlet.secondsToEnd.IsComplete));
        Assert.Equal((3600, 1), ((int)Math.Round(gauntlet.secondsToJoin.SecondsFromNow), gauntlet.GetHudPipCount()));
    }

    [Theory]
    [InlineData(0, "/items/equipment/box02_icon")]
    [InlineData(1, "/items/equipment/loot_chest_01")]
    [InlineData(2, "/gauntlet/gauntlet_box_02")]
    [InlineData(5, "/gauntlet/gauntlet_box_05")]
    [InlineData(6, "/items/equipment/box02_icon")]
    public void APrizeLooksLikeItsRarity(int rarity, string picture) => Assert.Equal(picture, Gauntlet.LootBox(rarity).file);

    /// <summary>
    /// With 4 wins two rewards wait at a streak of 5, and the one of rarity 4, listed first, is
    /// told. After 5 wins only the reward with an interval of 2 comes again, at 7: two more wins
    /// are needed from 5, one from 6.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 3)]
    [InlineData(4, 1, 4)]
    [InlineData(5, 2, 5)]
    [InlineData(6, 1, 5)]
    public void WinsInARowLeadToTheNextPrize(int wins, int more, int rarity)
    {
        var data = Read<ContestData>("""
            {'contest_rewards': [{'streak_required': 5, 'loot_box_rarity': 4}, {'streak_required': 5, 'loot_box_rarity': 5, 'win_interval': 2},
            {'streak_required': 3, 'loot_box_rarity': 3}]}
            """);
        Assert.Equal((more, rarity), data.NextStreakReward(wins));
        // Without any rewards the answer is one more win and rarity 1, whatever the streak.
        Assert.Equal((1, 1), new ContestData().NextStreakReward(wins));
    }

    /// <summary>
    /// Filling in adds the missing primary or secondary skill with 0, primary first. Medicine is
    /// neither of the two, so it is left out even though the crew member has it.
    /// </summary>
    [Theory]
    [InlineData("science_skill", true, "command_skill 0, science_skill 7")]
    [InlineData("science_skill", false, "science_skill 7")]
    [InlineData("command_skill", true, "command_skill 7, science_skill 0")]
    [InlineData("medicine_skill", true, "command_skill 0, science_skill 0")]
    public void SkillsThatAreMissingCanBeFilledIn(string skill, bool fill, string expected)
    {
        var data = Read<ContestData>("{'primary_skill': 'command_skill', 'secondary_skill': 'science_skill', 'traits': ['cook', 'spy', 'pilot']}");
        var skills = data.GetContestSkillsForCrew(Read<ContestCrew>($"{{'skills': [{{'skill': '{skill}', 'max': 7}}]}}"), fill);
        Assert.Equal(expected, string.Join(", ", skills.Select(s => $"{s.skill} {s.max}")));
        // Hidden traits count as well: pilot and cook match, while noble is not among the traits
        // of the contest.
        Assert.Equal(45, data.GetCritChance(new OwnedCrew { traits = ["pilot", "noble"], traits_hidden = ["cook"] }));
    }

    [Fact]
    public void ARecordIsFetchedOnceAndOnlyWhenItIsOutOfDate()
    {
        SignInAsVeteran();
        var before = Character.Get.ActiveGauntlet!;
        Assert.Equal((2, "marguerite_sollen"), (before.GetHudPipCount(), before.jackPotCrewSymbol));
        var calls = 0;
        // The record is still current, so the callback comes at once and the same object stays.
        Gauntlet.UpdateGauntlet(() => calls++, lockUI: false);
        Assert.Equal((1, before), (calls, Character.Get.ActiveGauntlet));

        Time.Leap(TimeSpan.FromDays(3));
        before.timerReset(() => calls++, lockUI: false);
        // Asked again before the first answer is in. Both callbacks have to run, or the wait below
        // would not end.
        before.timerReset(() => calls++, lockUI: false);
        RunUntil(() => calls == 2);
        var next = Character.Get.ActiveGauntlet!;
        Assert.Equal((GauntletState.ENDED_WITH_REWARDS, false, "marguerite_sollen"), (next.state, Gauntlet.dirty, next.GetCachedJackpotArchetype()?.Symbol));
    }

    [Fact]
    public void TheRankingKnowsThePlayer()
    {
        SignInAsVeteran();
        var gauntlet = Character.Get.ActiveGauntlet!;
        Assert.True(Run(gauntlet.GetLeaderBoard(top: false)));
        var ranking = gauntlet.leaderboard!.leaderboard;
        // The entry with the captain's name must carry the same rank as the gauntlet record, so
        // both answers of the server agree.
        Assert.Equal((21, gauntlet.rank, 1650), (ranking.Length, ranking.Single(entry => entry.DisplayName == "Marrow").rank, gauntlet.score));
        Assert.Equal(ranking.Select(entry => entry.score).OrderDescending(), ranking.Select(entry => entry.score));
    }
}
