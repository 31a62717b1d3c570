/*
 * Checks how one side of a dispute shows its points, as texts and as a bar. The first test
 * compares the visible percentages with hand-worked shares, the second lets frames pass and
 * watches the bar move from the points already seen to the present ones.
 */
namespace Tests.Features.Missions;

public sealed class DisputeFactionTests : GameTest
{
    /// <summary>Halves go to the even number.</summary>
    [Theory]
    [InlineData(150, 300, 0, false, "50%", "+0%", "/300")]
    [InlineData(150, 300, 15, true, null, "+5%", "/300")]
    [InlineData(89, 200, 0, false, "44%", "+0%", "/200")]
    [InlineData(91, 200, -10, false, "46%", "-6%", "/200")]
    public void PointsAreShownAsAShareOfThoseNeeded(int points, int needed, float added, bool isAnswer, string? current, string future, string total)
    {
        var (dispute, faction) = (new Dispute { min_points = needed }, new Dispute.FactionData { points = points });
        // The change is the difference of two rounded shares. For 91 of 200, 45.5 becomes 46; ten
        // fewer give 40.5, hence 40, and so -6% although 10 points are 5%.
        var item = Templates.Create<DisputeFactionItem>("DisputeFaction", UIMgr.Root);
        item.Set(dispute, faction, added, isAnswer);
        Frames(2);
        var shown = item.Object.GetAllInChildren<Text>().Where(text => text.Object.IsActive).Select(text => text.Value).ToList();
        // An answer shows just the change, so no percentage without a sign may be visible then.
        Assert.Equal(current is not null, shown.Exists(text => text.EndsWith('%') && text[0] is not ('+' or '-')));
        foreach (var text in new[] { current, future, total }.OfType<string>()) Assert.Contains(text, shown);
    }

    [Fact]
    public void OnlyNewPointsMoveTheBar()
    {
        // 60 of 300 were seen before, so the bar sets out from 0.2 and ends at 0.5.
        var (dispute, faction) = (new Dispute { min_points = 300 }, new Dispute.FactionData { points = 150, previouslyViewedPoints = 60 });
        var item = Templates.Create<DisputeFactionItem>("DisputeFaction", UIMgr.Root);
        item.Set(dispute, faction);
        var bar = item.Object.GetInChildren<AnimatedSlider>()!.Get<ProgressBar>()!;
        Frames(2);
        // After two frames it must still be on its way.
        Assert.InRange(bar.Value, 0, 0.4f);
        Frames(90);
        Assert.Equal(0.5f, bar.Value, 0.001f);
        // The same points are announced again. They now count as seen, so the bar must stay where
        // it is.
        faction.Changed.Raise();
        Frames(2);
        Assert.Equal((0.5f, 150), (bar.Value, faction.previouslyViewedPoints));
    }
}
