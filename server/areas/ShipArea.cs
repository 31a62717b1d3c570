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

    private static void Switch(Call call) => Fly(call, call.Ships.FirstOrDefault(ship => ship.Id == call.Int("id")) ?? throw new GameError(400, "You don't have this ship"));

    private static void Fly(Call call, ShipRecord ship)
    {
        call.Set(call.Character, "current_ship_id", ship.Id);
        Stations.Fit(call);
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
        var schematic = call.Items.FirstOrDefault(item => item.Id == call.Int("id"))?.ArchetypeId;
        var archetype = call.World["ships"].Objects()
            .FirstOrDefault(s => call.World.Find("items", s.Text("schematic"))!.Int("id") == schematic) ?? throw new GameError(400, "There is no such schematic");
        var owned = Find(call, archetype);
        var cost = owned?.NextLevelCost ?? archetype.Int("schematic_cost");
        if (cost < 0)
            throw new GameError(400, "This ship can't get any better");
        Inventory.Take(call, schematic!.Value, cost);

        if (owned is null)
        {
            call.Ephemeral("new_ship", Build(call, archetype).Id);
            return;
        }
        owned.Renew(Buffs.Ship(call, archetype, owned.Id, owned.Level + 1));
        call.Ephemeral("upgraded_ship", owned.Id);
    }

    /// <summary>A ship at its best, and the best crew for each of its stations in their seats.</summary>
    private static void GiveLoadout(Call call)
    {
        var (archetype, owned) = GiveBest(call, call.Text("ship_loadout"));
        Fly(call, owned);

        var left = CrewRecord.All(call.World).ToList();
        foreach (var (index, skill) in archetype["battle_stations"].Texts().Index())
        {
            var best = left.MaxBy(crew => CrewSkills.Highest(call.World, crew, crew.MaxRarity)[skill]?.Int("core") ?? 0)!;
            left.Remove(best);
            var member = Records.Crew(call.World, best, call.Player.NextId(), best.MaxRarity, Records.MaxCrewLevel);
            Grants.AddCrew(call, member);
            Stations.Seat(call, member.Int("id"), index);
        }
    }

    private static (JsonObject Archetype, ShipRecord Ship) GiveBest(Call call, string symbol)
    {
        var archetype = call.World.Find("ships", symbol) ?? throw new GameError(400, "There is no such ship");
        var owned = Find(call, archetype) ?? Build(call, archetype);
        owned.Renew(Buffs.Ship(call, archetype, owned.Id, archetype.Int("max_level")));
        return (archetype, owned);
    }

    private static ShipRecord? Find(Call call, JsonObject archetype) => call.Ships.FirstOrDefault(ship => ship.ArchetypeId == archetype.Int("id"));

    private static ShipRecord Build(Call call, JsonObject archetype)
    {
        var built = Buffs.Ship(call, archetype, call.Player.NextId(), level: 0);
        call.Add(call.Character["ships"]!.AsArray(), built);
        return new(built, call);
    }
}
