using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Battles between ships. The client fights them and reports how they went.</summary>
internal static class ShipBattleArea
{
    private const string Current = "ship_battle", Price = "price", Returned = "price_returned";
    private const int LogVersion = 14, CaptainXp = 10, CrewXp = 40;

    public static void Map(Routes routes)
    {
        routes.Get("ship_battles/replay_description", Describe, "id");
        routes.Post("ship_battles", call => Begin(call, Arena.StartBattle(call, call.Int("division"), call.Int("id")), Wallet.Price("pvp_tickets", 1)), "id", "division");
        routes.Post("ship_battles/start_for_quest", StartForQuest, "id", "mastery_level", "roster_ids");
        routes.Post("ship_battles/start_for_event", call => Begin(call, Skirmishes.StartBattle(call, Skirmishes.Running(call))), "instance_id", "phase", "roster_ids");
        routes.Post("ship_battles/start_for_fleet_boss_battle", StartForFleetBoss, "status_id");
        routes.Post("ship_battles/start_for_test", StartForTest, "ship", "opponent");
        routes.Post("ship_battles/complete", Complete, "result", "seconds", "version", "log");
        routes.Post("ship_battles/resign", Resign);
    }

    /// <summary>The game was closed during a battle, or the connection was lost: it costs nothing unless its end is told after all.</summary>
    public static void Interrupt(Call call)
    {
        if (call.Player.Hidden[Current] is not JsonObject battle || battle[Price] is not JsonObject price || battle.Is(Returned))
            return;
        Wallet.Earn(call, price.Text("currency"), price.Int("amount"));
        call.Remember(Current, Returned, true);
    }

    private static void Describe(Call call)
    {
        var entry = Find(call, call.Int("id")).Entry;
        var quest = call.World["quests"].WithId(entry.Id)!.DeepClone().AsObject();
        quest["mastery_levels"] = Battles.Levels(call, entry);
        // A reply has a key of that name itself.
        quest.Remove("action");
        foreach (var (key, value) in quest)
            call.Ephemeral(key, value);
    }

    private static void StartForQuest(Call call)
    {
        var quest = Find(call, call.Int("id"));
        var (entry, mastery) = (quest.Entry, call.Int("mastery_level"));
        var cost = quest.Level(mastery).EnergyCost;
        if (call.Has("roster_ids"))
            Stations.SeatAll(call, call.Text("roster_ids"));

        var battle = Battles.Make(call, "Quest", Battles.Levels(call, entry)[mastery]!["opponent"]!.AsObject());
        battle["quest_id"] = entry.Id;
        battle["mastery_level"] = mastery;
        battle["opponent_behavior"] = mastery == 0 ? "Basic" : "WithCombos";
        Begin(call, battle, Wallet.Price("energy", Energy.Discounted(call, cost)));
    }

    private static void StartForTest(Call call)
    {
        if (call.Has("opponent"))
        {
            Begin(call, Battles.Make(call, "Test", FleetBosses.TestOpponent(call.World, call.Text("opponent"))));
            return;
        }
        var symbol = call.Has("ship") ? call.Text("ship") : "kestrel_lark";
        var archetype = call.World.Find("ships", symbol) ?? throw new GameError(400, "There is no such ship");
        Begin(call, Battles.Make(call, "Test", Records.Ship(call.World, archetype, id: 0, level: 0)));
    }

    private static void StartForFleetBoss(Call call)
    {
        var bosses = new FleetBosses(call);
        var boss = bosses.Running(call.Int("status_id"));
        Begin(call, bosses.Attack(boss), boss.AttackCost);
    }

    private static void Begin(Call call, JsonObject battle, JsonObject? price = null)
    {
        Interrupt(call);
        call.Ephemeral("ship_battle", battle);
        var begun = battle.DeepClone().AsObject();
        if (price is not null)
        {
            Wallet.Pay(call, price);
            begun[Price] = price;
        }
        call.Remember(Current, begun);
    }

    private static void End(Call call)
    {
        if (call.Player.Hidden[Current] is JsonObject battle && battle.Is(Returned))
            Wallet.Pay(call, battle[Price]!.AsObject());
        call.Remember(Current, null);
    }

    private static void Complete(Call call)
    {
        var result = call.Text("result");
        if (call.Player.Hidden[Current] is not JsonObject battle)
            throw new GameError(403, "This battle is over");
        var skirmish = Skirmishes.EventOf(call, battle);
        if (skirmish is null && battle.Text("type") == "Skirmish")
            throw new GameError(403, "This event is over");
        if (call.Int("version") != LogVersion || !BattleReplay.Proves(battle, call.Text("log"), result, out var left))
            throw new GameError(403, "The report doesn't match the battle");

        if (skirmish is not null)
            Skirmishes.EndBattle(call, skirmish, result == "player_won", (int)left.Own);
        if (battle.Text("type") == FleetBosses.BattleType)
        {
            var bosses = new FleetBosses(call);
            bosses.EndAttack(battle, left.Enemy);
            bosses.Keep();
        }
        if (battle.Text("type") == "Pvp")
            Arena.EndBattle(call, battle, result == "player_won");
        if (result == "player_won" && battle.Int("quest_id", 0) is not 0 and var id)
            Win(call, id, battle.Int("mastery_level"));
        End(call);
        if (result != "player_won")
            TellLoss(call, battle);
    }

    private static void Resign(Call call)
    {
        var battle = call.Player.Hidden[Current] as JsonObject;
        if (battle is not null && Skirmishes.EventOf(call, battle) is { } skirmish)
            Skirmishes.EndBattle(call, skirmish, hasWon: false, hull: 0);
        else if (battle?.Text("type") == "Pvp")
            Arena.GiveUp(call, battle);
        End(call);
        if (battle is not null)
            TellLoss(call, battle);
    }

    // Skirmishes go on with a damaged ship, and nobody beats a boss alone.
    private static void TellLoss(Call call, JsonObject battle)
    {
        if (battle.Text("type") is "Quest" or "Pvp")
            call.Did(PersonalOffers.Lost, with: battle);
    }

    private static void Win(Call call, int id, int mastery)
    {
        var quest = Find(call, id);
        var mission = quest.Mission!;
        var level = quest.Entry.Level(mastery);
        var (before, after, opened) = Missions.Win(call, mission, quest.Entry, mastery);
        call.Ephemeral("progress", new JsonObject { ["level"] = mastery, ["before"] = before, ["after"] = after });
        if (opened is { } next)
            call.Ephemeral("mastery_unlocked", next);

        var (missionXp, missionLoot) = Missions.RewardFor(mission, id);
        Grants.Answer(call, Missions.Lesson(CaptainXp, mastery) + missionXp, Stations.Seated(call).ToList(), Missions.Lesson(CrewXp, mastery), level.Rewards.Objects().Concat(missionLoot));
        Grants.KeepToDouble(call, id, level.Rewards.Objects());
        Missions.Tell(call, quest);
        if (quest.Next is { } fought)
            Missions.Complete(call, fought, mission);
    }

    private static OpenQuest Find(Call call, int id) => OpenQuest.Find(call, id, "ShipBattleQuest");
}
