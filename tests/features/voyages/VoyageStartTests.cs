/*
 * Drives the voyage selection screen and the home screen's voyage button against a local server,
 * and checks crew, ship and antimatter. Tests that open the selection panel begin with ComeHome,
 * which rewrites the server's player so that ships and crew are idle, and then reach posts, picker
 * and antimatter figure through static properties that search the scene at each read. Fill puts an
 * idle crew member into a post by way of the picker. One test needs no screen: it feeds hand-made
 * crew, ships and settings to the bonus calculators and the ship comparer.
 */
using Game.ShipCollection;
using LocalServer;
using ServerState.Voyage;
using Voyages;

namespace Tests.Features.Voyages;

/// <summary>Preparing a voyage: who goes with which ship, and what that is worth.</summary>
public sealed class VoyageStartTests : GameTest
{
    /// <summary>
    /// Sorted from left to right, so that an index means the same post at each read, whatever order
    /// the scene search returns.
    /// </summary>
    private static List<VoyageSelectionCrew> Posts => SceneTree.FindAll<VoyageSelectionCrew>().OrderBy(post => post.Rect.Position.X).ToList();
    /// <summary>
    /// An EventVoyageBtn is a VoyageBtn as well, so it has to be left out or Single would throw
    /// when both are on the screen.
    /// </summary>
    private static VoyageBtn Row => SceneTree.FindAll<VoyageBtn>().Single(row => row is not EventVoyageBtn);
    /// <summary>
    /// Throws unless exactly one selection panel is in the scene, so it has to be read while that
    /// panel is still there.
    /// </summary>
    private static long Antimatter => SceneTree.FindAll<VoyageSelectPanel>().Single().Object.GetInChildren<TextTicker>()!.actualValue;
    /// <summary>
    /// Inactive objects are searched too, so the picker is found even while it is hidden.
    /// </summary>
    private static SelectCrewPanel Picker => SceneTree.FindAll<VoyageSelectPanel>().Single().Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!;

    /// <summary>Signs a captain in whose ships and people are all at home.</summary>
    private void ComeHome()
    {
        LoadConfig();
        SignInAsVeteran(static player =>
        {
            player.Character["voyage"]!.AsArray().Clear();
            player.Character["behold_reward_rolls"]!.AsArray().Clear();
            foreach (var ship in player.Character["ships"].Objects()) ship["passive_status"] = "idle";
            // Only those marked OnVoyage are freed. Crew with another status, or with none (read
            // as an empty string), keep what they have.
            foreach (var member in player.Character["crew"].Objects().Where(member => member.Text("active_status", "") == "OnVoyage")) member["active_status"] = "Idle";
        });
    }

    private static Crew Fill(VoyageSelectionCrew post)
    {
        Press(post.Object.Get<Button>()!);
        Rest();
        // Whoever has been given a post is PendingOnVoyage, so a second Fill passes over them.
        // First throws when nobody is idle.
        var best = Picker.AllCrew.First(crew => crew.ActiveStatus == CrewActiveStatus.Idle);
        Picker.SelectCrew(best, playerDriven: true);
        Rest();
        Assert.Same(best, post.Crew);
        return best;
    }

