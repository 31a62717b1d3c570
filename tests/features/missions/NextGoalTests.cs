/*
 * Checks what the home screen proposes next: a quest and the way to it, a dispute, the next
 * captain level, or an episode with stars left to win. Each test first shapes the player, by
 * editing the server's record before a load or the loaded Character afterwards. Then it opens the
 * HUD with OpenHome and reads the captions through Calls, or asks NextGoal directly. A server edit
 * reaches the client with the next LoadPlayer. After a change of place on the client,
 * LocationChanged has to be raised and some frames run before the captions are right.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Features.Missions;

/// <summary>What the home screen names for a captain who has nothing in mind.</summary>
public sealed class NextGoalTests : GameTest
{
    /// <summary>
    /// The "or" belongs to the name pattern, so visibility is demanded of both names. The query is
    /// lazy and reads the screen anew at each use, and it needs an open HUD.
    /// </summary>
    private static IEnumerable<string> Calls => UIMgr.Instance.FindPanel<HUD>()!.Object.GetAllInChildren<Text>()
        .Where(text => text.Name is "questTxt" or "whereTxt" && text.Object.IsVisibleInHierarchy()).Select(text => text.Value);

    /// <summary>Only one thing is in amber: the quest where it can be played, or else the way there.</summary>
    [Fact]
    public void AQuestIsNamedWhereverItWaits()
    {
        OpenHome();
        Assert.Equal(["A Light at Ostra"], Calls);
        Assert.Equal((true, false), (IsMain("A Light at Ostra"), IsMain("Star map")));

        // Setting the place tells nobody; the event makes the HUD look again, and the frames let
        // it redraw.
        Character.Get.location.place = "halden_ring";
        Character.Get.LocationChanged.Raise();
        Frames(2);
        Assert.Equal(["Ostra Station", "A Light at Ostra"], Calls);
        Assert.Equal((false, true), (IsMain("A Light at Ostra"), IsMain("Star map")));
        Press("A Light at Ostra");
        RunUntil(() => Sees("Set a course for Ostra Station?"));
    }

    /// <summary>
    /// The second row follows from the numbers set below: 120 - 88 leaves 32 XP to level 3.
    /// </summary>
    [Theory]
    [InlineData(true, "New!", "The Lantern Accord")]
    [InlineData(false, "32 XP to level 3", "More stars in First Light")]
    public void WithoutQuestsThereIsADisputeOrTheNextLevel(bool hasDispute, string where, string goal)
    {
        Server.Edit(player =>
        {
            var captain = player.Character;
            (captain["level"], captain["xp"], captain["xp_for_next_level"]) = hasDispute ? (3, 208, 240) : (2, 88, 120);
        });
        // Levels bring stories, and the third one a dispute.
        LoadPlayer();
        // This edit has to follow the load above, which brings the stories of the new level; made
        // earlier, it would miss them. Without state and current_quest no story has a quest left
        // to name.
        Server.Edit(player =>
        {
            foreach (var story in player.Character["accepted_missions"].Objects())
            {
                story["state"] = "Completed";
                story.Remove("current_quest");
            }
            // Whoever calls after the first story does so later.
            player.Hidden["awaited"] = new JsonObject { ["one_too_many"] = Moment.CountDown(Time.GetUtcNow().AddHours(1)) };
        });
        OpenHome();
        Assert.Equal([where, goal], Calls);
        Press(goal);
        // The two goals lead to different panels, and either one will do here.
        RunUntil(() => UIMgr.Instance.IsPanelOpen<MissionResponsePanel>() || UIMgr.Instance.IsPanelOpen<DisputePanel>());
    }

    /// <summary>The battle comes after what has happened.</summary>
    [Fact]
    public void WhoeverIsCalledForHelpReadsWhy()
    {
        LoadConfig();
        SignInAsRisen(25);
        Open<HUD>();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<HUDHideable>());
        Run(UIMgr.Instance.EnsurePanelAsync<SectorMapUIPanel>());
        // Looks for a mission with a negative episode number, no stars yet and a quest waiting.
        // The captain is then put where that quest is, so that its name can be pressed on the home
        // screen.
        var call = Character.Get.accepted_missions.First(mission => mission is { episode: < 0, stars_earned: 0, current_quest: not null });
        Character.Get.location.place = call.current_quest!.placeSymbol!;
        Character.Get.LocationChanged.Raise();
        Frames(5);
        Press(call.current_quest.name!);
        Shown<DisputePanel>();
        Assert.True(Sees(call.description!));
    }

    /// <summary>The fourth level brings the third episode, and the third one the second: that is a dispute.</summary>
    [Fact]
    public void NoEpisodeIsOfferedBeforeTheOneInFrontOfIt()
    {
        Server.Edit(player =>
        {
            var captain = player.Character;
            (captain["level"], captain["xp"], captain["xp_for_next_level"]) = (4, 250, 400);
        });
        // Levels bring their episodes with the first sign-in.
        LoadPlayer();
        OpenHome();
        Assert.Contains("The Lantern Accord", Calls);
        // One mission keeps its quest and still isn't offered, because an open dispute stands
        // before it. Once the disputes are cleared the same call finds it.
        foreach (var story in Character.Get.accepted_missions.Where(mission => mission.symbol != "orchard_fever").ToList()) story.current_quest = null;
        Assert.Null(NextGoal.FindQuest());
        Character.Get.disputes.Clear();
        Assert.Equal("orchard_fever", NextGoal.FindQuest()!.mission!.symbol);
    }

    [Fact]
    public void HarderStarsAreSoughtWhereTheyAreEasiest()
    {
        LoadConfig();
        SignInAsVeteran();
        var episodes = Character.Get.accepted_missions.Where(mission => mission is { main_story: true, dispute_id: 0, IsStandard: true, exclude_from_timeline: false, episode_title.Length: > 0 }).OrderBy(mission => mission.episode).ToList();
        Assert.True(episodes.Count > 1);
        // With 3 of 9 stars everywhere the earliest episode wins the tie. When the last one drops
        // to 2, the fewest stars decide and it comes first.
        foreach (var episode in episodes) (episode.stars_earned, episode.total_stars) = (3, 9);
        Assert.Same(episodes[0], NextGoal.FindEpisodeWithStars());
        episodes[^1].stars_earned = 2;
        Assert.Same(episodes[^1], NextGoal.FindEpisodeWithStars());
    }

    /// <summary>
    /// Single throws when no visible button, or more than one, has the caption, so a false always
    /// speaks of a button that is there.
    /// </summary>
    private static bool IsMain(string caption) => SceneTree.FindAll<Button>().Single(button => button.Object.IsVisibleInHierarchy() && button.Label?.Value == caption).Shine > 0;

    /// <summary>
    /// Loads the player again, which brings in what Server.Edit has changed. The sector map is made
    /// sure of before the last frames, so that the captions have settled when a test reads them.
    /// </summary>
    private void OpenHome()
    {
        LoadConfig();
        LoadPlayer();
        Open<HUD>();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<HUDHideable>());
        Run(UIMgr.Instance.EnsurePanelAsync<SectorMapUIPanel>());
        Frames(5);
    }
}
