/*
 * Checks which missions, quests and disputes call the player on the star map, in which order, and
 * which of them count as unvisited. Most tests apply a small captain as JSON, let the manager sort
 * the calls anew and read its list, caption and count; two use a full player to cover hearsay and
 * a reload from the server. The sorted list doesn't follow the captain by itself here, so
 * SetSortedCallsToAction comes after each change. The manager is shared by the whole process and
 * is therefore reset before and after each test.
 */
using LocalServer;
using static NavMapCallToAction.ExternalType;
using State = MapCallToActionPrefab.State;

namespace Tests;

/// <summary>What calls the player on the star map.</summary>
public sealed class CallToActionTests : GameTest
{
    /// <summary>
    /// A piece of JSON without outer braces, which ApplyCaptain puts among the captain's fields.
    /// The dock lies in Ash, so quests there are placed at 4, 5.
    /// </summary>
    private const string Map = "'navmap': {'id': 1, 'systems': [{'id': 1, 'symbol': 'ash', 'display_name': 'Ash', 'x': 4, 'y': 5}], 'places': [{'id': 1, 'symbol': 'dock', 'system': 'ash'}]}";

    public CallToActionTests() => CallToActionManager.Reset();

    private static CallToActionManager Calls => CallToActionManager.instance;

    /// <summary>
    /// The next test class would otherwise inherit the calls and the position of this one.
    /// </summary>
    public override void Dispose()
    {
        CallToActionManager.Reset();
        base.Dispose();
    }

    [Fact]
    public void WhatWaitsIsGatheredInItsOrder()
    {
        LoadPlayerTexts();
        ApplyCaptain(Map + """
            , 'accepted_missions': [
                {'id': 1, 'state': 'Completed', 'type': 'Standard', 'episode_title': 'Old', 'exclude_from_timeline': true},
                {'id': 2, 'state': 'Completed', 'type': 'Standard', 'episode_title': 'Done', 'marker': [1, 1]},
                {'id': 3, 'state': 'Unstarted', 'type': 'Standard', 'episode_title': 'Next', 'marker': [4, 5]},
                {'id': 4, 'state': 'Started', 'type': 'Standard', 'dispute_id': 9, 'episode_title': 'Part of a dispute'},
                {'id': 5, 'state': 'Started', 'type': 'Standard', 'current_quest': {'id': 50, 'quest_type': 'NarrativeQuest', 'place': 'dock', 'status': 'Unstarted'}}],
            'disputes': [{'id': 9, 'systems': ['ash'], 'marker': [7, 7]}],
            'freestanding_quests': [{'id': 60, 'quest_type': 'NarrativeQuest', 'place': 'dock', 'status': 'Completed'}, {'id': 61, 'quest_type': 'NarrativeQuest', 'place': 'dock', 'status': 'Started'}]
            """);
        // Of the entries above, mission 1 is left out by its own flag, mission 4 is covered by
        // dispute 9, mission 5 appears as its quest 50, and quest 60 is completed.
        Calls.SetSortedCallsToAction();
        // New calls come before those in progress, and the completed mission 2 comes last although
        // its state reads InProgress. It is also the one that isn't counted, so 5 calls give 4
        // unvisited.
        Assert.Equal(
            [(mission, 3, State.New), (quest, 50, State.New), (dispute, 9, State.InProgress), (quest, 61, State.InProgress), (mission, 2, State.InProgress)],
            Calls.all.Select(call => (call.externalType, call.externalId, call.state)));
        // Three are at the same point, and a new one counts most.
        // What is over is no news, and not what comes next.
        Assert.Equal(("Show next story (4)", 4), (Calls.PositionString, Calls.NumUnvisited));
        // One call is kept for each point: 3 stands for itself and the quests 50 and 61 at 4, 5,
        // then 9 at 7, 7 and 2 at 1, 1.
        Assert.Equal([3, 9, 2], Calls.prioritizedByLocation.Select(call => call.externalId));
    }

