namespace Tests.Features.Spending;

public sealed class VipPanelTests : GameTest
{
    private static List<VipBenefitsItemLg> Levels => [.. SceneTree.FindAll<VipBenefitsItemLg>()];

    private static string[] Texts(Component of) => [.. of.Object.GetAllInChildren<Text>().Where(text => text.Object.IsActive).Select(text => text.Value)];

    private static int Current => Levels.FindIndex(level => level.Object.GetAllInChildren<Box>().Any(box => box.Name == "currentLvlGroup")) + 1;

    [Fact]
    public void EachLevelTellsWhatItAddsAndTheOwnOneIsMarked()
    {
        var panel = Open<VipPanel>();
        Assert.Equal((10, 5), (Levels.Count, Current));
        Assert.Equal(
            ["Level 1", "100 points", "New", "- Finish a mastered quest at once", "With each purchase", "- <b>3%</b> more Prisms", "Every day",
             "- <b>5%</b> more Credits\n- Energy: buy <b>4</b> times\n- <b>6</b> Event Tickets\n- Room for <b>5</b> more crew\n- Cadet Tickets: buy <b>2</b> times\n- Arena Tickets: buy <b>2</b> times\n- Replicator: use <b>6</b> times"],
            Texts(Levels[0]));
        Assert.Contains("3,200 / 6,000", Texts(panel));

        Apply($"'player': {{'id': {Account.Instance.id}, 'vip_level': 10, 'vip_points': 61000}}");
        Frames(2);
        Assert.Equal(10, Current);
        Assert.Contains("61,000", Texts(panel));
        Assert.Equal(1, panel.Object.GetInChildren<ProgressBar>()!.Value);

        panel.Close();
        Apply($"'player': {{'id': {Account.Instance.id}, 'vip_level': 0}}");
        panel.Open();
        Frames(2);
        Assert.Equal(0, Current);
        Assert.Contains(Texts(panel), text => text.StartsWith("You have no VIP level yet"));
    }
}