    /// <summary>
    /// The stages build on one another: two posts are filled, the second is given to somebody else,
    /// the ship is changed by way of the collection, the other posts are filled, and only then is
    /// the start sent.
    /// </summary>
    [Fact]
    public void AShipSetsOutWithSomebodyAtEachPost()
    {
        ComeHome();
        var panel = Open<VoyageSelectPanel>();
        var (first, second) = (Fill(Posts[0]), Fill(Posts[1]));
        Assert.Equal(CrewActiveStatus.PendingOnVoyage, first.ActiveStatus);

        // Who has a post stays there; the one who is replaced is free again.
        Press(Posts[1].Object.Get<Button>()!);
        Rest();
        var other = Picker.AllCrew.First(crew => crew.ActiveStatus == CrewActiveStatus.Idle);
        Picker.SelectCrew(other, playerDriven: true);
        Assert.Equal((CrewActiveStatus.Idle, other), (second.ActiveStatus, Posts[1].Crew));

        // Another ship is found in the collection. The way back keeps the crew and the open picker.
        Press(Posts[2].Object.Get<Button>()!);
        Rest();
        Press("All ships");
        var ships = Shown<ShipDetailsPanel>();
        // While the collection is open the crew count as idle again, although their posts are not
        // lost: the check after the way back finds the same two people in place.
        Assert.Equal(CrewActiveStatus.Idle, first.ActiveStatus);
        Assert.Same(panel.SelectedShip, ships.SelectedShip!.ShipPreviewEntry.characterShip);
        // Cells whose name fits no owned ship are skipped, and the ship must differ from the
        // selected one, or the change could not be seen afterwards.
        var cell = SceneTree.FindAll<ShipDetailsItem>().First(item => ShipNamed(item) is { } ship && ship != panel.SelectedShip);
        var wanted = ShipNamed(cell)!;
        Press(cell.Get<Button>()!);
        Rest();
        Press("expand");
        Shown<ShipTheaterPanel>().OnEscapePressed();
        Shown<ShipDetailsPanel>();
        Answer("Take her");
        Shown<VoyageSelectPanel>();
        RunUntil(() => Picker.Entered);
        Assert.Equal((wanted, first, other), (panel.SelectedShip, Posts[0].Crew, Posts[1].Crew));
        Picker.OnCloseClick();

        // The first two posts are left alone, since filling them again would replace the people
        // whose status is checked at the end.
        foreach (var post in Posts.Skip(2)) Fill(post);
        // Read when crew and ship are final, because the started voyage must have exactly this
        // much as its maxHp.
        var antimatter = Antimatter;
        Answer("Next");
        // The fault strikes one time, so the first attempt shows an error in the panel and the
        // next one can reach the server.
        Server.Switches.Faults["voyage/start"] = Fault.Once(400);
        panel.Object.GetInChildren<TextEntry>()!.Value = "Long Way Home";
        Answer("Set out");
        RunUntil(() => panel.Object.GetAllInChildren<Text>().First(text => text.Name == "errorTxt").Value.Length > 0);
        // She is under way, whatever becomes of the answer.
        using var proxy = new SpoilingProxy(Server.Address, "voyage/start", [SpoilingProxy.Damage.Cut, SpoilingProxy.Damage.Cut]);
        // A single press must spend both damages and still end at the details panel, so the client
        // has to repeat the request without the player's help.
        global::Config.UseServer(proxy.Address);
        Answer("Set out");
        Shown<VoyageDetailsPanel>();
        Assert.True(proxy.IsUsedUp);
        var voyage = VoyageService.Instance.FindActiveCommon()!;
        Assert.Equal((antimatter, "Long Way Home", wanted.id), (voyage.maxHp, voyage.shipName, voyage.shipId));
        Assert.Equal(CrewActiveStatus.OnVoyage, first.ActiveStatus);
    }

    /// <summary>
    /// Matches by the name shown in the cell. The result is null when no owned ship bears that
    /// name, and the first one when several do.
    /// </summary>
    private static Ship? ShipNamed(ShipDetailsItem cell) =>
        Character.Get.ships.Find(ship => ship.name == cell.Object.GetAllInChildren<Text>().First(text => text.Name == "shipName").Value);

    /// <summary>
    /// Filling a post reserves the crew member only on the client. Leaving by escape has to give
    /// that reservation back, as no voyage was started.
    /// </summary>
    [Fact]
    public void WhoeverLeavesThePierTakesNobodyAlong()
    {
        ComeHome();
        var panel = Open<VoyageSelectPanel>();
        var crew = Fill(Posts[0]);
        panel.OnEscapePressed();
        Assert.Equal((false, CrewActiveStatus.Idle), (panel.isEntered, crew.ActiveStatus));
    }

