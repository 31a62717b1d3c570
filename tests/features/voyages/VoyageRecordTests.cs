/*
 * Checks how voyage records take in the server's JSON, and what the client works out from them:
 * notices, running time, crew and due rewards. Merge applies a partial update to a record that
 * already exists, as later server messages do, while Apply feeds whole messages to the client's
 * state. Several tests depend on the order of steps: listeners are added before the update they
 * should hear, and time leaps only after the record that sets the timers.
 */
using CorvaneEngine;
using ServerState.Voyage;
using Voyages;

namespace Tests.Features.Voyages;

/// <summary>Voyages as the server sends them, and when they call for the player.</summary>
public class VoyageRecordTests : GameTest
{
    /// <summary>
    /// Fields missing from the JSON keep their values, so updates can come in pieces.
    /// </summary>
    private static void Merge(Voyage voyage, string json) => JsonSerializable.Deserialize(voyage, Parse(json), ListMode.kMerge);

    /// <summary>
    /// Lets tests write JSON with single quotes. Every one of them is replaced, so no value may
    /// contain an apostrophe.
    /// </summary>
    private static IDictionary<string, object?> Parse(string json) =>
        (IDictionary<string, object?>)Core.Serialization.SmallerJSON.Json.Deserialize(json.Replace('\'', '"'))!;

    [Fact]
    public void OnlyAnEventsVoyageNamesItsEvent()
    {
        // The event's numbers are in the JSON, but the type isn't an event's, so they read as 0.
        var voyage = Read<Voyage>("{'id': 1, 'voyage_type': 'dilemma', 'event_instance_id': 9, 'phase_id': 2}");
        Assert.Equal((false, 0, 0), (voyage.IsVoyageEvent(), voyage.eventInstanceId, voyage.phaseId));
        // The event's id and the phase come in separate updates, and the second must not wipe out
        // the first.
        Merge(voyage, "{'voyage_type': 'encounter', 'event_instance_id': 9}");
        Merge(voyage, "{'phase_id': 2}");
        Assert.Equal((true, 9, 2), (voyage.IsVoyageEvent(), voyage.eventInstanceId, voyage.phaseId));
        Assert.True(Read<VoyageDescription>("{'voyage_type': 'encounter'}").IsVoyageEvent);
    }

    [Fact]
    public void EveryWordOfItsStateIsHeard()
    {
        var voyage = Read<Voyage>("{'id': 1, 'state': 'started', 'hp': 5, 'log_index': 3}");
        Assert.Equal(default, voyage.LastRefreshTime);
        var heard = new List<object>();
        voyage.StateChanged.Add(state => heard.Add(state));
        voyage.HpChanged.Add(hp => heard.Add(hp));
        // Nothing differs from what is known, yet both listeners are called, the state before the
        // antimatter. A listener can't take a call as proof of a change.
        Merge(voyage, "{'id': 1, 'state': 'started', 'hp': 5, 'log_index': 3}");
        Assert.Equal([Voyage.State.started, 5], heard);
        Assert.Equal(Clock.UtcNow, voyage.LastRefreshTime);
    }

    /// <summary>
    /// A dilemma due in 60 seconds calls the player. An event's voyage depends on its phase too:
    /// event 9 ends after 30 seconds, before the encounter at 60, whereas event 77 isn't among the
    /// player's events and doesn't hold the call back.
    /// </summary>
    [Theory]
    [InlineData("'next_interaction': 'dilemma', 'time_till_next_interaction': 60", "The Lark has come to a choice that only you can make.")]
    [InlineData("'next_interaction': 'dilemma', 'time_till_next_interaction': 0", "")]
    [InlineData("'next_interaction': 'tea', 'time_till_next_interaction': 60", "")]
    [InlineData("'time_till_next_interaction': 60", "")]
    [InlineData("'voyage_type': 'encounter', 'event_instance_id': 77, 'next_interaction': 'encounter', 'time_till_next_interaction': 60", "Somebody stands in the way of the Lark.")]
    [InlineData("'voyage_type': 'encounter', 'event_instance_id': 9, 'next_interaction': 'encounter', 'time_till_next_interaction': 60", "")]
    public void ThePlayerIsCalledWhenADecisionIsNear(string fields, string expected)
    {
        LoadPlatform();
        var heard = new List<string>();
        Notification.instance.OnToast.Add(heard.Add);
        // The player comes first, because the voyage refers to the ship by its id, 2, and to the
        // event by 9.
        Apply("'player': {'id': 1, 'character': {'id': 5, 'ships': [{'id': 2, 'name': 'Lark'}], 'events': [{'id': 1, 'instance_id': 9, 'phases': [{'id': 1, 'seconds_to_end': 30}]}]}}");
        Apply($"'character': {{'id': 5, 'voyage': [{{'id': 1, 'ship_id': 2, 'ship_name': '', {fields}}}]}}");
        // Two seconds beyond the 60, so that a notice which is due has come.
        Time.Leap(TimeSpan.FromSeconds(62));
        Frames(2);
        Assert.Equal(expected, string.Join(", ", heard));
    }

