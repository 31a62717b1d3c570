/*
 * Plays the orders of a gather event through GatherQuestPanel against the local server, and
 * compares what the player sees with what the client and the server hold. A test opens the panel,
 * presses things by their visible label, waits with RunUntil for the reply to show its effect, and
 * then asserts. The event is looked up afresh at each read, so points and item counts that serve
 * as a starting value are stored before the press. Sorting and the adding up of demands are
 * checked on plain data, without a screen.
 */
using Game.Archetype;

namespace Tests.Features.Events;

/// <summary>The orders of events: what people need, found or made.</summary>
public class GatherTests : GameTest
{
    private const int Instance = 9163;
    private const int Ladle = 3201, SpecialLadle = 3211, Gauze = 3010;

    /// <summary>
    /// The lookup runs at each read, so assertions after a LoadPlayer see the event as it is then
    /// and not an earlier object.
    /// </summary>
    private static GameEvent Kettle => GameEvent.FindByInstanceId(Instance)!;

    private static GameEvent.AdventurePool Pool => Kettle.GatherContent!.gather_pools[0];

    /// <summary>
    /// Gives null when no order has the name, in spite of the exclamation mark. The check that a
    /// refused order is still there rests on that.
    /// </summary>
    private static GatherAdventure Find(string name) => Pool.adventures.Find(order => order.name == name)!;

    /// <summary>
    /// A negative id stands for a golden order: -11 becomes id 11 with golden_octopus set.
    /// </summary>
    private static List<GatherAdventure> Orders(params int[] ids) => [.. ids.Select(id => new GatherAdventure { id = Math.Abs(id), golden_octopus = id < 0 })];

    [Fact]
    public void AFilledOrderBringsPointsAndTheNextTakesItsPlace()
    {
        Open<GatherQuestPanel>();
        var (points, owned, names) = (Kettle.victory_points, Character.Get.GetItemCount(Gauze), Shown());
        Assert.Equal("The Judge's Ladle", names[0]);
        // The place from the left, which the new order must take over.
        var place = names.IndexOf("Bandages for the Cooks");
        Answer("Hand over");
        RunUntil(() => Kettle.victory_points > points);
        Rest();
        // The count is still 4 although one order went, so another has come.
        Assert.Equal((points + 60, owned - 5, 4), (Kettle.victory_points, Character.Get.GetItemCount(Gauze), Pool.adventures.Count));
        var after = Shown();
        Assert.DoesNotContain("Bandages for the Cooks", after);
        // With the one place left out of both lists, the other titles must match in order. A new
        // order put at the end would shift them and fail here.
        Assert.Equal(names.Where((_, i) => i != place), after.Where((_, i) => i != place));

        // Sorted by horizontal position, so that an index means a place on the screen whatever
        // order the search yields.
        static List<string> Shown() => [.. SceneTree.FindAll<GatherQuestItem>().OrderBy(item => item.Rect.Position.X).Select(item => item.Object.GetAllInChildren<Text>().First(text => text.Name == "title").Value)];
    }

    /// <summary>What is refused is still wanted, and the slip comes back.</summary>
    [Fact]
    public void ARefusedOrderStaysOnTheRail()
    {
        Open<GatherQuestPanel>();
        // Set once the panel is open, so that it is the handing over that meets the error.
        Server.Switches.Faults["gather/complete"] = LocalServer.Fault.Error(503);
        Press("Hand over");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        // The slip needs some frames to come back, and a scale read too early would be one from
        // the middle of the movement.
        Frames(60);
        Assert.All(SceneTree.FindAll<GatherQuestItem>(), item => Assert.Equal(1, item.Object.Children[0].Rect.LocalScale.X));
        Assert.NotNull(Find("Bandages for the Cooks"));
    }

    /// <summary>
    /// The list 5, 7, 9 is changed in place. With 5, 9, 11 the new 11 takes the gap of 7; a golden
    /// 11 goes to the front instead; with nothing new the gap closes; and when no old order is
    /// left, the new ones stand as they came.
    /// </summary>
    [Theory]
    [InlineData(new[] { 5, 9, 11 }, new[] { 5, 11, 9 })]
    [InlineData(new[] { 5, 9, -11 }, new[] { 11, 5, 9 })]
    [InlineData(new[] { 5, 9 }, new[] { 5, 9 })]
    [InlineData(new[] { 1, 2, 3, 4 }, new[] { 1, 2, 3, 4 })]
    public void OrdersKeepTheirPlaces(int[] now, int[] shown)
    {
        List<int> order = [5, 7, 9];
        GatherQuestPanel.BuildAdventureSortOrder(order, Orders(now));
        Assert.Equal(shown, order);
    }

    /// <summary>Its orders may be gone by then.</summary>
    [Fact]
    public void TheListClosesOnceTheEventsHaveComeAnewForWhoReturnsToTheWindow()
    {
        Open<GatherQuestPanel>();
        var game = new SceneObject("game").Add<GameInit>();
        game.HandlePauseChange(true);
        game.HandlePauseChange(false);
        // Coming back doesn't close the panel at once. It goes only later, while the frames run
        // on.
        Assert.True(UIMgr.Instance.IsPanelOpen<GatherQuestPanel>());
        RunUntil(() => !UIMgr.Instance.IsPanelOpen<GatherQuestPanel>());
    }

