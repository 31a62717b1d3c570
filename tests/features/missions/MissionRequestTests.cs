/*
 * Compares the requests built by the mission, dispute, galaxy, shuttle and cadet message classes
 * with the exact text the server expects. Each row pairs the expected method, path and parameters
 * with a function that makes the request. CommerceRequestTests.Sent sends it to a ManualServer and
 * returns what arrived, and the two columns are then compared as whole lists.
 */
using Tests.Features.Commerce;
using Tests.Net;

namespace Tests.Features.Missions;

/// <summary>What the requests of missions look like to the server, which reads "true", "True" and "1" each in its own place.</summary>
public sealed class MissionRequestTests : GameTest
{
    /// <summary>
    /// Only the number matters here, since the level is sent as mastery_level=2.
    /// </summary>
    private const Quest.MasteryLevel Level = (Quest.MasteryLevel)2;

    /// <summary>
    /// The first two are owned crew and the third is a plain Crew. That difference decides whether
    /// a shuttle request carries a borrow_index: for all three it is 2, the position of crew 7, and
    /// for the first two alone it is left out.
    /// </summary>
    private static readonly List<Crew> _crew = [new OwnedCrew { id = 3 }, new OwnedCrew { id = 5 }, new() { id = 7 }];

    /// <summary>
    /// Order and spelling of the parameters are part of the check: continuum is written "true",
    /// cadet_overridden "True" and is_rental "1". A continuum that is false is left out, whereas
    /// is_rental is sent as 0. An optional consumable is missing when not given, though a shuttle's
    /// consumable of 0 is sent. The shuttle id 5000000000 doesn't fit into 32 bits and has to
    /// arrive whole.
    /// </summary>
    [Fact]
    public void EachRequestIsWrittenAsTheServerReadsIt()
    {
        (string Sent, Func<NetMsg.Builder> Make)[] requests =
        [
            ("GET mission/accept symbol=a", () => MissionMessages.AcceptMissionBySymbol("a")),
            ("POST mission/enter_continuum", MissionMessages.EnterContinuum),
            ("POST mission/reset_rewards id=1", () => MissionMessages.ResetRewards(1)),
            ("GET quest/start_conflict id=1&crew=3,5,7&mastery_level=2&continuum=true&cadet_overridden=True", () => MissionMessages.StartConflict(1, [3, 5, 7], Level, true)),
            ("GET quest/choose_challenge id=1&challenge=2&crew=3", () => MissionMessages.ChooseChallenge(1, 2, 3, false)),
            ("GET quest/complete_conflict id=1&continuum=true", () => MissionMessages.CompleteConflict(1, true)),
            ("GET quest/resign_conflict id=1", () => MissionMessages.ResignConflict(1, false)),
            ("GET quest/conflict_info id=1&continuum=true&mastery_level=2", () => MissionMessages.ConflictInfo(1, true, Level)),
            ("GET quest/warp id=1&mastery_level=2&factor=10", () => MissionMessages.Warp(1, Level, 10)),
            ("GET quest/warp_with_ad id=1&mastery_level=2", () => MissionMessages.WarpWithAd(1, Level)),
            ("POST quest/double_rewards mission_id=1", () => MissionMessages.DoubleRewards(1)),
            ("GET dispute/leaderboard id=1&max=50", () => DisputeMessages.Leaderboard(1, 50)),
            ("POST dispute/accept id=1", () => DisputeMessages.Accept(1)),
            ("POST dispute/start_resolution id=1&mission_id=2", () => DisputeMessages.StartResolution(1, 2)),
            ("POST nav_map_call_to_action/visit bucket=a&external_id=1", () => NavMapCallToActionMessages.Visit("a", 1)),
            ("GET cadet", CadetMessages.Refresh),
            ("POST galaxy_mission/start mission_id=1&crew_id=2&consumable_archetype=3", () => GalaxyMessages.StartMission(1, 2, 3)),
            ("POST galaxy_mission/start mission_id=1&crew_id=2", () => GalaxyMessages.StartMission(1, 2)),
            ("POST galaxy_mission/abandon mission_id=1", () => GalaxyMessages.AbandonMission(1)),
            ("POST galaxy_mission/claim mission_id=1&goal_index=2", () => GalaxyMessages.ClaimMission(1, 2)),
            ("POST galaxy_mission/skip mission_id=1&goal_index=2", () => GalaxyMessages.SkipMission(1, 2)),
            ("POST galaxy_mission/warp mission_id=1&crew_id=2&goal_index=3&consumable_archetype=4", () => GalaxyMessages.WarpMission(1, 2, 3, 4)),
            ("POST galaxy_mission/reset_crew_cooldown crew_id=1", () => GalaxyMessages.ResetCooldown(1)),
            ("POST galaxy_mission/reset_crew_cooldown crew_id=1&consumable_archetype_id=2", () => GalaxyMessages.ResetCooldown(1, 2)),
            ("POST galaxy_mission/reroll_missions event_instance_id=1", () => GalaxyMessages.RerollMissions(1)),
            ("POST galaxy_mission/fast_forward_mission mission_id=1&minutes=2", () => GalaxyMessages.FastForwardMission(1, 2)),
            ("POST galaxy_mission/fast_forward_cooldown crew_id=1&minutes=2", () => GalaxyMessages.FastForwardCooldown(1, 2)),
            ("POST shuttle/start id=5000000000&crew=3,5,7&consumable=0&displayed_percent_success=62%&is_rental=1&borrow_index=2", () => ShuttleMessages.Start(5_000_000_000, _crew, 0, "62%", true)),
            ("POST shuttle/start id=1&crew=3,5&consumable=4&displayed_percent_success=9%&is_rental=0", () => ShuttleMessages.Start(1, _crew[..2], 4, "9%", false)),
            ("GET shuttle id=1", () => ShuttleMessages.Update(1)),
            ("POST shuttle/purchase_shuttle_bay", ShuttleMessages.PurchaseShuttleBay),
            ("POST shuttle/validate_allowed_shuttle current_rentals=1", () => ShuttleMessages.ValidateAllowedShuttle(1)),
            ("GET shuttle/rental_cost", ShuttleMessages.RentalCost),
        ];
        // StartConflict has no argument for this and takes it from the character. The rows hold
        // functions, so the requests are made only after the flag is set.
        Character.Get.cadetOverridden = true;
        using var server = new ManualServer();
        // Make runs inside the function handed to Sent, so each request is built and sent in its
        // turn against the same server.
        Assert.Equal(requests.Select(request => request.Sent), requests.Select(request => CommerceRequestTests.Sent(server, () => request.Make().Send())));
    }
}
