/*
 * Plays disputes from the sector map to their end, with the local server answering. OpenMap and
 * PressMark bring the captain to a dispute's mark, and from there the tests decide for a faction,
 * leave and return, or fly to a new dispute's first quest. Panels follow one another after replies
 * and animations, so nearly every step waits with RunUntil for the next panel or text before it
 * goes on. Some tests interrupt this chain on purpose, by closing the map, going back to the HUD
 * or letting a request fail.
 */
using LocalServer;

namespace Tests.Features.Missions;

/// <summary>Disputes as a captain in the middle of the game settles them.</summary>
public sealed class DisputePanelTests : SpaceTest
{
    private static Character Captain => Character.Get;

    /// <summary>
    /// Can be handed to RunUntil as it is, without a lambda.
    /// </summary>
    private static bool IsOpen<T>() where T : UIPanel => UIMgr.Instance.IsPanelOpen<T>();

    /// <summary>
    /// The captain must be at home and the HUD open before the map. The map is ready once it is on
    /// top of the rendering stack; the frames after that let its marks settle.
    /// </summary>
    private void OpenMap()
    {
        ArriveAtHome();
        Open<HUD>();
        Open<SectorMapUIPanel>();
        RunUntil(() => RenderingStack.Top == RenderingStack.Mode.Map);
        Frames(90);
    }

    private static void PressMark(string dispute)
    {
        // A mark may carry no dispute, for instance one that shows a settled one, hence the null
        // check. Without a match this throws.
        Press(SceneTree.FindAll<DisputeInfoPrefab>().First(mark => mark.dispute?.symbol == dispute).Object.GetInChildren<Button>()!);
        Frames(40);
    }

    [Fact]
    public void NoDisputeOpensForWhoeverHasLeftTheMap()
    {
        OpenMap();
        Character.Get.disputes.First(static dispute => dispute.started).OpenUI();
        Frames(30);
        // Closed while the dispute is still opening, after 30 frames; the 300 that follow would
        // give a belated panel time to appear.
        SectorMapPanel.instance!.open = false;
        Frames(300);
        Rest();
        Assert.Equal((false, false), (SectorMapPanel.instance.open, UIMgr.Instance.IsPanelOpen<DisputePanel>()));
    }

    [Fact]
    public void WhoeverComesBackGoesOnAtTheSameLevel()
    {
        var panel = Open<DisputePanel>();
        Press("diffMedBtn");
        LookAway(panel);
        // The level chosen before leaving has to be the one that is switched on after the return.
        Assert.True(panel.Object.GetAllInChildren<Toggle>().Find(static level => level.Name == "diffMedBtn")!.IsOn);
    }

    /// <summary>From the decision to what it has brought, and to the map that shows it.</summary>
    [Fact]
    public void TheCaptainDecidesForAFactionAndIsRewarded()
    {
        OpenMap();
        PressMark("dispute_the_lantern_accord");
        RunUntil(IsOpen<DisputePanel>);
        Answer("Victory for Ostran Compact");
        Answer("Cancel");
        // Cancelling decides nothing: the hall stays open, and the same choice can be made again.
        Assert.True(IsOpen<DisputePanel>());
        // Read just before the decision, so that the 50 below come from it alone.
        var merits = Account.Instance.premiumEarnable;
        Answer("Victory for Ostran Compact");
        Answer("Decide");
        RunUntil(IsOpen<MissionResponsePanel>);
        Answer("Continue");
        RunUntil(IsOpen<DisputeResolutionPopup>);
        RunUntil(() => Sees("Victory for the Ostran Compact") && Sees("Episode 2 is over"));
        Assert.Equal(merits + 50, Account.Instance.premiumEarnable);
        Answer("Continue");
        RunUntil(() => SectorMapPanel.instance!.open);
        // The settled dispute is now found as history, by its episode; the map and the hall below
        // work from this record.
        var history = Captain.FindDisputeHistoryByEpisode(2)!;
        Assert.Equal((4001, 4, 18), (history.faction_id, history.starsEarned, history.totalStars));
        // It leaves a trace there.
        RunUntil(() => SceneTree.FindAll<DisputeInfoPrefab>().Exists(mark => mark.history == history && mark.Object.GetAllInChildren<Text>().Any(text => text.Value == "The Lantern Accord" && text.Object.IsActive)));
        // Its hall remembers who has won, on the timeline, too.
        DisputePanel.Open(history);
        // The node without a quest is the one that stands for the outcome, and it names the
        // winner.
        RunUntil(() => SceneTree.FindAll<TimelineQuestItem>().Exists(node => node.Quest is null && node.Object.GetAllInChildren<Text>().Any(text => text.Value == "Ostran Compact" && text.Object.IsActive)));
    }

