/*
 * Plays tutorials through the running UI, pressing the named controls as a player would. Begin
 * signs in a captain at the row's level, marks the other tutorials as completed and starts the
 * command queue. The theory then hands its names to AnswerAny, which waits for a control, lets the
 * tutorial speak and presses. Instructions seen on the way gather in _heard, and at the end the
 * test compares them with those that the tutorial's states define. Begin has to come before the
 * first press, because it opens the HUD and starts the tutorial.
 */
using System.Text.Json.Nodes;
using App;
using Core.Service;
using CorvaneEngine;
using Game.FleetBossBattles;
using Game.FleetBossBattles.UI;
using Game.Offers;
using Game.Shop.FeaturedCrew;
using LocalServer;
using Tests.Server;

namespace Tests.Features.Tutorials;

/// <summary>Each first visit, played to its end by a captain who rose just so far and does as he is told, with what he has.</summary>
public sealed class VisitsToTheEndTests : TutorialCommandTest
{
    private const string Completed = "completed";

    /// <summary>
    /// Shared by the rows and only read. Begin copies symbols out of it instead of moving nodes,
    /// since a JSON node can have only one parent.
    /// </summary>
    private static readonly JsonArray _tutorials = new World()["tutorials"].AsArray();

    /// <summary>
    /// xUnit makes a new instance for each row, so the set starts empty and one tutorial can't
    /// vouch for another's words.
    /// </summary>
    private readonly HashSet<string> _heard = [];

