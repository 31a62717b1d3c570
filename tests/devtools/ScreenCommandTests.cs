/*
 * Sends navigation, crew, ship and account commands to the console and compares the answers and
 * their effects on the captain's state. A table covers the wording and whether a line counts as
 * trouble; the other tests read Character.Get, Account.Instance or a static flag afterwards to see
 * that the command really acted.
 */
namespace Tests.DevTools;

/// <summary>Commands that lead to screens and places, and that say what there is.</summary>
public sealed class ScreenCommandTests : ConsoleTest
{
    private const string Done = "\nRequest succeeded";

    /// <summary>
    /// Each row gives a line, the beginning of its answer and whether it counts as trouble. An
    /// empty beginning matches whatever is said, so such a row checks just the trouble. Upper and
    /// lower case matter in places: "RESET Quiet" is unknown here, while "RESET quiet" works
    /// further down.
    /// </summary>
    [Theory]
    [InlineData("OPEN confirmation", "Cannot find panel named: confirmation", true)]
    [InlineData("OPEN panel now", "Help information about OPEN", true)]
    [InlineData("SCROLL x", "SCROLL broke off", true)]
    [InlineData("SCROLL", "'scroll h <speed>' sets all horizontal scroll speeds to <speed>\n'scroll v")]
    [InlineData("SCROLL 12 h v", "scroll speed set to 12")]
    [InlineData("BTNHELPER", "")]
    [InlineData("MAP_WITH_ZOOM 1 2", "Help information about MAP_WITH_ZOOM", true)]
    [InlineData("WHERE", "Current system: halden_reach, place: ostra_station")]
    [InlineData("TRAVEL nowhere", "Setting a course for nowhere.\n\nRequest failed:", true)]
    [InlineData("NAV LIST needle_gap", "\nListing places in needle_gap...\n gap_beacon\n needles_eye")]
    [InlineData("NAV list", "\nListing systems...\n halden_reach\n pell")]
    [InlineData("NAV list a b", "Help information about NAV", true)]
    [InlineData("CREWPOP", "Help information about CREWPOP", true)]
    [InlineData("DISPUTE-PANEL 1", "Help information about DISPUTE-PANEL", true)]
    [InlineData("DISPUTE-PANEL 77 1", "DISPUTE-PANEL broke off", true)]
    [InlineData("CREW share", "Help information about CREW", true)]
    [InlineData("CREW share 999999", "sharing crew...\nRequest failed:", true)]
    [InlineData("CREWSTATS 999999", "Invalid crew id: 999999", true)]
    [InlineData("INFO 999999", "Unknown crew or item: 999999", true)]
    [InlineData("ITEM-GET warp_coil", "An instance of ItemGetPanel must be open (Crew Quarters)", true)]
    [InlineData("SHIPS", "")]
    [InlineData("GIVE_PLACE nowhere", "granting place to character...\nRequest failed:", true)]
    [InlineData("GIVE_PLACE painted_moon", "granting place to character..." + Done)]
    [InlineData("GIVE_PLACE ALL", "Done giving places\nGiving all places")]
    [InlineData("ZARVO-RESET yes", "INVALID ARGUMENT - Pass 1 as argument to include history", true)]
    [InlineData("ZARVO-RESET 1", "Resetting Zarvo" + Done)]
    [InlineData("RESET Quiet", "Unknown reset command: Quiet", true)]
    public void Answers(string line, string beginning, bool isTrouble = false)
    {
        // The counter runs on across commands, so only its growth during this line tells whether
        // there was trouble.
        var troubles = ConsoleLog.Troubles;
        Assert.StartsWith(beginning, Say(line));
        Assert.Equal(isTrouble, ConsoleLog.Troubles > troubles);
    }

    [Fact]
    public void ScrollViewsAndCrewAreWhatTheCommandsSay()
    {
        // One view scrolls sideways and the other up and down, so "SCROLL h" must change the first
        // to 30 and leave the second at 120.
        var (wide, high) = (new SceneObject("wide", isRect: true).Add<ScrollView>(), new SceneObject("high", isRect: true).Add<ScrollView>());
        (wide.Horizontal, wide.Vertical, high.Horizontal, high.Vertical) = (true, false, false, true);
        Assert.Equal("horizontal scroll speed set to 30", Say("SCROLL h 30"));
        Assert.Equal((30, 120), (wide.Sensitivity, high.Sensitivity));

        var crew = Character.Get.crew[0];
        Assert.Contains($"{crew.id} - {crew.name}\n", Say("CREW"));
        // Three lines are fixed and one more comes for each skill the crew member has, so a member
        // with two skills gives five.
        Assert.Equal(3 + Enum.GetValues<Skill>().Count(skill => crew.GetSkill(skill) is not null), Say($"CREWSTATS {crew.id}").TrimEnd().Split('\n').Length);
        // The switch is static. It is flipped twice, which tests both directions and leaves it as
        // it was found.
        var isFull = KelmCommands.UseFullFatOpponentModelInShipBattles;
        Say("SHIPFF");
        Assert.Equal(!isFull, KelmCommands.UseFullFatOpponentModelInShipBattles);
        Say("SHIPFF");
        Assert.Equal(isFull, KelmCommands.UseFullFatOpponentModelInShipBattles);
    }

    [Fact]
    public void OfAllPlacesThoseThatNobodyIsMeantToReachStayHidden()
    {
        // Both places are new to the captain, but "testplace" has to be passed over without a
        // word, so the answer names "nowhere" alone.
        Character.Get.navMap!.places.AddRange(from name in new[] { "testplace", "nowhere" } select new NavMap.Place { symbol = name, clientAsset = new() { mapFile = "map_testsystem_" + name } });
        // With a place to give, the closing line comes last. In the table above no place is named,
        // and there it comes before "Giving all places".
        Assert.Equal("Giving place nowhere\nGiving all places\nDone giving places", Say("GIVE_PLACE all"));
    }

    [Fact]
    public void AShipComesWithItsCrew()
    {
        Assert.Equal("granting ship loadout to character..." + Done, Say("GIVE_SHIP_LOADOUT wayfarer"));
        var ship = Character.Get.CurrentShip!;
        Assert.Equal(("wayfarer", 5), (ship.symbol, ship.level));
        // The stations of the ship must be manned in full, with crew at level 100.
        Assert.Equal(ship.battleStations.Length, Character.Get.battleStations.ToArray()!.Count(member => member.level == 100));
        Assert.Contains("There is no such ship", Say("GIVE_SHIP_LOADOUT tea"));
    }

    /// <summary>The account is the same, and who signs in finds it as it was at its beginning.</summary>
    [Fact]
    public void AnAccountBeginsAgain()
    {
        var (id, money) = (Account.Instance.id, Account.Instance.money);
        Say("GIVEC nonpremium 500");
        // The money has to change first, or the reset below would prove nothing by returning it to
        // its old amount.
        Assert.Equal(money + 500, Account.Instance.money);
        Assert.EndsWith("Quiet reset complete, suggest you log out soon.", Say("RESET quiet"));
        Assert.Equal((id, money), (Account.Instance.id, Account.Instance.money));
    }
}
