/*
 * Compares the requests built by the message classes with the exact text that would be sent.
 * SentBy gives the route directly followed by the parameters, with nothing between them, so
 * "ship_battles/start_for_questid=5" is the route "ship_battles/start_for_quest" and the parameter
 * "id=5". Names, order and spelling of the values all count.
 */
using BattleStations;

namespace Tests.Features.Battles;

/// <summary>Requests name their parameters in many ways, and the server takes no other.</summary>
public class BattleRequestTests : GameTest
{
    private static readonly OwnedCrew _ada = new() { id = 12 }, _bo = new() { id = 7 };

    private static void Sends(string expected, NetMsg.Builder request) => Assert.Equal(expected, SentBy(request));

    [Fact]
    public void BattlesAndStations()
    {
        // A null roster leaves the parameter out, whereas the empty one in the next call is sent
        // as "roster_ids=".
        Sends("ship_battles/start_for_questid=5&mastery_level=2", ShipBattleMessages.StartForQuest(5, 2, null));
        Sends("ship_battles/start_for_questid=5&mastery_level=0&roster_ids=", ShipBattleMessages.StartForQuest(5, 0, ""));
        Sends("ship_battles/start_for_eventinstance_id=5&phase=1&roster_ids=12, 7", ShipBattleMessages.StartForEvent(5, 1, "12, 7"));
        Sends("ship_battles/start_for_fleet_boss_battlestatus_id=5", ShipBattleMessages.StartForFleetBossBattle(5));
        Sends("ship_battlesid=5&division=2", ShipBattleMessages.CreateForId(5, 2));
        // The empty list adds no parameter of its own.
        Sends("ship_battles/completeresult=timeout&seconds=90&version=14", ShipBattleMessages.Complete("timeout", [], 90));
        Sends("ship_battles/start_for_testship=wren", ShipBattleMessages.CreateForArchetype("wren"));
        Sends("battle_stations/add_crew_for_eventcrew=12&index=3&instance_id=5&phase=1&difficulty=elite", BattleStationsMessages.AddCrewForEvent(12, 3, 5, 1, "elite"));
        Sends("battle_stations/remove_crew_for_eventcrew=12&instance_id=5&phase=1&difficulty=elite", BattleStationsMessages.RemoveCrewForEvent(12, 5, 1, "elite"));
        Sends("ship/ship_for_eventid=1&instance_id=5&phase=1&difficulty=elite", ShipMessages.ShipForEvent(1, 5, 1, "elite"));
    }

    [Fact]
    public void TheArenaAndTheGauntlet()
    {
        // Five stations with crew in the first and fourth: only filled slots are sent, under their
        // index from 0, so 1, 2 and 4 don't appear.
        var setup = new Pvp.InflatedShipSetup { ship = new() { id = 3, battleStations = [new(), new(), new(), new(), new()] } };
        setup.roster.AddCrew(_ada, 0);
        setup.roster.AddCrew(_bo, 3);
        Sends("pvp/ship_setupdivision=2&ship=3&slots[0]=12&slots[3]=7", PvpMessages.SetShipSetup(2, setup));

        // Six ids go in and five come out, numbered from 1; the sixth is ignored.
        Sends("gauntlet/enter_crew_contest_gauntletcrew1_id=1&crew2_id=2&crew3_id=3&crew4_id=4&crew5_id=5", GauntletMessages.EnterCrewContestGauntlet([1, 2, 3, 4, 5, 6]));
        // The spelling of a flag depends on the request: boost is written in lower case, while pay
        // and save below begin with a capital.
        Sends("gauntlet/execute_crew_contestgauntlet_id=1&crew_id=2&opponent_id=3&op_crew_id=4&boost=true", GauntletMessages.ExecuteCrewContest(1, 2, 3, 4, true));
        Sends("gauntlet/refresh_opp_pool_and_revive_crewgauntlet_id=1&pay=False", GauntletMessages.RefreshOpponentPoolAndReviveCrew(1, false));
        Sends("gauntlet/revive_after_crew_contest_lossgauntlet_id=1&crew_id=2&save=True", GauntletMessages.ReviveAfterCrewContestLoss(1, 2, true));
    }
}