    [Fact]
    public void WhoeverSuitsAVoyageBringsAntimatter()
    {
        // Sets the two amounts the usual calculator works with: 150 for a ship that matches and 25
        // for a crew member who does.
        Merge(VoyageService.Instance);
        var wanted = new VoyageCrewSlot { trait = "pilot" };
        var pilot = Read<OwnedCrew>("{'id': 1, 'symbol': 'ada', 'traits': ['pilot'], 'antimatter_bonus': 50}");
        var cook = Read<OwnedCrew>("{'id': 2, 'symbol': 'bo', 'traits_hidden': ['cook', 'gunner']}");
        var usual = IVoyageAntimatterBonusCalculator.Create(new() { shipTrait = "explorer" })!;
        // The pilot has the trait of the slot: 50 of her own plus 25 for the match makes 75.
        // Without a match her own 50 does not count either, so an empty slot trait gives 0, as do
        // the cook and an empty post.
        Assert.Equal([75, 0, 0, 0], [usual.ForCrew(wanted, pilot), usual.ForCrew(new() { trait = "" }, pilot), usual.ForCrew(wanted, cook), usual.ForCrew(wanted, null)]);
        // A hidden trait counts for a ship, and case matters: "Explorer" is not "explorer".
        Assert.Equal([150, 0], [usual.ForShip(new() { traits_hidden = ["explorer"] }), usual.ForShip(new() { traits = ["Explorer"] })]);

        var content = Read<GameEvent.VoyageEventContent>("{'featured_crews': ['ada'], 'antimatter_bonus_for_featured_crew': 200, 'antimatter_bonus_crew_traits': ['pilot', 'cook', 'gunner'], "
            + "'antimatter_bonus_per_crew_trait': 30, 'featured_ships': ['lark'], 'antimatter_bonus_for_featured_ship': 500, 'antimatter_bonus_ship_traits': ['explorer', 'courier'], 'antimatter_bonus_per_ship_trait': 100}");
        var ofEvent = new VoyageAntimatterBonusCalculatorVoyageEvent(content);
        // Ada is featured: 200 plus her own 50 makes 250, and the 30 for her pilot trait is not
        // added. Bo is not featured and has two listed traits, both hidden: 2 × 30 = 60.
        Assert.Equal([250, 60, 0], [ofEvent.ForCrew(null, pilot), ofEvent.ForCrew(null, cook), ofEvent.ForCrew(null, null)]);
        // The featured ship gets its 500 without the 100 for its trait. The other one has two
        // listed traits: 2 × 100 = 200.
        Assert.Equal([500, 200], [ofEvent.ForShip(new() { symbol = "lark", traits = ["explorer"] }), ofEvent.ForShip(new() { traits = ["explorer", "courier"] })]);
        Assert.Null(IVoyageAntimatterBonusCalculator.Create(new() { symbol = "race", voyageType = Voyage.VoyageType.VoyageEvent }));

        // Ships that suit the voyage first, when that is asked for; then whatever takes the most along.
        ShipInfo[] ships = [new() { archetype_id = 3, antimatter = 900 }, new() { archetype_id = 2, antimatter = 900 }, new() { archetype_id = 1, antimatter = 800, traits = ["explorer"] }, new() { archetype_id = 4, antimatter = 100, traits = ["explorer"] }];
        // The ship's bonus is added before comparing: ship 1 has 800 + 150 = 950, ships 2 and 3
        // have 900, ship 4 has 100 + 150 = 250. The tie at 900 goes to the lower archetype_id.
        Assert.Equal([1, 2, 3, 4], ships.Order(new VoyageShipComparer { BonusCalculator = usual }).Select(ship => ship.archetype_id));
        // Now both explorers lead, 950 before 250, even though ship 4 takes far less along than
        // ships 2 and 3.
        Assert.Equal([1, 4, 2, 3], ships.Order(new VoyageShipComparer { BonusCalculator = usual, PrioritizeBonusShips = true }).Select(ship => ship.archetype_id));
    }

    private static void Merge(VoyageService service) => Merge(new Config(service), "{'voyages_matched_ship_trait_bonus': 150, 'voyages_matched_crew_trait_bonus': 25}");

    /// <summary>
    /// Lets the service's configuration be filled by a Merge that takes an ISerializable, by
    /// passing the stream on to SerializeConfig.
    /// </summary>
    private sealed class Config(VoyageService service) : ISerializable
    {
        public void Serialize(IStreamSerializer s) => service.SerializeConfig(s);
    }

    /// <summary>
    /// The rows mark the limits: 201 hp is still in progress and 200 is dying. An unresolved
    /// dilemma shows even with plenty of hp, a resolved one does not, and a recalled voyage counts
    /// as completed once no recall time is left.
    /// </summary>
    [Theory]
    [InlineData("'state': 'started', 'hp': 201", VoyageHUDBtnState.InProgress, "Voyage")]
    [InlineData("'state': 'started', 'hp': 200", VoyageHUDBtnState.Dying, "Out of antimatter")]
    [InlineData("'state': 'started', 'hp': 900, 'dilemma': {'id': 1, 'state': 'unresolved'}", VoyageHUDBtnState.Dilemma, "Needs you")]
    [InlineData("'state': 'started', 'hp': 900, 'dilemma': {'id': 1, 'state': 'resolved'}", VoyageHUDBtnState.InProgress, "Voyage")]
    [InlineData("'state': 'failed', 'hp': 0", VoyageHUDBtnState.Death, "Out of antimatter")]
    [InlineData("'state': 'recalled', 'recall_time_left': 0", VoyageHUDBtnState.Completed, "Collect")]
    [InlineData("'state': 'completed'", VoyageHUDBtnState.Completed, "Collect")]
    public void TheHomeScreenSaysHowAVoyageStands(string fields, VoyageHUDBtnState state, string text)
    {
        Open<HUD>();
        Assert.Equal(VoyageHUDBtnState.InProgress, Row.State);
        Apply($"'player': {{'id': 1, 'character': {{'id': 5, 'voyage': [{{'id': 71, 'voyage_duration': 7760, {fields}}}]}}}}");
        RunUntil(() => Row.State == state);
        Assert.True(Sees(text), text);
    }

    [Fact]
    public void TheWayFromHomeLeadsToWhatIsToBeDone()
    {
        ComeHome();
        Open<HUD>();
        // ComeHome has emptied the list of voyages, which is what makes the button Ready and lets
        // it lead to the selection panel.
        RunUntil(() => Row.State == VoyageHUDBtnState.Ready);
        Press("HomeVoyage");
        Shown<VoyageSelectPanel>();
    }
}