    [Fact]
    public void TheNextOneCountsAsSeenAlsoAfterNews()
    {
        LoadPlayerTexts();
        ApplyCaptain("'disputes': [{'id': 1, 'systems': []}, {'id': 2, 'systems': []}, {'id': 3, 'systems': []}]");
        Calls.SetSortedCallsToAction();
        Assert.Equal(("Show next story (3)", 3), (Calls.PositionString, Calls.NumUnvisited));
        // From no position, Previous leads to the last call. Next then wraps round to the first,
        // so all three have been visited after one more step.
        Assert.Equal(3, Calls.LocateCallToAction(CallToActionManager.Direction.Previous)!.externalId);
        Assert.Equal(1, Calls.LocateCallToAction(CallToActionManager.Direction.Next)!.externalId);
        Assert.Equal(2, Calls.LocateCallToAction(CallToActionManager.Direction.Next)!.externalId);
        Calls.SetSortedCallsToAction();
        // Sorting again keeps both the place, the second of three, and the visits.
        Assert.Equal(("Show next story 2/3", 0), (Calls.PositionString, Calls.NumUnvisited));

        // What the player has come for is gone.
        Character.Get.disputes.RemoveAt(1);
        // Dispute 2, where the player stood, is gone. With no position left, the caption falls
        // back to the bare number of calls.
        Calls.SetSortedCallsToAction();
        Assert.Equal("Show next story (2)", Calls.PositionString);
    }

    /// <summary>Whoever asks where something is found hears of stories that haven't come to him yet.</summary>
    [Fact]
    public void WhatTheCaptainHasOnlyHeardOfDoesNotCallHim()
    {
        LoadConfig();
        SignInAsRisen(8);
        Calls.SetSortedCallsToAction();
        // Noted before anything is fetched, because hearsay must change neither the calls nor the
        // next episode with stars.
        var (calls, stars) = (Calls.all.Count, NextGoal.FindEpisodeWithStars()?.symbol);
        // The ids of all missions in the server's world that this captain doesn't have yet.
        var later = new World()["missions"].Objects().Select(static mission => mission.Int("id")).Where(static id => Character.Get.GetMissionById(id) is null).ToList();
        Assert.All(Run(Character.Get.missionFetcher.FetchAsync(later)), static mission => Assert.True(mission!.IsHearsay));
        Calls.SetSortedCallsToAction();
        Assert.Equal((calls, stars), (Calls.all.Count, NextGoal.FindEpisodeWithStars()?.symbol));
        // One that begins is his, whatever he had heard.
        Do(NetMsg.Get("mission/accept").Param("symbol", "assembly_of_tides"));
        Calls.SetSortedCallsToAction();
        // Accepting turns a mission that was fetched as hearsay into one of his own, which adds
        // exactly one call.
        Assert.Equal(calls + 1, Calls.all.Count);
    }

    [Fact]
    public void WhatWasLookedAtIsNoNewsAfterANewStart()
    {
        SignInAsVeteran();
        Calls.SetSortedCallsToAction();
        var (before, seen) = (Calls.NumUnvisited, Calls.LocateCallToAction(CallToActionManager.Direction.Next)!);
        // The visit has to be on the captain's record before the client forgets everything, or the
        // reload would have nothing to bring back.
        RunUntil(() => Character.Get.HasVisitedCallToAction(seen));

        // All that the client knew by itself is gone.
        CallToActionManager.Reset();
        // Clears the client's copy, so that what is known after LoadPlayer can only have come from
        // the server.
        Character.Get.navMapCallsToAction.Clear();
        LoadPlayer();
        Calls.SetSortedCallsToAction();
        // One call was visited, so one fewer is unvisited than before.
        Assert.Equal(before - 1, Calls.NumUnvisited);
    }

    /// <summary>
    /// The captions are compared in English, so the language is set before the manager builds them.
    /// </summary>
    private static void LoadPlayerTexts() => LanguageManager.SetLanguage("en");

    /// <summary>
    /// Wraps the fields in a captain with a fixed id. Doubled braces stand for single ones in the
    /// JSON.
    /// </summary>
    private static void ApplyCaptain(string fields) => Apply($"'player': {{'id': 1, 'character': {{'id': 5, {fields}}}}}");
}
