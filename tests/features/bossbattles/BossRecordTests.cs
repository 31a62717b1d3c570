/*
 * Checks what the client works out from records about bosses: regained energy, claimable rewards,
 * chains, rankings and announcements. Most tests read a record from a short JSON text, or hand
 * plain values to a static helper, and look at the result without signing in. The ranking test
 * signs in and sends news through the leaderboards of the shared FleetBossBattlesRoot, so the
 * order of its steps matters. The announcement test depends on the game clock, which it moves
 * forward itself.
 */
using Game.FleetBossBattles;
using Game.FleetBossBattles.UI;
using Game.FleetBossBattles.UI.Announcements;
using Game.FleetBossBattles.UI.Sources;

namespace Tests.Features.BossBattles;

/// <summary>What the game makes of what it is told about bosses.</summary>
public sealed class BossRecordTests : GameTest
{
    /// <summary>
    /// The numbers travel as text in one list, so whoever receives the message has to parse them
    /// and cope with text that is no number.
    /// </summary>
    private static CorvaneEngine.NotificationMsg News(params string[] numbers) => new(new Dictionary<string, object?> { ["messageParams"] = numbers.ToList<object?>() });

    [Theory]
    [InlineData("'quantity': 2", 1, 3600, 5000, 3, 2200, 5800)]
    [InlineData("'quantity': 0", 2, 3600, 3600, 2, 0, 5400)]
    [InlineData("'quantity': 0", 2, 3600, 9000, 4, 1800, 0)]
    [InlineData("'quantity': 7", 1, 3600, 9000, 7, null, null)]
    // No steps, or no time between them: nothing comes back.
    [InlineData("'quantity': 2", 1, 0, 9000, 2, 0, 0)]
    [InlineData("'quantity': 2", 0, 3600, 9000, 2, 0, 0)]
    public void ValourComesBack(string quantity, int increment, int interval, int past, int balance, int? next, int? whole)
    {
        // A negative regenerated_at lies that many seconds back. In the first row 5000 seconds
        // hold one step of 3600, so 2 becomes 3, the next step is 2200 away, and the cap of 5 is
        // reached after 3 * 3600 - 5000 = 5800. In the third row 2.5 steps of 2 fill the cap in
        // exactly 9000 seconds, although the balance is still 4. A quantity above the cap is kept.
        var energy = Read<Energy>($"{{{quantity}, 'regeneration': {{'increment': {increment}, 'interval_seconds': {interval}, 'regeneration_cap': 5}}, 'regenerated_at': {-past}}}");
        Assert.Equal(balance, energy.Balance);
        if (next is not null) Assert.Equal(next.Value, energy.NextRegenerationSeconds, 1f);
        if (whole is not null) Assert.Equal(whole.Value, energy.RegenerationCompleteSeconds, 1f);
    }

    [Fact]
    public void TheLastStepThatWasReachedIsClaimed()
    {
        // The threshold of 500 stands before the one of 300. A damage of 600 reaches all three and
        // yields id 3, so the last reached entry in list order counts, not the highest threshold.
        const string tiers = "'damage_rewards': [{'threshold': 100, 'rewards': [{'id': 1}]}, {'threshold': 500, 'rewards': [{'id': 5}]}, {'threshold': 300, 'rewards': [{'id': 3}]}], 'destruction_rewards': [{'threshold': 25, 'rewards': []}]";
        FleetBossBattle Ended(string part) => Read<FleetBossBattle>($"{{{tiers}, 'fbb_reward_entitlement': {{{part}}}}}");
        Assert.Equal([3], Ended("'damage_done': 600").ClaimableDamageReward!.Select(reward => reward.id));
        // A damage of 50 reaches no step, yet the drop key reward alone makes something claimable.
        Assert.Equal([9], Ended("'damage_done': 50, 'drop_key_reward': {'id': 9}").ClaimableDamageReward!.Select(reward => reward.id));
        Assert.Null(Ended("'damage_done': 600, 'claimed': true").ClaimableDamageReward);
        // Null means that there is nothing to claim. At exactly 25 the step counts as reached, and
        // its empty list is a result of its own.
        Assert.Null(Ended("'destruction_percent': 24").ClaimableDestructionReward);
        Assert.Empty(Ended("'destruction_percent': 25").ClaimableDestructionReward!);
    }

    [Fact]
    public void EachCaptainFillsOneLinkOfAChain()
    {
        // The second link is always taken, and the flag only says whether the signed-in captain
        // took it. That decides CanUnlock, while HaveEqualStates ignores it and does notice a
        // different restart number.
        FleetBossBattlesCombo Chain(string who, int restart = 1) =>
            Read<FleetBossBattlesCombo>($"{{'restart_number': {restart}, 'restart_limit': 1, 'nodes': [{{'open_traits': []}}, {{'open_traits': [], 'unlocked_character': {{'name': 'Somebody', 'is_current': {who}}}}}]}}");
        Assert.True(Chain("false").CanUnlock);
        Assert.False(Chain("true").CanUnlock);
        Assert.False(Chain("true").ReachedRestartLimit);
        // The limit is 1: one restart still lies within it, and the second goes beyond.
        Assert.True(Chain("true", restart: 2).ReachedRestartLimit);
        Assert.True(FleetBossBattlesCombo.HaveEqualStates(Chain("true"), Chain("false")));
        Assert.False(FleetBossBattlesCombo.HaveEqualStates(Chain("true"), Chain("true", restart: 0)));
    }

