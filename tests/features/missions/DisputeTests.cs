/*
 * Checks the disputes of a character: who leads as faction points change, which events are raised,
 * and how a dispute passes from acceptance through its missions to a resolution mission and a
 * winner. The first test feeds JSON straight into the game through ApplyDispute, while the others
 * act on the server through Send, which returns only once a reply is in, so the next line can
 * examine the character. Listeners write into _heard, and the order of its entries is part of what
 * is compared.
 */
using System.Text.Json.Nodes;

namespace Tests.Features.Missions;

public class DisputeTests : GameTest
{
    private readonly List<string> _heard = [];

    private static Character Character => Character.Get;

    /// <summary>
    /// Merges the given fields into dispute 7 of the same player and character. A field that is
    /// left out keeps its value, so a test can send points alone after a first call with names and
    /// min_points.
    /// </summary>
    private static Dispute ApplyDispute(string fields)
    {
        Apply($"'player': {{'id': 1, 'character': {{'id': 5, 'disputes': [{{'id': 7, {fields}}}]}}}}");
        return Character.disputes[0];
    }

    private static void Send(NetMsg.Builder request)
    {
        NetMsg.Response? reply = null;
        // Success and error both fill reply, so the wait below also ends on a refusal, which then
        // fails the test with the text of the request.
        request.OnSuccess(r => reply = r).OnError(r => reply = r).Send();
        RunUntil(() => reply is not null);
        Assert.False(reply!.IsError, reply.RequestText);
    }

    [Fact]
    public void FactionsCompeteForTheLead()
    {
        // Both factions stand at 120 of 100 points. On a tie the first one, Ash, leads, and with
        // both full the dispute can be resolved.
        var dispute = ApplyDispute("'min_points': 100, 'factions': [{'id': 1, 'name': 'Ash', 'points': 120}, {'id': 2, 'name': 'Elm', 'points': 120}]");
        dispute.LeaderChanged.Add(leader => _heard.Add($"{leader.name} leads"));
        foreach (var faction in dispute.factionDatas)
            faction.PointsChanged.Add(points => _heard.Add($"{faction.name} from {points.Before} to {points.Now}"));
        Assert.Equal(("Ash", true, true), (dispute.GetLeader()!.name, dispute.AllFactionsFull, dispute.CanResolve));

        // Ash falls below the 100 it needs while Elm rises and takes the lead. Elm then drops to
        // 140 and still leads.
        ApplyDispute("'factions': [{'id': 1, 'points': 90}, {'id': 2, 'points': 150}]");
        ApplyDispute("'factions': [{'id': 2, 'points': 140}]");
        // The same factions again, as new objects.
        _ = new NetMsg.Response("""
            [{"action": "replace", "player": {"id": 1, "character": {"id": 5, "disputes": [{"id": 7, "factions": [{"id": 1, "points": 90}, {"id": 2, "points": 140}]}]}}}]
            """);
        // Only Elm's rise and the change of lead are heard. The drops from 120 to 90 and from 150
        // to 140 stay silent, and so does the repeat with unchanged points.
        Assert.Equal(["Elm from 120 to 150", "Elm leads"], _heard);
        Assert.False(dispute.AllFactionsFull);
        // Without factions there is none that isn't full, so AllFactionsFull holds, yet CanResolve
        // must still say no.
        Assert.Equal((false, true), (new Dispute().CanResolve, new Dispute().AllFactionsFull));
    }

    /// <summary>A player in the middle of the game decides a dispute for one of its factions.</summary>
    [Fact]
    public void TheLastMissionEndsADispute()
    {
        LoadPanels();
        SignInAsVeteran();
        var dispute = Character.disputes[0];
        var system = Character.navMap!.FindSystem("corrin")!;
        // The system shows the dispute's faction only while the dispute is open, and the last line
        // of the test looks at it again.
        Assert.Equal("faction_dispute", system.FactionToUse);
        dispute.Completed.Add(() => _heard.Add("completed"));
        Character.DisputeCompleted.Add(over => _heard.Add($"won by {over.GetWinner()!.name}"));
        Assert.Null(dispute.GetResolutionMission());
        Assert.Equal(Character.disputes.SelectMany(open => open.factionDatas).Select(faction => faction.name), Character.FactionsInCurrentDisputes().Select(faction => faction?.name));

        Send(NetMsg.Post("dispute/start_resolution").Param("id", dispute.id).Param("mission_id", 6011));
        var mission = dispute.GetResolutionMission()!;
        Assert.Equal(("accord_compact", dispute, true), (mission.symbol, mission.GetDispute(), dispute.HasQuest));

        var quest = (Quest.NarrativeQuest)mission.current_quest!;
        quest.ResumeAsync().Forget();
        // The quest has to be started before an answer is chosen, so the test waits for the status
        // and not just for the call.
        RunUntil(() => quest.status == Quest.Status.Started);
        quest.ChooseResponseAsync("s0", 0).Forget();
        // Two entries are due, one from the dispute and one from the character. The dispute's own
        // event comes first.
        RunUntil(() => _heard.Count == 2);
        Assert.Equal(["completed", "won by Ostran Compact"], _heard);
        Assert.DoesNotContain(dispute, Character.disputes);
        Assert.NotEqual("faction_dispute", system.FactionToUse);
    }

