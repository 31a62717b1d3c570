/*
 * Tests small displays made from templates: a price button, the energy balance, contest results, a
 * progress ring and a calendar day. Make creates one under the UI root and runs a frame, the test
 * fills it, and Shown joins its active texts into one line for comparison. Only the tests that
 * need the player's data load the configuration and sign in.
 */
namespace Tests;

/// <summary>Buttons with a price, and other small displays of the game's own records.</summary>
public sealed class SmallDisplayTests : GameTest
{
    private static T Make<T>(string template) where T : Component, new()
    {
        var made = Templates.Create<T>(template, UIMgr.Root);
        Frames();
        return made;
    }

    private static string Shown(Component of) => string.Join(" | ", of.Object.GetAllInChildren<Text>().Where(text => text.Object.IsActive).Select(text => text.Value));

    [Fact]
    public void APriceIsShownUnlessThereIsNone()
    {
        var button = Make<BuyButton>("BuyButton");
        button.Set("Buy", new(1200, Currency.PremiumEarnable));
        Assert.Equal("Buy | 1,200 Merits", Shown(button));
        // At a price of 0 both the number and the currency disappear, leaving the label alone.
        button.Set("Take", new(0, Currency.PremiumEarnable));
        Assert.Equal("Take", Shown(button));
        button.SetManual("Warp", 5, null, "Energy");
        Assert.Equal("Warp | 5 Energy", Shown(button));
    }

    /// <summary>Only a button that takes on other colours stops at once, and gets its own back.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFallingPriceLightsTheButtonUpUntilSomethingElseIsShown(bool withColors)
    {
        var button = Make<BuyButton>("BuyButton");
        button.enableColorAnimation = withColors;
        var widget = button.Get<Button>()!;
        var colors = widget.Colors;
        button.SetAnimated("Warp", "10", "5", null);
        // After 50 frames the old price still stands; after 80 the new one does, and its text is
        // in the middle of changing size.
        Frames(50);
        Assert.Equal("Warp | 10", Shown(button));
        Frames(30);
        var cost = button.Object.GetAllInChildren<Text>().Last();
        Assert.Equal("Warp | 5", Shown(button));
        Assert.Equal(withColors, colors != widget.Colors);
        Assert.NotEqual(1, cost.Rect.LocalScale.X);

        button.Set("Warp", new(7, Currency.Energy));
        // With colours on, both colours and scale are back to normal at once. Without them the
        // colours never changed, and the scale is still off here but reaches 1 within the next 60
        // frames.
        Assert.Equal((colors, withColors), (widget.Colors, cost.Rect.LocalScale.X == 1));
        Frames(60);
        Assert.Equal(("Warp | 7 Energy", 1), (Shown(button), cost.Rect.LocalScale.X));
    }

    [Fact]
    public void EnergyIsKeptUpToDate()
    {
        LoadConfig();
        SignInAsVeteran();
        var energy = Make<EnergyBalanceButton>("EnergyBalanceButton");
        var balance = energy.Object.GetInChildren<Text>()!;
        var normal = balance.Color;
        Assert.Equal("41 | /93", Shown(energy));
        Server.Edit(player => player.Character["seconds_from_replay_energy_basis"] = -1);
        // The button is not told about the new data; it has to pick up the reloaded player within
        // two frames. The balance goes from 41 to the full 93, and its colour changes with it.
        LoadPlayer();
        Frames(2);
        Assert.Equal("93 | /93", Shown(energy));
        Assert.NotEqual(normal, balance.Color);
    }

    [Fact]
    public void AContestShowsBothSidesAndOnlyWhatIsSaidAboutThem()
    {
        var results = Make<ContestResultsDisplay>("ContestResults");
        results.PlayerAvatar.CrewAvatar = new() { shortName = "Ilka" };
        results.OpponentAvatar.SetFromPlayerDisplayInfo(new GauntletOpponent { name = "Vesper", level = 12 });
        results.SetPlayer("+180", "4,310");
        results.SetOpponent("+40");
        Frames();
        Assert.Equal(["Ilka", "+180", "4,310", "+40", "Vesper", "12"], Seen());
        // A null and an empty text are treated alike: neither leaves anything to read.
        results.SetPlayer(null, "");
        Assert.Equal(["Ilka", "+40", "Vesper", "12"], Seen());

        // Empty texts are skipped as well as inactive ones, so it does not matter which way a
        // display hides a value.
        IEnumerable<string> Seen() => results.Object.GetAllInChildren<Text>().Where(text => text.Object.IsActive && text.Value.Length > 0).Select(text => text.Value);
    }

    [Fact]
    public void ARingIsFullOnlyAtTheEnd()
    {
        var ring = Make<CircularProgressControl>("ProgressRing");
        // 99.9 percent is rounded down, so 100% is not shown too early.
        ring.Set(0.999f);
        Assert.Equal("99%", Shown(ring));
    }

    [Theory]
    [InlineData(4, false, 5, "4 | x2")]
    [InlineData(4, false, 6, "4 | x2 | VIP 6")]
    [InlineData(4, true, 5, "4")]
    [InlineData(0, false, 0, "Preview")]
    public void ADayOfTheCalendarTellsWhetherItCountsTwice(int day, bool isClaimed, int doubleAtVip, string shown)
    {
        LoadConfig();
        SignInAsVeteran();
        var item = Make<DailyRewardItem>("DailyReward");
        // Every case shows the same reward, the first of the fourth day in the player's data; the
        // day argument changes only the label and whether the box is on.
        item.Set(Character.Get.dailyRewardsState!.rewardDays[3].rewardPreviews[0], isClaimed, day, claimable: !isClaimed);
        if (doubleAtVip > 0) item.SetVip(doubleAtVip);
        var tile = item.Object.GetInChildren<ItemDisplay>()!.Object;
        // Texts directly in the tile or one level below it belong to the reward itself and are
        // left out, so only the day's own labels are compared.
        Assert.Equal(shown, string.Join(" | ", item.Object.GetAllInChildren<Text>().Where(text => text.Object.IsActive && text.Object.Parent != tile && text.Object.Parent!.Parent != tile).Select(text => text.Value)));
        Assert.Equal(day != 0, item.Get<Box>()!.Enabled);
    }
}
