using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The player's ships, and the schematics of which they are built.</summary>
internal static class ShipArea
{
    public static void Map(Routes routes)
    {
        routes.Post("ship/switch", Switch, "id");
        routes.Get("ship_schematic", ListSchematics);
        routes.Post("ship_schematic/gain_ship", GainShip, "id");
        routes.Get("admin/give_ship_loadout", GiveLoadout, "ship_loadout");
        routes.Get("admin/give_maxed_ship", call => GiveBest(call, call.Text("ship")), "ship");
    }

    private static void Switch(Call call)
    {
        var ship = call.Character["ships"].WithId(call.Int("id")) ?? throw new GameError(400, "You don't have this ship");
        call.Set(call.Character, "current_ship_id", ship.Int("id"));
    }

    private static void ListSchematics(Call call) => call.Ephemeral("schematics", new JsonArray([.. call.World["ships"].Objects().Select(archetype =>
    {
        var ship = Buffs.Ship(call, archetype, id: 0, level: 0);
        return new JsonObject
        {
            ["id"] = ship.Int("schematic_id"),
            ["icon"] = ship["schematic_icon"]!.DeepClone(),
            ["cost"] = archetype.Int("schematic_cost"),
            ["ship"] = ship,
        };
    })]));

    private static void GainShip(Call call)
    {
        var schematic = call.Character["items"].WithId(call.Int("id"))?.Int("archetype_id");
        var archetype = call.World["ships"].Objects()
            .FirstOrDefault(s => call.World.Find("items", s.Text("schematic"))!.Int("id") == schematic) ?? throw new GameError(400, "There is no such schematic");
        var ships = call.Character["ships"]!.AsArray();
        var owned = ships.Select(s => s!.AsObject()).FirstOrDefault(s => s.Int("archetype_id") == archetype.Int("id"));
        var cost = owned?.Int("schematic_gain_cost_next_level") ?? archetype.Int("schematic_cost");
        if (cost < 0)
            throw new GameError(400, "This ship can't get any better");
        Inventory.Take(call, schematic!.Value, cost);

        if (owned is null)
        {
            var built = Buffs.Ship(call, archetype, call.Player.NextId(), level: 0);
            call.Add(ships, built);
            call.Ephemeral("new_ship", built.Int("id"));
            return;
        }
        Upgrade(call, archetype, owned, owned.Int("level") + 1);
        call.Ephemeral("upgraded_ship", owned.Int("id"));
    }

    /// <summary>A ship at its best, and the best crew for each of its stations in their seats.</summary>
    private static void GiveLoadout(Call call)
    {
        var (archetype, owned) = GiveBest(call, call.Text("ship_loadout"));
        call.Set(call.Character, "current_ship_id", owned.Int("id"));

        var left = call.World["crew"].Objects().ToList();
        foreach (var (index, skill) in archetype["battle_stations"].Texts().Index())
        {
            var best = left.MaxBy(crew => CrewSkills.Highest(call.World, crew, crew.Int("max_rarity"))[skill]?.Int("core") ?? 0)!;
            left.Remove(best);
            var member = Records.Crew(call.World, best, call.Player.NextId(), best.Int("max_rarity"), Records.MaxCrewLevel);
            Grants.AddCrew(call, member);
            Stations.Seat(call, member.Int("id"), index);
        }
    }

    private static (JsonObject Archetype, JsonObject Ship) GiveBest(Call call, string symbol)
    {
        var archetype = call.World.Find("ships", symbol) ?? throw new GameError(400, "There is no such ship");
        var ships = call.Character["ships"]!.AsArray();
        if (ships.Objects().FirstOrDefault(ship => ship.Int("archetype_id") == archetype.Int("id")) is not { } owned)
            call.Add(ships, owned = Buffs.Ship(call, archetype, call.Player.NextId(), level: 0));
        Upgrade(call, archetype, owned, archetype.Int("max_level"));
        return (archetype, owned);
    }

    private static void Upgrade(Call call, JsonObject archetype, JsonObject owned, int level)
    {
        foreach (var (key, value) in Buffs.Ship(call, archetype, owned.Int("id"), level))
        {
            if (key != "passive_status" && !JsonNode.DeepEquals(owned[key], value))
                call.Set(owned, key, value?.DeepClone());
        }
    }
}