    /// <summary>The workshop shows a chance, and the server rolls with the same.</summary>
    [Theory]
    [InlineData(1.0, "100%", 1)]
    [InlineData(-1.0, "0%", 0)]
    public void SomebodySkilledMakesSomethingSpecialAsOftenAsShown(double bonus, string chance, int special)
    {
        Open<GatherQuestPanel>().Close();
        // A bonus of 1 or -1 drives the chance to one of its ends, so the roll is certain. It is
        // changed on the server and then loaded, so that both sides reckon with the same number.
        Server.Edit(player => player.FindEvent(Instance)["content"]!["craft_bonus"] = bonus);
        LoadPlayer();
        var panel = Open<GatherQuestPanel>();
        var (ladles, copper) = (Character.Get.GetItemCount(Ladle), Character.Get.GetItemCount(3004));
        Answer("Soup Ladle");
        Assert.True(Sees("For “Ladles for the Long Table”"));
        Answer("Choose somebody");
        Answer("Ilka Voss");
        RunUntil(() => Sees(chance));
        // The way to the shop and back loses neither.
        LookAway(panel);
        Assert.True(Sees(chance) && Sees("Ilka Voss"));
        Answer("Craft");
        RunUntil(() => Character.Get.GetItemCount(Ladle) == ladles + 1);
        // The special ladle comes on top of the ordinary one, which is counted in both cases. Its
        // number is the whole count and no difference, so the player has to begin without any.
        Assert.Equal((special, copper - 3), (Character.Get.GetItemCount(SpecialLadle), Character.Get.GetItemCount(3004)));
        Assert.Empty(ServerLog);
    }

    [Fact]
    public void TheShownChanceIsThatOfTheServer()
    {
        Open<GatherQuestPanel>();
        Answer("Soup Ladle");
        var slot = SceneTree.FindFirst<SpecialistCraftingCrewSlot>()!;
        // The edit serves to get at the player's record, from which the server's own formula
        // reckons the chance.
        Server.Edit(player =>
        {
            LocalServer.Call call = new(new LocalServer.Game(new() { Time = Time }, default), player, Time.GetUtcNow());
            var ladle = call.World.Find("items", "soup_ladle")!;
            foreach (var crew in Character.Get.crew.Where(member => member.ActiveStatus == CrewActiveStatus.Idle))
            {
                slot.SetCrew(crew);
                Frames(60);
                var percent = SceneTree.FindFirst<SpecialistCraftingPanel>()!.Chance.Value;
                // The screen may cut off a fraction but never promise more: 34.7 on the server may
                // show as 34, a difference of 0.7, while 35 would give -0.3 and fail. The
                // thousandths allow for floating point.
                Assert.InRange(LocalServer.JackpotChance.Of(call, ladle, call.Crew.First(member => member.Id == crew.id), null) * 100 - percent, -0.001, 1.001);
            }
        });
    }

    /// <summary>
    /// The first value only tells the cases apart in the test list. The order's title finds the
    /// slip, and its first slot is pressed.
    /// </summary>
    [Theory]
    [InlineData("Dripless", "The Judge's Ladle", "Where is it from?")]
    [InlineData("Gauze", "Bandages for the Cooks", "You have enough")]
    public void ThingsWithoutAWayAreExplained(string _, string order, string title)
    {
        Open<GatherQuestPanel>();
        var slip = SceneTree.FindAll<GatherQuestItem>().First(item => item.Object.GetAllInChildren<Text>().Exists(text => text.Value == order));
        Press(slip.Object.GetInChildren<GatherQuestSlot>()!.Get<Button>()!);
        RunUntil(() => Sees(title));
    }

    [Fact]
    public void WhatCanOnlyBeFoundLeadsToWhereItIs()
    {
        var panel = Open<GatherQuestPanel>();
        Answer("Glow Crystal");
        Assert.True(SceneTree.FindFirst<ItemGetPanel>()!.isEntered);
        // The escape goes to the gather panel, yet only the item panel on top of it leaves.
        panel.OnEscapePressed();
        Assert.False(SceneTree.FindFirst<ItemGetPanel>()!.isEntered);
        Rest();
        Press("arrow_left");
        RunUntil(() => Sees("For whom?"));
    }

    /// <summary>
    /// Two demands of 3 and 2 need 5 together. Owning 4 would cover either one alone, and is still
    /// not enough.
    /// </summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(4, false)]
    public void DemandsForTheSameItemAddUp(int owned, bool isEnough)
    {
        Apply($"'player': {{'id': 1, 'character': {{'id': 5, 'items': [{{'id': 1, 'archetype_id': 30, 'quantity': {owned}}}]}}}}");
        Assert.Equal(isEnough, Read<Demands>("{'demands': [{'archetype_id': 30, 'count': 3}, {'archetype_id': 30, 'count': 2}]}").Satisfied);
        // No demands at all count as met.
        Assert.True(new Demands().Satisfied);
    }
}
