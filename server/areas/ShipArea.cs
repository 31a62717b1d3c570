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
        routes.Get("admin/give_maxed_ship", GiveBest, "ship");
    }

    private static void Switch(Call call)
    {
        var ship = call.Character["ships"].WithId(call.Int("id")) ?? throw new GameError(400, "You don't have this ship");
        call.Set(call.Character, "current_ship_id", ship.Int("id"));
    }

    private static void ListSchematics(Call call) => call.Ephemeral("schematics", new JsonArray([.. call.World["ships"].Objects().Select(archetype =>
    {
        var ship = Records.Ship(call.World, archetype, id: 0, level: 0);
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
            var built = Records.Ship(call.World, archetype, call.Player.NextId(), level: 0);
            call.Add(ships, built);
            call.Ephemeral("new_ship", built.Int("id"));
            return;
        }
        Raise(call, owned, archetype, owned.Int("level") + 1);
        call.Ephemeral("upgraded_ship", owned.Int("id"));
    }

    private static void Raise(Call call, JsonObject ship, JsonObject archetype, int level)
    {
        foreach (var (key, value) in Records.Ship(call.World, archetype, ship.Int("id"), level))
        {
            if (key != "passive_status" && !JsonNode.DeepEquals(ship[key], value))
                call.Set(ship, key, value?.DeepClone());
        }
    }

    private static void GiveBest(Call call)
    {
        var archetype = call.World.Find("ships", call.Text("ship")) ?? throw new GameError(400, "There is no such ship");
        var (ships, best) = (call.Character["ships"]!.AsArray(), archetype.Int("max_level"));
        if (ships.Objects().FirstOrDefault(ship => ship.Int("archetype_id") == archetype.Int("id")) is { } owned)
            Raise(call, owned, archetype, best);
        else
            call.Add(ships, Records.Ship(call.World, archetype, call.Player.NextId(), best));
    }
}
