/*
 * Builds small missions with Make, shows them in a TimelineDisplay and reads the nodes back as one
 * line of text through Shown. The constructor loads the configuration, the player and the panels
 * before it creates the display, because Set draws on all of them. A test calls Set first, which
 * is enough for the states of the nodes; pressing and scrolling need some frames after it.
 */
namespace Tests.Features.Missions;

/// <summary>The quests of a mission, in their order.</summary>
public sealed class TimelineTests : GameTest
{
    private readonly TimelineDisplay _timeline;

    public TimelineTests()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadPanels();
        _timeline = Templates.Create<TimelineDisplay>("Timeline", UIMgr.Root);
        (_timeline.Rect.Width, _timeline.Rect.Height) = (720, 324);
    }

    /// <summary>
    /// Needs a player who knows at least one dispute, which the one signed in above does.
    /// </summary>
    private static Dispute Dispute => Character.Get.GetKnownDisputes()[0];

    /// <summary>
    /// Gives each node as id and state in the order of the tree. A node without a quest is the one
    /// that closes a mission, written as "end".
    /// </summary>
    private string Shown => string.Join(' ', _timeline.Object.GetAllInChildren<TimelineQuestItem>().Select(node => node.Quest is null ? "end" : $"{node.Quest.id}:{node.State}"));

    /// <summary>Quests by what is to be known of them: played, new, or a story that is told once. "x" has no higher level yet.</summary>
    private static Mission Make(string quests) => new()
    {
        quests = [.. quests.Split(' ').Select((word, i) => new Timeline.ReplayableQuest
        {
            id = i + 1,
            questType = word == "story" ? Quest.QuestType.NarrativeQuest : i % 2 == 0 ? Quest.QuestType.ConflictQuest : Quest.QuestType.ShipBattleQuest,
            locked = word != "played",
            masteryLevels = [new() { locked = word == "x", progress = new(word == "played" ? 2 : 0, 3) }, new() { locked = true }, new() { locked = true }],
        })],
    };

    /// <summary>
    /// Ids count from 1 and a story gets no node. In the first row quest 2 is therefore missing, 3
    /// is the first to play and 4 waits for it. In the second, quest 1 lacks its level and is
    /// passed over, so 2 is current. When all are played there is no current one.
    /// </summary>
    [Theory]
    [InlineData("played story new new", "1:complete 3:current 4:locked")]
    [InlineData("x new", "1:locked 2:current")]
    [InlineData("played played", "1:complete 2:complete")]
    public void TheFirstQuestToPlayIsTheCurrentOne(string quests, string shown)
    {
        _timeline.Set(new(null, Make(quests), null, null, Quest.MasteryLevel.Standard));
        Assert.Equal(shown, Shown);
        var lines = _timeline.Object.GetAllInChildren<TimelineLineItem>().Select(line => line.Object.GetInChildren<Box>()!.Color);
        // Nothing leads to the first node, so its line can't be seen, while the others must be.
        Assert.Equal(UIConfig.UIColor.Transparent, lines.First());
        Assert.DoesNotContain(UIConfig.UIColor.Transparent, lines.Skip(1));
    }

    [Fact]
    public void ALevelHasItsOwnQuestsAndStars()
    {
        // The second mission follows behind the end node of the first. The story has no stars: 2 +
        // 0 + 2 of three times 3 makes 4/9.
        _timeline.Set(new(null, Make("played new"), Make("played story"), null, Quest.MasteryLevel.Standard));
        Assert.Equal("1:complete 2:current end 1:complete", Shown);
        Assert.True(Sees("4/9"));
        Frames(3);
        Press("Epic");
        // Make locks the higher levels of each quest, so what was complete on Standard is locked
        // here.
        Assert.Equal("1:locked 2:locked end 1:locked", Shown);
    }

    /// <summary>
    /// The quest's own level is open in both rows, so the captain's level alone decides: one below
    /// the minimum locks the node, the minimum itself is enough.
    /// </summary>
    [Theory]
    [InlineData(-1, "1:locked")]
    [InlineData(0, "1:complete")]
    public void AHigherLevelWaitsForTheCaptainsOwn(int levelsAbove, string shown)
    {
        var mission = Make("played");
        mission.quests![0].masteryLevels![(int)Quest.MasteryLevel.Elite].locked = false;
        Character.Get.level = MasteryUtils.MinLevel((int)Quest.MasteryLevel.Elite) + levelsAbove;
        _timeline.Set(new(null, mission, null, null, Quest.MasteryLevel.Elite));
        Assert.Equal(shown, Shown);
    }

    [Fact]
    public void ADisputeEndsWithAVictoryThatExplainsItself()
    {
        // With a dispute the end node comes even without a second mission behind it.
        _timeline.Set(new(Dispute, Make("played"), null, null, Quest.MasteryLevel.Standard));
        Assert.Equal("1:complete end", Shown);
        Frames(3);
        Press(_timeline.Object.GetAllInChildren<TimelineQuestItem>().Last().Object.GetInChildren<Button>()!);
        RunUntil(() => Sees("Victory"));
    }

    [Fact]
    public void TheCurrentQuestIsBroughtIntoView()
    {
        // Quest 6 of 7 is the current one. The first frames give the nodes their places, and the
        // 90 after the call let the view arrive. Only the center of the node has to be in view.
        _timeline.Set(new(null, Make("played played played played played new new"), null, null, Quest.MasteryLevel.Standard));
        Frames(2);
        _timeline.ScrollToQuest(0);
        Frames(90);
        var (view, node) = (_timeline.Object.GetInChildren<ScrollView>()!, _timeline.Object.GetAllInChildren<TimelineQuestItem>().First(item => item.State == TimelineQuestItem.QuestState.current));
        Assert.True(view.Rect.WorldRect.Contains(node.Rect.WorldRect.Center));
    }

    [Fact]
    public void AStoryGoesOnFromTheLastNode()
    {
        var mission = Make("played story");
        // The story is the mission's current quest but has no node of its own, so "New!" has to
        // appear elsewhere. Texts that are inactive are left out, or a hidden one would do.
        mission.current_quest = new Quest.NarrativeQuest { id = 2, mission = mission };
        _timeline.Set(new(null, mission, null, null, Quest.MasteryLevel.Standard));
        Assert.Contains("New!", _timeline.Object.GetAllInChildren<Text>().Where(text => text.Object.IsActive).Select(text => text.Value));
    }
}
