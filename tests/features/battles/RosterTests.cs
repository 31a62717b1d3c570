/*
 * Tests the roster of the battle stations, first by itself and then as the game keeps it. The
 * first two tests call a Roster directly and watch its change signal, its copies and its
 * comparison. The others feed server messages into the game and look at what follows for the
 * advice after a defeat and for who sits where.
 */
using BattleStations;

namespace Tests.Features.Battles;

/// <summary>The crew at the battle stations: on screens, and by the word of the server.</summary>
public class RosterTests : GameTest
{
    private static readonly OwnedCrew _ada = new() { id = 12 }, _bo = new() { id = 7 };

    [Fact]
    public void EachChangeOfAStationIsHeardOnce()
    {
        var roster = new Roster();
        var changes = 0;
        roster.Changed.Add(() => changes++);
        Assert.Null(roster.ToArray());

        roster.AddCrew(_ada, 1);
        roster.AddCrew(_ada, 1);
        // Neither seating the same member again nor removing somebody who doesn't sit there counts
        // as a change.
        roster.RemoveCrew(_bo, 1);
        roster.AddCrew(_ada, 3);
        // Seating her at 3 doesn't take her from 1: she counts twice, and her index is the first
        // of the two.
        Assert.Equal((2, 1, 2), (changes, roster.IndexOfCrew(_ada), roster.CrewCount));
        // Without a station she leaves both seats, and each is heard as a change of its own, from
        // 2 to 4.
        roster.RemoveCrew(_ada);
        Assert.Equal((4, false), (changes, roster.HasCrew));

        // Stations outside the range, 5 above and -1 below, change nothing and log one error each.
        roster.AddCrew(_ada, 5);
        roster.RemoveCrew(_ada, -1);
        Assert.Equal(4, changes);
        Assert.Equal(2, Logged.Count(entry => entry.Message == "Ship battle slot is greater than allowed"));
    }

    [Fact]
    public void ACopyGoesItsOwnWay()
    {
        var roster = new Roster();
        roster.AddCrew(_ada, 0);
        roster.AddCrew(_bo, 3);
        // The ids follow the stations, and the empty ones between 0 and 3 leave no gap.
        Assert.Equal("12, 7", roster.IdStringFromRoster());
        var copy = roster.Clone();
        Assert.True(roster.HasSameCrew(copy));
        // The copy now holds the same two in each other's seats, which is enough to differ.
        copy.AddCrew(_bo, 0);
        copy.AddCrew(_ada, 3);
        Assert.Equal((false, false, false), (roster.HasSameCrew(copy), roster.HasSameCrew(null), roster.HasSameCrew(new(2))));
    }

    /// <summary>The ship raises evasion, and so does whoever sits there.</summary>
    [Theory]
    [InlineData(10, "Attack", true)]
    [InlineData(250, "Evasion", false)]
    [InlineData(0, "Attack", false)]
    public void AfterADefeatOneHearsOfSomebodyFreeWhoWouldRaiseSomethingElse(int skill, string raised, bool isAdvised)
    {
        // Four dollar signs make four braces mark a value, so that the single ones of the JSON
        // stay as they are. Member 7 sits at the one station with skill 100, and member 8 is free.
        Apply($$$$"""
            'player': {'id': 1, 'character': {'id': 5, 'current_ship_id': 3, 'ships': [{'id': 3, 'battle_stations': [{'skill': 'command_skill'}], 'actions': [{'bonus_type': 'Evasion', 'bonus_amount': 5}]}], 'crew': [
                {'id': 7, 'passive_status': 'InBattleStation', 'passive_id': 5, 'passive_index': 0, 'skills': {'command_skill': {'core': 100}}, 'action': {'bonus_type': 'Evasion', 'bonus_amount': 5}},
                {'id': 8, 'skills': {'command_skill': {'core': {{{{skill}}}}}}, 'action': {'bonus_type': '{{{{raised}}}}', 'bonus_amount': 5}}]}}
            """);
        Assert.Equal(isAdvised, ShipBattle.BattleAdvice.For(hasUsedAbilities: true) == "BattleBetterCrewAboard");
    }

    [Fact]
    public void CrewSitWhereTheServerSays()
    {
        // Updates merge into what is known, so a later call may name just the fields that change.
        void Crew(string fields) => Apply($"'player': {{'id': 1, 'character': {{'id': 5, 'crew': [{{{fields}}}]}}}}");
        Crew("'id': 7, 'passive_status': 'InBattleStation', 'passive_id': 5, 'passive_index': 2");
        var (stations, member) = (Character.Get.battleStations, Character.Get.FindCrew(7)!);
        Assert.Same(member, stations.GetCrew(2));

        // Somebody in buy-back keeps the seat and still counts, but GetCrew doesn't hand them out.
        Crew("'id': 7, 'passive_index': 4, 'in_buy_back_state': true");
        Assert.Equal((4, null, 1), (stations.IndexOfCrew(member), stations.GetCrew(4), stations.CrewCount));
        // A seat belongs to this character just while passive_id is the character's own id, 5.
        Crew("'id': 7, 'passive_id': 99");
        Assert.False(stations.HasCrew);

        Crew("'id': 7, 'passive_id': 5");
        Assert.False(new NetMsg.Response("""[{"action": "delete", "character": {"id": 5, "crew": [{"id": 7}]}}]""").IsError);
        Assert.False(stations.HasCrew);
    }
}
