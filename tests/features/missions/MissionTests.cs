/*
 * Feeds hand-written server replies into the client's objects and checks the missions, quests,
 * rewards and navigation map that come out, along with the events they raise. Most tests merge a
 * fragment through Apply, which updates objects already known by id, so one reply after another
 * works on the same mission 7 and a field left out keeps its value. Deletions go through a
 * NetMsg.Response instead. Listeners write into _heard, whose content and order are then compared.
 * A few tests read or build their objects directly and need no reply.
 */
namespace Tests.Features.Missions;

/// <summary>Missions and quests as replies change them, and what the player hears of it.</summary>
public class MissionTests : GameTest
{
    private readonly List<string> _heard = [];

    private static Character Character => Character.Get;

    /// <summary>
    /// Wraps the fields in the path from player 1 over character 5 to mission 7 and then looks that
    /// mission up. The ids are fixed, so a second call in the same test changes the mission that
    /// the first one made.
    /// </summary>
    private static Mission ApplyMission(string fields)
    {
        Apply($"'player': {{'id': 1, 'character': {{'id': 5, 'accepted_missions': [{{'id': 7, {fields}}}]}}}}");
        return Character.GetMissionById(7)!;
    }

    /// <summary>
    /// Goes straight to the response, so the records are strict JSON with double quotes, unlike the
    /// single-quoted fragments for Apply. The innermost id names what is deleted.
    /// </summary>
    private static void Delete(string records) => Assert.False(new NetMsg.Response($$"""[{"action": "delete", {{records}}}]""").IsError);

    /// <summary>
    /// What is passed as more has to begin with its own comma, because it lands right behind the
    /// progress object: Level(2, 3) gives a level with two of three goals and nothing else.
    /// </summary>
    private static string Level(int progress, int goals, string more = "") => $"{{'progress': {{'goal_progress': {progress}, 'goals': {goals}}} {more}}}";

    [Fact]
    public void TheEndOfAMissionIsToldOnce()
    {
        Character.MissionCompleted.Add(mission => _heard.Add($"{mission.symbol} is over"));
        ApplyMission("'symbol': 'wake', 'state': 'Started'");
        Assert.Empty(_heard);
        // The same state twice must be heard once: the change to Completed counts, not the arrival
        // of the word.
        ApplyMission("'state': 'Completed'");
        ApplyMission("'state': 'Completed'");
        Assert.Equal(["wake is over"], _heard);
        // A mission already over leaves the list silently, so the count stays at one.
        Delete(""" "character": {"id": 5, "accepted_missions": [{"id": 7}]} """);
        Assert.Single(_heard);
        Assert.Empty(Character.accepted_missions);

        var mission = ApplyMission("'symbol': 'tide', 'state': 'Started', 'current_quest': {'id': 3, 'quest_type': 'NarrativeQuest', 'status': 'Started'}");
        var quest = mission.current_quest!;
        // A mission deleted while still Started counts as completed. Its end is told, its quest is
        // completed and detached, and quest 3 can no longer be found by its id.
        Delete(""" "mission": {"id": 7} """);
        Assert.Equal(["wake is over", "tide is over"], _heard);
        Assert.Equal((Quest.Status.Completed, Mission.State.Completed, true), (quest.status, mission.state, mission.current_quest is null));
        Assert.Null(NetMsg.GetInstanceById<Quest>(3));
    }

    [Fact]
    public void WhatWaitsForTheNextQuestRunsOnceAfterItsReply()
    {
        // The quest_type picks the class that is created, and the quest gets a link back to the
        // mission that holds it.
        var mission = ApplyMission("'current_quest': {'id': 3, 'quest_type': 'ConflictQuest'}");
        Assert.IsType<Conflict.ConflictQuest>(mission.current_quest);
        Assert.Same(mission, mission.current_quest!.mission);
        // The text is put together when the callback runs, so it shows which state the mission had
        // at that moment.
        mission.CallAfterQuestComplete(() => _heard.Add($"on to {mission.current_quest?.name} of {mission.description}"));

        // A reply without current_quest changes no quest, and the callback goes on waiting.
        ApplyMission("'state': 'Started'");
        Assert.Empty(_heard);
        // The new quest comes first and the description changes twice in one reply. Hearing "new"
        // rather than "old" proves that the callback waits until the whole reply is merged.
        Apply("""
            'mission': {'id': 7, 'current_quest': {'id': 4, 'quest_type': 'ShipBattleQuest', 'name': 'Ram'}, 'description': 'old'},
            'player': {'id': 1, 'character': {'id': 5, 'accepted_missions': [{'id': 7, 'description': 'new'}]}}
            """);
        // The quest changes again, but the callback was used up by the first change.
        ApplyMission("'current_quest': null");
        Assert.Equal(["on to Ram of new"], _heard);
    }

