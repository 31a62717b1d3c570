/*
 * Tests how rewards are turned into tiles, sums and labels. Most tests create a display from its
 * template, hand it rewards and read back the texts or the badge that it shows. The signed-in
 * veteran matters where the result depends on the player, as with equipment the crew still needs
 * or a feature tied to a level.
 */
namespace Tests;

public sealed class RewardListTests : GameTest
{
    /// <summary>
    /// This record is shared by several tests, so a display must not write a sum into it: after two
    /// tiles were merged into 200, SumsCountEachKindByItself still expects 100 from it.
    /// </summary>
    private static readonly Reward _credits = new() { type = Reward.Type.currency, symbol = "nonpremium", name = "Credits", quantity = 100 };

    public RewardListTests()
    {
        LoadConfig();
        SignInAsVeteran();
    }

    [Theory]
    [InlineData(false, "Credits 200, Coil 5")]
    [InlineData(true, "Credits 200, Coil")]
    public void EqualRewardsShareATile(bool isPreview, string tiles)
    {
        var row = Templates.Create<RewardScrollView>("RewardRow", UIMgr.Root);
        Reward[] rewards =
        [
            _credits, _credits.ShallowCopy(),
            new() { type = Reward.Type.dispute, name = "Influence", quantity = 3 },
            new() { type = Reward.Type.item, name = "Coil", id = 3, quantity = 5 },
        ];
        // Filling the row once beforehand shows that the next call replaces the tiles instead of
        // adding to them.
        row.Set([_credits], doAni: false, preview: false);
        row.Set(rewards, doAni: false, isPreview);
        // Both sides are sorted, so the order of the tiles is not tested.
        Assert.Equal(tiles.Split(", ").Order(), row.Object.GetAllInChildren<ItemDisplay>().Select(Say).Order());
        row.Set(rewards, doAni: true, preview: false);
        Frames(120);
        Assert.Equal(["Coil 5", "Credits 200"], row.Object.GetAllInChildren<ItemDisplay>().Select(Say).Order());
        // No rewards at all, given as null, must empty the row.
        row.Set(null, false, false);
        Assert.Empty(row.Object.GetAllInChildren<ItemDisplay>());
    }

    /// <summary>A result often comes up where somebody still presses, and would explain a coil to him.</summary>
    [Fact]
    public void ATileTakesNoPressThatWasMeantForWhatWasThereBefore()
    {
        var row = Templates.Create<RewardScrollView>("RewardRow", UIMgr.Root);
        Novelty.Time = 0.3;
        row.Set([new() { type = Reward.Type.item, name = "Coil", id = 3, quantity = 5 }], doAni: false, preview: false);
        // After 45 frames the tile must still refuse presses, and after 90 it must take them.
        Frames(45);
        Assert.Empty(App.Pressable.All());
        Frames(45);
        Assert.NotEmpty(App.Pressable.All());
    }

    [Fact]
    public void WhatSomebodyWaitsForIsMarked()
    {
        // Picks a piece that a crew member could equip but does not have yet. First throws if the
        // player's data holds no such slot.
        var wanted = Character.Get.crew.SelectMany(crew => crew.equipmentSlots ?? []).First(slot =>
            CrewNotificationManager.instance.ItemUsefulness(slot.archetypeId, ifAcquired: false) == CrewNotificationManager.ItemUse.Equip);
        var row = Templates.Create<RewardScrollView>("RewardRow", UIMgr.Root);
        Reward equipment = new() { type = Reward.Type.item, itemType = ItemType.Equipment, id = wanted.archetypeId };
        row.Set([equipment], doAni: false, preview: false);
        Assert.True(IsMarked());
        // Another one would be of no use, and one that has been taken is not waited for.
        row.Set([equipment], doAni: false, preview: true);
        Assert.False(IsMarked());
        equipment.claimed = true;
        row.Set([equipment], doAni: false, preview: false);
        Assert.False(IsMarked());

        // Looks the tile up afresh on each call, so a tile from an earlier Set is never asked.
        bool IsMarked() => row.Object.GetInChildren<ItemDisplay>()!.Object.Find("itemBadgeObject")!.IsActive;
    }

    [Fact]
    public void SumsCountEachKindByItself()
    {
        var tally = Templates.Create<RewardsTally>("RewardSums", UIMgr.Root);
        tally.SetRewards(new()
        {
            loot = [_credits, new() { type = Reward.Type.currency, symbol = "honor", quantity = 9 }, new() { type = Reward.Type.item, quantity = 3 }, new() { type = Reward.Type.item, quantity = 5 }],
            crew_xp = [new() { xp = 40 }, new() { xp = 60 }],
        }, showXP: true);
        // These are 100 credits, 3 + 5 = 8 items and 40 + 60 = 100 experience. The 9 honor appear
        // in none of the sums.
        Assert.Equal(["100", "8", "100"], tally.Object.GetAllInChildren<Text>().Select(text => text.Value));
        tally.SetRewards(new(), showXP: false);
        // Without experience its text is gone, while the two other sums show 0 rather than
        // nothing.
        Assert.Equal(["0", "0"], tally.Object.GetAllInChildren<Text>().Select(text => text.Value));
    }

    [Fact]
    public void AFeatureOpensWithTheCaptainsLevel()
    {
        var item = Templates.Create<LevelRewardItem>("LevelReward", UIMgr.Root);
        item.Set(new() { name = "Energy", characterUnlockLevel = 40 });
        string Title() => item.Object.GetAllInChildren<Text>()[0].Value;
        Assert.Equal("40 : Energy", Title());
        // Only the player's level changes here; Set is not called again, so the item has to follow
        // the change by itself. Reaching exactly 40 is enough to drop the prefix.
        Apply($"'character': {{'id': {Character.Get.id}, 'level': 40}}");
        Assert.Equal("Energy", Title());
    }

    /// <summary>
    /// Sorting by the name of the text object makes the result independent of the order within the
    /// template.
    /// </summary>
    private static string Say(ItemDisplay tile) => string.Join(' ', tile.Object.GetAllInChildren<Text>().OrderBy(text => text.Name).Select(text => text.Value));
}