    [Theory]
    [InlineData("pilot", 0, "pilot ostran", true)]
    [InlineData("pilot", 0, "ostran", false)]
    [InlineData("pilot", 1, "pilot ostran", false)]
    [InlineData("pilot", 1, "pilot tinkerer", true)]
    // A trait counts once, however often the chain hides it.
    [InlineData("pilot", 2, "pilot tinkerer", false)]
    [InlineData("pilot", 2, "pilot tinkerer veteran", true)]
    public void WhoeverFitsMayTakeALink(string open, int hidden, string own, bool fits)
    {
        // A captain needs the open trait and as many different traits from the chain's list as the
        // link hides. With one hidden, "pilot ostran" fails although pilot is on the list, because
        // the open trait does not count again.
        var node = Read<FleetBossBattlesComboNode>($"{{'open_traits': ['{open}'], 'hidden_traits': [{string.Join(", ", Enumerable.Repeat("'?'", hidden))}]}}");
        Assert.Equal(fits, ComboNodeCrewListSource.Fits(node, ["tinkerer", "tinkerer", "veteran", "pilot"], own.Split(' ')));
    }

    [Fact]
    public void WhoWasAboardMakesRoomForTheChain()
    {
        int[] slots = [0, 12, 7];
        // The second array is changed in place. The 7 is already seated and the 0 is an empty
        // station, so only the 9 is carried over. Its own station is taken, and it moves to the
        // free first one.
        FleetBossBattlesComboChainPanel.CopyOldSetupValues([7, 0, 9], slots);
        Assert.Equal([9, 12, 7], slots);
    }

    [Fact]
    public void ARankingThatWasLookedAtFollowsTheNews()
    {
        LoadConfig();
        SignInAsVeteran();
        var (root, boards) = (FleetBossBattlesRoot.Get(), FleetBossBattlesRoot.Get().Leaderboards);
        var battle = root.GetBattle("brass_tide_2")!;
        // An attack names its battle by DescriptionId, whereas the lookup and the news of a combo
        // use Status.Id.
        void Attack(params string[] numbers) => boards.RegisterAttack(News(numbers));
        // Nobody has looked at it yet.
        Attack($"{battle.DescriptionId}", "55", "100");
        Assert.Null(boards.TryGetEntry(battle.Status.Id, 55));

        Game.FleetBossBattles.Leaderboard? board = null;
        boards.FetchAnd(battle, found => board = found);
        RunUntil(() => board is not null);
        var (first, count) = (board!.Entries[0], board.Entries.Count);
        var before = first.Damage;
        // Together these three raise the damage by 100 just once: "much" is no number, and the
        // message with a fourth value adds nothing. None of them marks the board as dirty.
        Attack($"{battle.DescriptionId}", $"{first.kelmid}", "100");
        Attack($"{battle.DescriptionId}", $"{first.kelmid}", "much");
        Attack($"{battle.DescriptionId}", $"{first.kelmid}", "100", "1");
        Assert.Equal((before + 100, false), (first.Damage, board.IsDirty));
        // Somebody who is not on the board yet is appended with an entry of their own, and the
        // board becomes dirty.
        Attack($"{battle.DescriptionId}", "55", "100");
        Assert.Equal((count + 1, true), (board.Entries.Count, board.IsDirty));
        boards.RegisterComboActivation(News($"{battle.Status.Id}", "55"));
        Assert.True(board.Entries[^1].ActivatedCombo);
    }

    [Fact]
    public void AStartIsAnnouncedOnceAnHour()
    {
        Assert.True(FleetBossBattlesAnnouncementPanel.CanShowAttackAnnouncement("brass_tide_2"));
        FleetBossBattlesAnnouncementPanel.RegisterAttackAnnouncement("brass_tide_2");
        // After exactly 3600 seconds the announcement is still held back. Only the second after
        // that lets it through again.
        Time.Leap(TimeSpan.FromSeconds(3600));
        Assert.False(FleetBossBattlesAnnouncementPanel.CanShowAttackAnnouncement("brass_tide_2"));
        Time.Leap(TimeSpan.FromSeconds(1));
        Assert.True(FleetBossBattlesAnnouncementPanel.CanShowAttackAnnouncement("brass_tide_2"));
    }

    /// <summary>
    /// A fraction is cut off and not rounded, so 12.9 becomes 12. Text that is no number, and null,
    /// make the conversion return false, which the test turns into null so that it cannot pass for
    /// a 0.
    /// </summary>
    [Theory]
    [InlineData(12L, 12)]
    [InlineData(12.9, 12)]
    [InlineData("12", 12)]
    [InlineData("soon", null)]
    [InlineData(null, null)]
    public void RememberedNumbersAreReadHoweverTheyWereWritten(object? value, int? number) =>
        Assert.Equal(number, FleetBossBattlesPlayerPrefs.TryConvertToLong(value, out var read) ? (int)read : null);
}