    /// <summary>The level, and what is pressed one after the other. "A | B" is whichever comes, and "A > B" is A as long as B can't be pressed.</summary>
    [Theory]
    [InlineData("first_season", 5, "HomeDailies", "HomeSeason", "Begin", "confirmButton", "_claimButton")]
    [InlineData("first_fleet", 6, "HomeFleet", "Join", "confirmBtn")]
    [InlineData("first_donation", 8, "HomeFleet", "Starbase", "donateBtn", "Choose", "Give")]
    [InlineData("first_charter", 7, "HomeShops", "HomeFactions", "Free")]
    [InlineData("first_gauntlet", 7, "HomeGauntlet", "btnSelectCrew", "Unit Larkspur", "Tarn Ossory", "Juno Tarrow", "Fenwick Sable", "Senna Holloway", "btnEnterGauntlet", "Let's go", "btnGoToOpponents", "Challenge", "Fenwick Sable", "Begin")]
    [InlineData("first_voyage", 8, "HomeVoyage", "confirmButton", "Captain's Chair", "CrewRowCard", "Radio Room", "CrewRowCard", "Helm", "CrewRowCard", "Airlock", "CrewRowCard", "Sick Bay", "CrewRowCard", "Listening Post", "CrewRowCard", "VoyageNext", "VoyageSetOut")]
    [InlineData("first_duel", 9, "HomeArena", "opponentsBtn", "battleStationsBtn", "actionSlots", "CrewRowCard", "actionSlots#2", "CrewRowCard#2", "Ready to fight", "fightBtn")]
    [InlineData("first_trade", 11, "HomeShops", "HomeMarket", "_quickBuyBtn", "_okayBtn")]
    [InlineData("fleet_boss_battles", 13, "HomeBoss", "confirmButton", "Take a look", "actionButton", "Continue", "engageButton", "okBtn", "button", "CrewRowCard", "engageButton > confirmBtn", "confirmBtn")]
    [InlineData("captains_bridge", 14, "HomeBridge", "Sure Hands I", "Build | Improve | Upgrade")]
    [InlineData("first_honour", 9, "HomeShops", "HomePortal", "Hall of Honour", "_purchaseButton", "confirmBtn")]
    [InlineData("continuum_mission_1", 25, "HomeDailies", "HomeContinuum", "confirmButton", "engageBtn")]
    public void TheCaptainCanDoAllThatHeIsAskedFor(string symbol, int level, params string[] presses)
    {
        var tutorial = _tutorials.Objects().First(tutorial => tutorial.Text("symbol") == symbol);
        // Gathers the tooltip commands of the whole tutorial, whichever state they belong to.
        // Their instructions are what the captain must have seen by the end.
        var words = tutorial["states"].Objects().SelectMany(state => state["on_enter_commands"].Objects()).Where(command => command.Text("command") == "tooltip").ToList();
        Begin(level, symbol);
        foreach (var names in presses)
        {
            // "engageButton > confirmBtn" presses engageButton until confirmBtn can be pressed,
            // and not at all if it already can. The goal itself isn't pressed here, so the row
            // names confirmBtn once more. If neither turns up, the wait in AnswerAny ends the loop
            // with a failure.
            if (names.Split(" > ") is [var before, var goal])
                while (Pressable.Find(goal) is null) AnswerAny(before, words);
            else AnswerAny(names, words);
        }
        WaitFor(() => TutorialStateMachineManager.IsTutorialCompleted(symbol), $"{symbol} has ended");
        // What Except leaves over are instructions that were defined but not seen, and the failure
        // lists them.
        Assert.Empty(words.Select(command => command.Text("instruction")).Except(_heard));
        UIMgr.Instance.ReturnToHUD();
        // The praise is the text of the last command in the last state, so a tutorial that ends
        // with another kind of command doesn't fit this test.
        var praise = tutorial["states"].Objects().Last()["on_enter_commands"].Objects().Last().Text("text");
        RunUntil(() => Sees(praise), praise, seconds: 30);
        Answer("Continue");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>());
        RunUntil(() => !Manager.HasCommands);
    }

    private void AnswerAny(string names, List<JsonObject> words)
    {
        // A name without " | " gives an array of one, so single names and alternatives take the
        // same way.
        var some = names.Split(" | ");
        WaitFor(() => some.Any(name => Pressable.Find(name) is not null), $"{names} can be pressed");
        Rest();
        Listen(words);
        // Rest and Listen let frames pass, in which a control can vanish or be blocked again.
        // Hence the second wait just before the press.
        WaitFor(() => some.Any(name => Pressable.Find(name) is not null), $"{names} can still be pressed");
        // The journey to a boss takes longer than a test.
        if (UIMgr.Instance.IsPanelOpen<FleetBossBattlesBossInfoPanel>() && FleetBossBattlesRoot.Get().Battles.FirstOrDefault(battle => battle.IsActive) is { } boss)
            Character.Get.location.place = boss.PlaceSymbol!;
        // If several can be pressed, the one written first wins.
        Press(some.First(name => Pressable.Find(name) is not null));
        Rest();
    }

    /// <summary>Lets whoever wants to say something say it, and sees to it that the words leave free what they are about.</summary>
    private void Listen(List<JsonObject> words)
    {
        // Waits 360 steps at most, and stops early when the queue is empty or the overlay is seen.
        // Running out of steps is no failure here.
        for (var i = 0; i < 360 && Manager.HasCommands && !TutorialOverlay.IsSeen; i++) Loop.Step(FrameTime);
        Rest();
        // Silence is allowed, as not every press has words of its own. An instruction that is
        // missed altogether shows up in the test's last comparison.
        if (words.Find(command => Sees(command.Text("instruction"))) is not { } said) return;
        _heard.Add(said.Text("instruction"));
        var box = UIMgr.Instance.FindPanel<TutorialTooltipPanel>()!.Object.GetAllInChildren<Box>(includeInactive: true).First(box => box.Object.Name == "tooltipRect").Rect.WorldRect;
        // Without an opening for the target there is nothing to cover, and the check is left out.
        if (new TutorialTarget(said.Text("target")).FindOpening() is { } target) Assert.False(box.Overlaps(target), $"'{said.Text("instruction")}' covers {said.Text("target")}");
    }

    /// <summary>Names at the end what could have been pressed instead.</summary>
    private static void WaitFor(Func<bool> condition, string what)
    {
        try { RunUntil(condition, what, seconds: 30); }
        catch (Xunit.Sdk.XunitException e) { Assert.Fail($"{e.Message}\nWhat can be pressed is {Pressable.List()}"); }
    }

    private void Begin(int level, string visit)
    {
        LoadConfig();
        SignInAsRisen(level, player =>
        {
            // With the others completed, the visit under test is the only one left that can start.
            player.Character["tutorials"] = new JsonArray([.. _tutorials.Objects().Select(tutorial => tutorial.Text("symbol")).Where(symbol => symbol != visit)
                .Select(symbol => new JsonObject { ["symbol"] = symbol, ["state"] = Completed })]);
            // Not every place that he has come to has a shop.
            player.Character["location"] = new JsonObject { ["system"] = "halden_reach", ["place"] = "ostra_station" };
        });
        SignInToPlatform();
        ServiceManager.ProvideWithDefaultContainer(new StoreService());
        ServiceManager.ProvideWithDefaultContainer(new BundleInsightsProvider());
        Open<HUD>();
        var isReady = false;
        // Commands are processed only after the initializer has called back.
        new TutorialInitializer().Initialize(() => isReady = true);
        RunUntil(() => isReady);
        Manager.StartProcessingCommands();
        // Only a tutorial that begins at home shows its overlay now. For others this wait would
        // run out.
        if (TutorialStateMachineManager.Instance.NextAtHome is not null) RunUntil(() => TutorialOverlay.IsSeen);
    }
}
