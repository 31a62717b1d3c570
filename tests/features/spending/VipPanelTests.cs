/*
 * Checks the panel of VIP levels through what it displays: the texts of the first level, which
 * door is open, the place of the dial and the points still to go. One test takes the same panel
 * through three states, from level 5 to level 10 while it is open, and to level 0 while it is
 * closed. The dial moves by tweens, so its place is read only after they have arrived.
 */
namespace Tests.Features.Spending;

public sealed class VipPanelTests : GameTest
{
    private static List<VipBenefitsItemLg> Levels => [.. SceneTree.FindAll<VipBenefitsItemLg>()];

    /// <summary>
    /// Single throws unless there is exactly one dial, so a leftover one would fail the test.
    /// </summary>
    private static VipDial Dial => SceneTree.FindAll<VipDial>().Single();

    /// <summary>The levels whose doors stand open.</summary>
    private static IEnumerable<int> OpenDoors =>
        Levels.Index().Where(level => level.Item.Object.Find("currentLvlGroup")!.IsActive).Select(level => level.Index + 1);

    private static string[] Texts(Component of) => [.. of.Object.GetAllInChildren<Text>().Where(text => text.Object.IsActive).Select(text => text.Value)];

    [Fact]
    public void EachLevelTellsWhatItAddsAndTheOwnDoorStandsOpen()
    {
        var panel = Open<VipPanel>();
        Assert.Equal(10, Levels.Count);
        Assert.Equal([5], OpenDoors);
        Assert.Equal(
            ["Level 1", "100 points", "New", "Finish a mastered quest ten times at once", "More Prisms per purchase", "<b>3%</b> of its VIP points",
             "Every day", "<b>5%</b> more Credits", "Energy: buy <b>4</b> times", "<b>6</b> Event Tickets", "Room for <b>5</b> more crew",
             "Cadet Tickets: buy <b>2</b> times", "Arena Tickets: buy <b>2</b> times", "Replicator: use <b>6</b> times"],
            Texts(Levels[0]));

        // 200 of the 3,000 points between both levels.
        Assert.Contains("3,200 points", Texts(panel));
        // Level 5 begins at 3,000 points and the next at 6,000, so 3,200 points leave 2,800 to go.
        Assert.Contains("2,800 points to go", Texts(panel));
        RunUntil(() => Tweens.HaveArrived);
        // The dial stands at the level plus the share of the way to the next: 5 + 200 / 3000 is
        // about 5.067. The f keeps this from being an integer division, which would give 0.
        Assert.Equal(5 + 200 / 3000f, Dial.Place, 0.001f);

        Apply($"'player': {{'id': {Account.Instance.id}, 'vip_level': 10, 'vip_points': 61000}}");
        RunUntil(() => OpenDoors.SequenceEqual([10]) && Tweens.HaveArrived);
        // No level follows the tenth, so the dial stops at exactly 10 and the bar is full, however
        // many points there are.
        Assert.Equal((10, 1), (Dial.Place, panel.Object.GetInChildren<ProgressBar>()!.Value));
        Assert.Contains("61,000 points", Texts(panel));
        Assert.Contains("The highest level", Texts(panel));

        panel.Close();
        // Applied while the panel is closed, so opening it again has to read the account afresh.
        Apply($"'player': {{'id': {Account.Instance.id}, 'vip_level': 0}}");
        panel.Open();
        RunUntil(() => Tweens.HaveArrived);
        Assert.Equal(0, Dial.Place);
        Assert.Empty(OpenDoors);
        Assert.Contains(Texts(panel), text => text.StartsWith("You have no VIP level yet"));
    }
}
