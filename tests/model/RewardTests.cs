/*
 * Checks how granted rewards are unpacked from loot boxes, merged, ranked and read. Rewards are
 * built from JSON fragments, so the mapping from wire names to fields is tested along with the
 * logic. FlattenAndSort returns the rewards to show and hands their totals out in a separate
 * dictionary keyed by reward.
 */
namespace Tests.Model;

/// <summary>How the rewards that the server grants become what screens show.</summary>
public class RewardTests : GameTest
{
    private static Reward Of(string fields) => Read<Reward>($"{{{fields}}}");

    [Fact]
    public void BoxesAreOpenedAndEqualRewardsCountedTogether()
    {
        var jackpot = Of("'type': 'item', 'id': 4, 'quantity': 3");
        jackpot.jackpot = true;
        // The copy has the same content, yet jackpots aren't merged: both stay in the list with 3
        // each.
        var other = jackpot.ShallowCopy();
        var crew = Of("'type': 'crew', 'id': 9, 'symbol': 'wren', 'rarity': 5, 'quantity': 1");
        // Boxes nest, and an empty one adds nothing. The outer quantity of 7 doesn't multiply what
        // is inside.
        var box = Of("""
            'type': 'loot', 'quantity': 7, 'potential_rewards': [
              {'type': 'loot', 'potential_rewards': [{'type': 'crew', 'id': 9, 'symbol': 'wren', 'rarity': 5, 'quantity': 2}, {'type': 'loot'}]},
              {'type': 'currency', 'symbol': 'honor', 'quantity': 25, 'rarity': 0}]
            """);

        var shown = Reward.FlattenAndSort([box, crew, jackpot, other], out var quantities);
        // The crew member totals 2 from the box and 1 granted directly, which makes 3.
        Assert.Equal([3, 3, 3, 25], shown.Select(reward => quantities[reward]));
        Assert.Equal(new[] { jackpot, other }.ToHashSet(), shown.Take(2).ToHashSet());
        // The box comes first in the input, so its crew reward stands for both. The sum is only in
        // quantities; neither reward's own quantity changes.
        Assert.Equal(("wren", 2, 1), (shown[2].symbol, shown[2].quantity, crew.quantity));
        Assert.Same(shown[3], Reward.FindCoolest([shown[3]]));

        // A null list gives an empty result and an empty dictionary, not null.
        Assert.Empty(Reward.FlattenAndSort(null, out quantities));
        Assert.Empty(quantities);
        Assert.Null(Reward.FindCoolest([]));
    }

    /// <summary>
    /// The factor depends on type and rarity, and for items on the item type too. Exact numbers are
    /// expected, so a changed weight fails here even where the order stays the same.
    /// </summary>
    [Theory]
    [InlineData("'type': 'crew', 'rarity': 5", 64)]
    [InlineData("'type': 'currency', 'symbol': 'premium_purchasable', 'rarity': 0", 49)]
    [InlineData("'type': 'dummy_event', 'rarity': 1", 18)]
    [InlineData("'type': 'item', 'item_type': 'Equipment', 'rarity': 2", 207)]
    [InlineData("'type': 'item', 'item_type': 'Gizmo'", 1010)]
    [InlineData("'type': 'entitlement', 'rarity': 0", 1009)]
    public void TheBestRewardsComeFirst(string fields, int factor) => Assert.Equal(factor, Of(fields).CoolFactor);

    [Fact]
    public void ARewardTellsWhatItHolds()
    {
        LoadConfig();
        var reward = Of("'symbol': 'honor', 'quantity': 30, 'name': 'Medal', 'skills': {'science_skill': {'core': 3}, 'command_skill': {'core': 8}}");
        Assert.Equal((30, 0, "Medal"), (reward.GetCurrencyValue(Currency.Honor), reward.GetCurrencyValue(Currency.PremiumEarnable), reward.fullName));
        // Science is sent first, but command with its higher core of 8 leads.
        Assert.Equal([new(Skill.command_skill, 8), new(Skill.science_skill, 3)], reward.skillEntries!);
        Assert.Equal(Reward.Type.Event, Of("'type': 'dummy_event'").type);

        // Zentrits and a text alone still count as empty.
        Assert.True(Read<Rewards>("{'zentrits': [{'crew_id': 4, 'zentrits': 6}], 'text': 'Well done'}").Empty);
        // Level rewards suffice for HasRewards when the plain rewards are empty. The sent level
        // doesn't set masteryUnlocked, which stays Invalid.
        var reply = Read<Rewards.EphemeralQuestResponse>("{'rewards': {}, 'level_rewards': {'character_xp': 5}, 'progress': {'level': 'Elite', 'after': {'goals': 3}}}");
        Assert.Equal((true, Quest.MasteryLevel.Invalid, 3), (reply.HasRewards, reply.masteryProgress.masteryUnlocked, reply.masteryProgress.progress!.after.goal));
    }
}
