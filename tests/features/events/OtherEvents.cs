/*
 * Keeps a gather event as JSON text and adds it to a player's record on the local server, so that
 * it can be played without standing in the calendar. AddTo parses the text anew at each call and
 * hands it to Moment.FromData together with the current time, then puts copies among the events
 * the character already has. Nothing is kept between calls, so players share no nodes.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Features.Events;

/// <summary>Events of the kinds that the calendar doesn't have yet.</summary>
internal static class OtherEvents
{
    /// <summary>
    /// The instance_id is how tests look the event up, while the rewards of type Event name its
    /// other number, 9203. The first order lists item 3010 twice, 5 and 2, so 7 are needed in all.
    /// The second asks for 9999 and is golden, for which the pool has a reward list of its own,
    /// with 250 points instead of 40. The event and its goal both stand at 120 points, with a
    /// reward at 500. The phase has 259200 seconds, three days, written as an offset and not as a
    /// date.
    /// </summary>
    private const string Records = """
        [
          {
            "id": 9203,
            "instance_id": 9163,
            "symbol": "the_big_kettle",
            "name": "The Big Kettle",
            "status": "Opened",
            "victory_points": 120,
            "bonus_victory_points": 0,
            "seconds_to_start": 0,
            "content_types": ["gather"],
            "claimed_threshold_reward_points": 0,
            "unclaimed_threshold_rewards": [],
            "last_threshold_points": 0,
            "next_threshold_points": 500,
            "threshold_rewards": [
              {
                "points": 500,
                "rewards": [{"type": "currency", "symbol": "honor", "quantity": 50, "name": "Honour", "icon": {"file": "honor_currency", "atlas_info": "atlas_qvm_icons_info"}}]
              }
            ],
            "opened_phase": 0,
            "phases": [
              {
                "id": 9164,
                "splash_image": {"file": "rooms/event_lane"},
                "seconds_to_end": {"$in": 259200},
                "status": "pending",
                "goals": [
                  {
                    "id": 9175,
                    "faction_id": -1,
                    "flavor": "",
                    "victory_points": 120,
                    "claimed_reward_points": 0,
                    "rewards": [
                      {
                        "points": 500,
                        "rewards": [
                          {
                            "type": "currency",
                            "symbol": "nonpremium",
                            "quantity": 800,
                            "name": "Credits",
                            "icon": {"file": "soft_currency_icon", "atlas_info": "atlas_qvm_icons_info"}
                          }
                        ]
                      }
                    ]
                  }
                ]
              }
            ],
            "content": {
              "content_type": "gather",
              "gather_pools": [
                {
                  "id": 31,
                  "goal_index": 0,
                  "adventures": [
                    {
                      "id": 1,
                      "name": "Bandages for the Cooks",
                      "description": "Somebody has found the sharp knives.",
                      "demands": [{"archetype_id": 3010, "count": 5}, {"archetype_id": 3010, "count": 2}],
                      "golden_octopus": false
                    },
                    {
                      "id": 2,
                      "name": "A Lamp That Never Blinks",
                      "description": "The old one blinks, and nobody can read the recipe.",
                      "demands": [{"archetype_id": 3007, "count": 9999}],
                      "golden_octopus": true
                    }
                  ],
                  "rewards": [
                    {"type": "Event", "id": 9203, "symbol": "the_big_kettle", "name": "Points", "quantity": 40, "icon": {"file": "missions/lantern_accord"}},
                    {"type": "currency", "symbol": "honor", "quantity": 5, "name": "Honour", "icon": {"file": "honor_currency", "atlas_info": "atlas_qvm_icons_info"}}
                  ],
                  "golden_octopus_rewards": [{"type": "Event", "id": 9203, "symbol": "the_big_kettle", "name": "Points", "quantity": 250, "icon": {"file": "missions/lantern_accord"}}]
                }
              ],
              "crew_bonuses": {"bettany_croft": 1.5},
              "craft_bonus": 0.05,
              "refresh_cost": {"currency": "PremiumEarnable", "amount": 20},
              "supports_boosts": true
            }
          }
        ]
        """;

    /// <summary>
    /// The character must already have an events array, for a missing one throws. Nothing looks for
    /// duplicates, so a second call for the same player adds a second record with the same ids.
    /// </summary>
    public static void AddTo(PlayerState player, DateTimeOffset now)
    {
        // A JsonNode can have only one parent, so each record is cloned before it goes into the
        // player's array.
        foreach (var running in Moment.FromData(JsonNode.Parse(Records), now).Objects())
            player.Character["events"]!.AsArray().Add(running.DeepClone());
    }
}