    /// <summary>The clock goes on in steps that are tiny beside a long voyage.</summary>
    [Fact]
    public void TheTimeOfALongVoyageNeverJumps()
    {
        Apply("'player': {'id': 1, 'character': {'id': 5, 'voyage': [{'id': 1, 'state': 'started', 'voyage_duration': 100000}]}}");
        var voyage = VoyageService.Instance.FindVoyageById(1)!;
        var clock = VoyageService.RefreshVoyagesTimersCoroutine();
        var begin = Clock.UnscaledTime;
        // Near 100000, neighbouring float values lie 1/128 apart. Adding each frame's short step
        // to such a number would round every time, and 2000 roundings could exceed the 0.1 allowed
        // below.
        for (var i = 0; i < 2000; i++)
        {
            Frames(1);
            clock.MoveNext();
        }
        var shown = voyage.duration;
        Assert.Equal(Clock.UnscaledTime - begin, shown - 100000, 0.1);
        // The server counts whole seconds. Its value, cut down from the one shown, must not set
        // the clock back by the fraction.
        Merge(voyage, $"{{'id': 1, 'voyage_duration': {(int)shown}}}");
        Assert.Equal(shown, voyage.duration);
    }

    [Fact]
    public void WhoIsOnBoardIsThePlayersOwnCrewMember()
    {
        SignInAsVeteran();
        var voyage = VoyageService.Instance.FindActiveCommon()!;
        var rosalind = Character.Get.FindCrew(35)!;
        // The slot, the character and the registry of instances must hold the same object, or a
        // change to one would not be seen in the others.
        Assert.Same(rosalind, voyage.crewSlots[4].crew);
        Assert.Same(rosalind, NetMsg.GetInstanceById<OwnedCrew>(35));
        Assert.Equal(("Rosalind Tarn", CrewActiveStatus.OnVoyage, true), (rosalind.Name, rosalind.ActiveStatus, Character.Get.FindShip(voyage.shipId)!.IsOnVoyage));
        Assert.Equal((2, "soft_currency_icon"), (voyage.Rewards().Count, voyage.Rewards()[0].icon!.file));
        Assert.Null(VoyageService.Instance.FindCompletedCommon());
    }

    [Fact]
    public void SkillsThatWereNotUsedAddToTheNextContest()
    {
        Time.Zone = TimeZoneInfo.Utc;
        var crew = Read<EncounterCrewInfo>("{'unused_skills': {'science_skill': {'skill': 'science_skill', 'min': 3, 'max': 8}}}");
        // Unused science adds its 3 to 8. A skill without an entry adds (0, 0) instead of failing.
        Assert.Equal(((3, 8), (0, 0)), (crew.ExtractBonus(Skill.science_skill), crew.ExtractBonus(Skill.command_skill)));
        Assert.Equal("00:00", new NarrativeEvent().EventTime);
    }

    /// <summary>A reward comes with each line whose number the frequency divides.</summary>
    [Theory]
    [InlineData("'state': 'started', 'log_index': 10, 'rewards_frequency': 7", 65)]
    [InlineData("'state': 'started', 'log_index': 13, 'rewards_frequency': 7", 5)]
    [InlineData("'state': 'started', 'log_index': 10, 'rewards_frequency': 0", 5)]
    [InlineData("'state': 'failed', 'log_index': 13", -1)]
    [InlineData("'state': 'started', 'log_index': 13, 'dilemma': {'id': 1, 'state': 'unresolved'}", -1)]
    public void AnEventsPointsAreAskedForWhenThereCanBeAny(string fields, int seconds)
    {
        var voyage = Read<Voyage>("{'id': 1, 'log_index': 1}");
        Merge(voyage, $"{{'id': 1, 'time_to_next_event': 5, 'narrative_events_frequency': 20, {fields}}}");
        // Looks one second before the time and one second after it. For -1 the first leap is 0,
        // and two seconds later there must still be nothing to ask for.
        Time.Leap(TimeSpan.FromSeconds(Math.Max(0, seconds - 1)));
        Assert.False(VoyageService.Instance.CanGenerateNewReward(voyage));
        Time.Leap(TimeSpan.FromSeconds(2));
        Assert.Equal(seconds >= 0, VoyageService.Instance.CanGenerateNewReward(voyage));
    }
}
