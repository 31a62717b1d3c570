/*
 * Checks the order in which rewards are sorted, the way from a server reply to the reveals in the
 * popup, and the recolouring of scene objects. The reveal test follows one popup through several
 * replies, counting finished chains and gathering the texts that pass by.
 */
using Kelm.Scripts.Utility;

namespace Tests;

public sealed class RewardsUtilsTests : GameTest
{
    /// <summary>
    /// Money goes by its kind and not by its place in the list: tickets, premium, nonpremium, then
    /// a symbol nobody knows. Items follow with falling rarity, 5 before 2.
    /// </summary>
    [Fact]
    public void MoneyComesFirstAndThenTheRarest()
    {
        static Reward Money(string symbol) => new() { type = Reward.Type.currency, symbol = symbol };
        static Reward Item(int rarity) => new() { type = Reward.Type.item, symbol = $"item {rarity}", rarity = rarity };
        List<Reward> rewards = [Item(2), Money("Nonpremium"), Money("what"), Item(5), Money("premium_purchasable"), Money("event_tickets")];
        RewardsUtils.Sort(rewards);
        Assert.Equal(["event_tickets", "premium_purchasable", "Nonpremium", "what", "item 5", "item 2"], rewards.Select(reward => reward.symbol));
    }

    [Fact]
    public void RewardsOfAReplyAreRevealedOneAfterTheOther()
    {
        var popup = Open<SpecialRewardPopup>();
        // The popup is emptied before the counter is added, so its opening reveal isn't counted.
        popup.RequestSkip();
        RunUntil(() => !popup.isEntered);
        var ends = 0;
        popup.PopupAnimationsComplete.Add(() => ends++);
        // Every apostrophe becomes a quotation mark to make JSON, so the loot text can't contain
        // one of its own.
        static NetMsg.Response Reply(string loot) => new($"[{{'action': 'ephemeral', 'rewards': {{'loot': [{loot}]}}}}]".Replace('\'', '"'));
        const string coils = "{'type': 'item', 'id': 3004, 'symbol': 'copper_coil', 'name': 'Coil', 'rarity': 1, 'quantity': 2}";
        const string lamp = "{'type': 'item', 'id': 3007, 'symbol': 'lamp', 'name': 'Lamp', 'rarity': 3, 'quantity': 1}";

        // A claim may have brought nothing.
        RewardsUtils.DisplaySingleReward(Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(Reply("")));
        // The two lots of 2 coils are revealed as one, which is why "4" is looked for below.
        RewardsUtils.DisplayMultipleRewards(Reply($"{coils}, {lamp}, {coils}"));
        RewardsUtils.DisplayMultipleRewards(Reply(lamp));
        var seen = new HashSet<string>();
        // Each text is visible for a while only, so they are gathered at every look. Two ends are
        // awaited, one for each reply with loot; the empty claim adds none.
        RunUntil(() =>
        {
            seen.UnionWith(popup.Object.GetAllInChildren<Text>().Where(text => text.Value is "Coil" or "Lamp" or "4").Select(text => text.Value));
            return ends == 2;
        });
        Frames(60);
        Assert.Equal((2, false, 3), (ends, popup.isEntered, seen.Count));

        // A restart in between leaves nothing locked.
        RewardsUtils.DisplayMultipleRewards(Reply(coils));
        // Called while the coils are still being revealed. The lamp must come through all the
        // same.
        RewardsUtils.Reset();
        RewardsUtils.DisplayMultipleRewards(Reply(lamp));
        RunUntil(() => Sees("Lamp"));
    }

    [Fact]
    public void PartsTakeTheColourButKeepTheirOpacity()
    {
        var (picture, sparks) = (new SceneObject("picture", UIMgr.Root).Add<Box>(), new SceneObject("sparks", UIMgr.Root).Add<Particles>());
        (picture.Color, sparks.OtherColor) = (Color.White.WithAlpha(0.3f), Color.Black.WithAlpha(0.5f));
        // Index 9 lies beyond a palette of two and takes the last colour, green. Opacities of 0.3
        // and 0.5 stay until affectAlpha is set, after which the 0.9 of the dynamic colour counts.
        var colors = picture.Object.Add<TargetsColorController>();
        (colors.palette, colors.targets, colors.selectedIndex) = ([new(1, 0, 0), new(0, 1, 0)], [picture.Object, sparks.Object, UIMgr.Root], 9);
        Frames(1);
        Assert.Equal((new(0, 1, 0, 0.3f), new(0, 1, 0, 0.5f)), (picture.Color, sparks.OtherColor));
        (colors.useDynamicColor, colors.dynamicColor, colors.affectAlpha) = (true, new(0, 0, 1, 0.9f), true);
        Frames(1);
        Assert.Equal(new(0, 0, 1, 0.9f), picture.Color);
    }
}