    /// <summary>Whoever leaves the story of a victory finds back to it in the hall.</summary>
    [Fact]
    public void TheStoryOfAVictoryCanBeLeftAndToldLater()
    {
        OpenMap();
        PressMark("dispute_the_lantern_accord");
        RunUntil(IsOpen<DisputePanel>);
        Answer("Victory for Karsk Holds");
        Answer("Decide");
        RunUntil(IsOpen<MissionResponsePanel>);
        // Leaves in the middle of the story, after the decision has already been made on the
        // server.
        UIMgr.Instance.ReturnToHUD();
        Frames(30);
        // The dispute is still found by its symbol, not yet as history, so its hall opens with the
        // victory and Continue tells the story again.
        DisputePanel.Open(Captain.FindDisputeBySymbol("dispute_the_lantern_accord")!);
        RunUntil(() => Sees("Victory for the Karsk Holds"));
        Answer("Continue");
        RunUntil(IsOpen<MissionResponsePanel>);
    }

    [Fact]
    public void AHallThatTheServerLeavesEmptyCanBeEnteredAgain()
    {
        LoadConfig();
        SignInAsVeteran();
        // Without its quests the hall has to ask the server for them, and that request is made to
        // fail.
        Captain.accepted_missions.ForEach(mission => mission.quests = null);
        Server.Switches.Faults["mission/info"] = Fault.Error(503);
        Open<DisputePanel>();
        RunUntil(IsOpen<ErrorPanel>);
        // The fault has to be gone before the second attempt, which uses the same request.
        Server.Switches.Faults.Clear();
        UIMgr.Instance.ClosePanel<ErrorPanel>();
        RunUntil(() => Sees("Nobody has come to the table yet."));
        Answer("Try again");
        RunUntil(() => Sees("Count the Lamps"));
    }

    /// <summary>A new dispute is brought by somebody, and begins with its first quest.</summary>
    [Fact]
    public void ANewDisputeBeginsWhereItsFirstQuestIs()
    {
        OpenMap();
        PressMark("dispute_the_singing_trees");
        RunUntil(IsOpen<MissionResponsePanel>);
        Answer("Trees?");
        RunUntil(() => SceneTree.FindFirst<TimelineQuestItem>() is not null);
        Frames(60);
        Press(SceneTree.FindFirst<TimelineQuestItem>()!.Object.GetInChildren<Button>()!);
        RunUntil(IsOpen<QuestPopup>);
        Answer("Fly there");
        // The flight can be seen only if the map has made way.
        Assert.False(UIMgr.Instance.FindPanel<SectorMapUIPanel>()!.isShown);
        // Both are needed: the ship has arrived, and the quest's first conversation is open.
        RunUntil(() => IsOpen<MissionResponsePanel>() && Captain.location.place == "glass_orchard");
        // The answer waits until the requests of the arrival are through.
        RunUntil(() => Http.InFlight.Count == 0);
        Frames(60);
        Assert.True(Sees("+25%"));
        Answer("Let the Groves sleep.");
        // The answer has been credited to the first faction in the client's own data.
        RunUntil(() => Captain.FindDisputeBySymbol("dispute_the_singing_trees")!.factionDatas[0].points == 70);
        // The story leads on to the quest that was chosen.
        RunUntil(() =>
        {
            // The condition itself turns the pages: it presses Continue whenever it is there,
            // until the choice of the quest appears.
            if (App.Pressable.Find("Continue") is not null) Press("Continue");
            return App.Pressable.Find("Sit down") is not null;
        });
    }
}