    /// <summary>From the captain's first levels to the end of the last dispute.</summary>
    [Fact]
    public void DisputesComeWithTheCaptainsLevelAndCanBeDecidedForEachSide()
    {
        // The permission is put into the account before the player is loaded, as the test goes on
        // to send admin requests.
        Server.Edit(player => player.Account["entitlements"]!["claimed"] = new JsonArray(new JsonObject { ["symbol"] = "game_admin_permission", ["state"] = "claimed" }));
        LoadPlayer();
        Assert.Empty(Character.disputes);
        Send(NetMsg.Get("admin/give_character_xp").Param("xp", 10_000));
        Assert.Equal(["dispute_the_lantern_accord", "dispute_the_singing_trees", "dispute_good_war"], Character.disputes.Select(dispute => dispute.symbol));
        Assert.NotNull(Character.GetMissionBySymbol("small_hours"));

        // A decided dispute leaves Character.disputes during the loop, so the loop runs over a
        // copy.
        foreach (var dispute in Character.disputes.ToArray())
        {
            // Whoever looks at the missions of a dispute has not begun them.
            var missions = dispute.FetchMissionsAsync();
            RunUntil(() => missions.IsCompleted);
            Assert.Null(missions.Result.Resolution);
            Send(DisputeMessages.Accept(dispute.id));
            Assert.True(dispute.IsStarted && dispute.HasQuest);
            Send(NetMsg.Get("admin/complete_dispute_missions").Param("dispute", dispute.symbol!));
            // With its missions complete the dispute has no quest to offer until a resolution is
            // started.
            Assert.Equal((100, false), (Character.GetMissionById(dispute.first_mission_id)!.PercentComplete, dispute.HasQuest));

            var winner = dispute.factionDatas[^1];
            // The side is chosen by the mission: each faction has its own resolution_mission_id,
            // and the faction whose mission is finished wins.
            Send(DisputeMessages.StartResolution(dispute.id, winner.resolution_mission_id));
            if (dispute.GetResolutionMission()!.current_quest is Quest.NarrativeQuest story)
            {
                Send(NetMsg.Get("quest/start").Param("id", story.id).Param("continuum", false));
                Send(NetMsg.Get("quest/choose").Param("id", story.id).Param("event_instance_id", -1).Param("screen", "s0").Param("button", 0));
            }
            // One that is settled by deeds.
            else Send(NetMsg.Get("admin/skip_dispute").Param("dispute", dispute.symbol!));
            Assert.Equal(winner.id, Character.FindDisputeHistoryByEpisode(dispute.episode)!.faction_id);
        }
        Assert.Empty(Character.disputes);
    }

    /// <summary>Whoever has the level for all of a story is told it in its order, and whichever side has won, it goes on.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void AStoryGoesOnWhenWhatComesBeforeIsOver(int side)
    {
        Server.Edit(player => player.Account["entitlements"]!["claimed"] = new JsonArray(new JsonObject { ["symbol"] = "game_admin_permission", ["state"] = "claimed" }));
        LoadPlayer();
        Send(NetMsg.Get("admin/give_character_xp").Param("xp", 40_000));
        // The level is high enough for the whole story from the start, so only the end of the
        // mission before can bring the next one.
        foreach (var (before, next) in new[] { ("end_of_the_map", "slow_ahead"), ("slow_ahead", "other_cup") })
        {
            Assert.Null(Character.GetMissionBySymbol(next));
            Send(NetMsg.Get("admin/skip_mission").Param("mission", before));
            Assert.NotNull(Character.GetMissionBySymbol(next));
        }
        var dispute = Character.disputes.Single(dispute => dispute.symbol == "dispute_in_tow");
        Send(DisputeMessages.Accept(dispute.id));
        Send(NetMsg.Get("admin/complete_dispute_missions").Param("dispute", dispute.symbol!));
        // The two rows of the theory pick the first and the second faction, so the story is shown
        // to go on after either has won.
        var winner = dispute.factionDatas[side];
        Send(DisputeMessages.StartResolution(dispute.id, winner.resolution_mission_id));
        // Starting the resolution isn't enough. The next mission appears only once the dispute is
        // over.
        Assert.Null(Character.GetMissionBySymbol("lamp_in_the_window"));
        Send(NetMsg.Get("admin/skip_dispute").Param("dispute", dispute.symbol!));
        Assert.NotNull(Character.GetMissionBySymbol("lamp_in_the_window"));
        Assert.Equal(winner.id, Character.FindDisputeHistoryByEpisode(dispute.episode)!.faction_id);
    }
}