    [Fact]
    public void ProgressCountsTheQuestsThatCanBePlayedAgain()
    {
        var mission = ApplyMission($$"""
            'type': 'Continuum', 'quests': [
              {'id': 1, 'quest_type': 'ConflictQuest', 'mastery_levels': [{{Level(2, 3)}}, {{Level(5, 6)}}, {{Level(0, 0)}}]},
              {'id': 2, 'quest_type': 'ShipBattleQuest', 'mastery_levels': [{{Level(0, 3, ", 'jackpots': [{'id': 1, 'claimed': true, 'can_reclaim': true}]")}}]},
              {'id': 3, 'quest_type': 'ConflictQuest'},
              {'id': 4, 'quest_type': 'NarrativeQuest', 'mastery_levels': [{{Level(3, 3)}}]}]
            """);
        // Three of the four quests count, as the story is left out, and one of them is completed:
        // 1 of 3 gives 33 percent as a whole number. An unknown quest id answers -1, which keeps
        // it apart from the 0 of an unfinished one.
        var (completed, total, awarded, stars) = (0, 0, 0, 0);
        mission.GetCompletion(ref completed, ref total);
        mission.GetStarsForMastery(Quest.MasteryLevel.Elite, ref awarded, ref stars);
        Assert.Equal((1, 3, 2, 9, 33f), (completed, total, awarded, stars, mission.PercentComplete));
        Assert.Equal((1, 0, -1), (mission.QuestCompleted(1), mission.QuestCompleted(2), mission.QuestCompleted(9)));

        // Progress adds up all levels: 2 + 5 + 0 of 3 + 6 + 0 gives 7 of 9.
        var quest = mission.quests![0];
        Assert.Equal((7, 9, true, false), (quest.Progress.progress, quest.Progress.goal, quest.IsContinuum, quest.AllowWarp));
        Assert.False(mission.HasResettabledReward);
        // The claimed jackpot gave false while it could be reclaimed; sent again without
        // can_reclaim, it gives true.
        ApplyMission("'quests': [{'id': 2, 'mastery_levels': [{'jackpots': [{'id': 1, 'claimed': true}]}]}]");
        Assert.True(mission.HasResettabledReward);

        // An explicit null clears the list, where a missing field would keep it. With nothing to
        // count the percentage is 0, not a division by zero.
        ApplyMission("'quests': null");
        Assert.Equal((null, 0f), (mission.quests, mission.PercentComplete));
    }

    [Fact]
    public void JackpotsStandBeforeTheOtherRewards()
    {
        var level = Read<QuestMastery>("""
            {'energy_cost': 10, 'rewards': [{'name': 'plain'}], 'jackpots': [
              {'id': 1, 'claimed': true, 'can_reclaim': true, 'reward': [{'name': 'first'}, {'name': 'ignored'}]},
              {'id': 2, 'claimed': true, 'reward': [{'name': 'second'}]}, {'id': 3, 'reward': []}]}
            """);
        // A jackpot adds the first entry of its reward list, so "ignored" is dropped and the empty
        // list of jackpot 3 adds nothing.
        Assert.Equal(["first", "second", "plain"], level.AllRewards.Select(reward => reward.name!));
        // Jackpot 1 is claimed but can be reclaimed, 2 is claimed for good, 3 is unclaimed, and 4
        // doesn't exist.
        Assert.Equal([true, false, true, false], new[] { 1, 2, 3, 4 }.Select(level.ClaimableJackpot));
        Assert.True(level.AllRewards[0] is { jackpot: true, claimed: true, Unstackable: true });
    }

    /// <summary>
    /// The path lists screens and answers in the order they were played, and the last entry that
    /// starts with "s" is the current screen; the "r0" behind "s12r0" is skipped. The index takes
    /// all digits, so it is 12 and not 1.
    /// </summary>
    [Theory]
    [InlineData(null, "", 0)]
    [InlineData("s3r0r2", "s3r0r2", 3)]
    [InlineData("s0r0r1,r1,s12r0,r0", "s12r0", 12)]
    public void ADialogueKnowsItsScreen(string? path, string screen, int index)
    {
        var quest = new Quest.NarrativeQuest { current_quest_path = path };
        Assert.Equal((screen, index), (quest.GetCurrentQuestScreenId(), Quest.NarrativeQuest.GetScreenIndex(screen)));
        Assert.Equal([0, 2, 11], Quest.NarrativeQuest.GetScreenResponseIds("s3r0r2r11"));
    }

    [Fact]
    public void TheMapTellsWhatHasChanged()
    {
        static void ApplyMap(string fields) => Apply($"'player': {{'id': 1, 'character': {{'id': 5, 'navmap': {{{fields}}}}}}}");
        ApplyMap("'places': [{'id': 1, 'symbol': 'dock', 'system': 'pell', 'client_asset': {'system': 'pell', 'place': 'a'}}], 'systems': [{'id': 2, 'symbol': 'pell', 'x': 4, 'y': 5}]");
        var map = Character.navMap!;
        // The listeners come after the first reply, so only what later replies change is heard.
        map.OnPlacesChanged.Add(() => _heard.Add("places"));
        map.OnSystemsChanged.Add(() => _heard.Add("systems"));
        Assert.Empty(map.GetKnownSystems());
        // Two systems in one reply raise one event, and the places, not mentioned, raise none. A
        // system is known once it has a display name, so number 3 stays out.
        ApplyMap("'systems': [{'id': 2, 'display_name': 'Pell'}, {'id': 3}]");
        Assert.Equal(["systems"], _heard);
        Assert.Equal("Pell", Assert.Single(map.GetKnownSystems()).displayName);
        Assert.Equal(("map_pell_a", "map/pell/a"), (map.FindPlace("dock")!.MapFile, map.FindPlace("dock")!.clientAsset!.mapImage));

        // The quest knows only the symbol of its place; the position comes from that place's
        // system, pell at 4, 5.
        var mark = new NavMapCallToAction(new Quest { id = 8, placeSymbol = "dock" });
        Assert.Equal((MapCallToActionPrefab.State.New, new Vector2(4, 5)), (mark.state, mark.position));
        Assert.Equal(MapCallToActionPrefab.State.InProgress, new NavMapCallToAction(new Mission { state = Mission.State.Completed }).state);
    }
}
