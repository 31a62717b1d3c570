/*
 * Connects the requests of skirmish events with Skirmishes, which holds the rules. Each handler
 * first resolves the event from the call, through Running or through Ending, and then passes it on
 * with the parameters it needs. Only the admin path hands over the bare instance id. Battles begin
 * through CurrentBattle and come back through the handler for the end of a battle.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Skirmishes of events: ship, crew, entry, and the choices between two battles.</summary>
internal static class SkirmishArea
{
    public static void Map(Routes routes)
    {
        // The inner calls run first: the event is resolved, StartBattle prepares the battle, and
        // Begin receives the result.
        routes.Post("ship_battles/start_for_event", call => CurrentBattle.Begin(call, Skirmishes.StartBattle(call, Skirmishes.Running(call))), "instance_id", "phase", "roster_ids");
        routes.OnBattleEnd(BattleKind.Skirmish, Skirmishes.EndBattle);
        routes.Post("ship/ship_for_event", call => Skirmishes.ChooseShip(call, Skirmishes.Running(call), call.Text("difficulty"), call.Int("id")), "id", "instance_id", "phase", "difficulty");
        routes.Post("battle_stations/add_crew_for_event", call => Skirmishes.Seat(call, Skirmishes.Running(call), call.Text("difficulty"), call.Int("crew"), call.Int("index")),
            "crew", "index", "instance_id", "phase", "difficulty");
        routes.Post("battle_stations/remove_crew_for_event", call => Skirmishes.Leave(Skirmishes.Running(call), call.Text("difficulty"), call.Int("crew")),
            "crew", "instance_id", "phase", "difficulty");
        routes.Post("event/skirmish_difficulty", call => Skirmishes.Enter(call, Skirmishes.Running(call), call.Text("difficulty")), "instance_id", "phase", "difficulty");
        routes.Get("admin/give_intel", call => Skirmishes.GiveIntel(call, call.Int("instance_id"), call.Int("amount")), "instance_id", "amount");
        Map("event/reset_skirmish_progression", Skirmishes.GiveUp);
        Map("event/skirmish_hull_repair", Skirmishes.Repair);
        Map("event/skirmish_claim_loot", Skirmishes.TakeLoot);
        Map("event/skirmish_reroll_loot", Skirmishes.DrawAgain);

        // These four requests take the same parameters and resolve their event through Ending, not
        // Running. Within this method the name Map means this local function.
        void Map(string path, Action<Call, EventRecord> action) => routes.Post(path, call => action(call, Skirmishes.Ending(call)), "instance_id", "phase");
    }
}
