using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Features.Events;

/// <summary>Events of the kinds that the calendar doesn't have yet: gifts, and missions of specialists.</summary>
internal static class OtherEvents
{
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
          },
          {
            "id": 9205,
            "instance_id": 9165,
            "symbol": "seven_small_errands",
            "name": "Seven Small Errands",
            "status": "Opened",
            "victory_points": 35,
            "seconds_to_start": 0,
            "content_types": ["galaxy"],
            "opened_phase": 0,
            "phases": [{"id": 9168, "seconds_to_end": {"$in": 250000}, "status": "pending", "goals": [{"id": 9177, "faction_id": -1, "victory_points": 35, "rewards": []}]}],
            "content": {
              "content_type": "galaxy",
              "main_mission": {
                "title": "A Bridge of Lamps",
                "description": "Every errand done well sets one lamp more.",
                "icon": {"file": "missions/lantern_accord"},
                "victory_points_reward": 500,
                "progress": 40,
                "bonus_failures": 1,
                "bonus": false,
                "level": 2
              },
              "missions": [
                {
                  "id": 41,
                  "event_instance_id": 9165,
                  "title": "The Clock in the Tide Market",
                  "description": "It strikes thirteen. Somebody is always late.",
                  "icon": {"file": "quests/dark_beacon"},
                  "crew_id": 33,
                  "start_time": "2026-01-01T00:00:00.000Z",
                  "completion_time": {"$at": 3909},
                  "progress_speed": 630,
                  "state": "started",
                  "bonus_chance": 15,
                  "bonus_traits": ["ostran"],
                  "requirements": ["engineering_skill"],
                  "min_req_threshold": 1,
                  "vp_rewards_amount": 25,
                  "level": 1
                },
                {
                  "id": 42,
                  "event_instance_id": 9165,
                  "title": "A Letter Without a Name",
                  "description": "It has been round the ring four times.",
                  "crew_id": 0,
                  "state": "available",
                  "requirements": ["diplomacy_skill", "command_skill"],
                  "min_req_threshold": 2,
                  "vp_rewards_amount": 40,
                  "level": 3
                }
              ],
              "reroll_cost": {"currency": "PremiumEarnable", "amount": 10},
              "galaxy_cooldown_reset_cost": {"currency": "PremiumEarnable", "amount": 15},
              "skip_mission_cost_interval": 600,
              "skip_mission_cost_per_interval": 2,
              "completion_progress": 100000,
              "passive_progress_interval": 60,
              "featured_crews": ["ilka_voss"],
              "featured_traits": ["navigator"],
              "start_mission_cost": 5,
              "featured_crew_bonus_chance": 30,
              "featured_trait_bonus_chance": 15,
              "main_mission_bonus_chance_min": 5,
              "main_mission_progress_bonus": 10,
              "bonus_chance_inc": 5
            }
          }
        ]
        """;

    public static void AddTo(PlayerState player, DateTimeOffset now)
    {
        foreach (var running in Moment.FromData(JsonNode.Parse(Records), now).Objects())
            player.Character["events"]!.AsArray().Add(running.DeepClone());
    }
}
