/*
 * Gives the player ships, raises their levels and changes the one in use. Schematics pay for both
 * a first ship and each further level, in GainShip; the admin routes reach the top level at once
 * through GiveBest. Find tells whether a kind of ship is owned, Build adds a new one at level 0,
 * and Renew puts newly computed values into an owned one. Whenever the ship in use changes, Fly
 * also has the stations fitted to it.
 */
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
        // Stations.Fit isn't told which ship it is for, so the new one has to be set in the
        // character before it runs.
        call.Set(call.Character, ShipRecord.Current, ship.Id);
        Stations.Fit(call);
    }

    private static void ListSchematics(Call call) => call.Ephemeral("schematics", new JsonArray([.. ShipRecord.All(call.World).Select(archetype =>
    {
        // These ships are for show and belong to nobody, hence the id 0 and no use of NextId.
        var ship = Buffs.Ship(call, archetype, id: 0, level: 0);
        return new JsonObject
        {
            ["id"] = ship.SchematicId,
            ["icon"] = ship.SchematicIcon.DeepClone(),
            ["cost"] = archetype.SchematicCost,
            ["ship"] = ship.Json,
        };
    })]));

    private static void GainShip(Call call)
    {
        // The client sends the id of an item it holds, and the item's archetype leads to the ship
        // built from it. An item the player lacks gives null, which equals no id, so the next line
        // refuses it and schematic has a value from there on.
        var schematic = call.Items.FirstOrDefault(item => item.Id == call.Int("id"))?.ArchetypeId;
        var archetype = ShipRecord.All(call.World).FirstOrDefault(ship => ItemKind.Find(call.World, ship.Schematic)!.Id == schematic) ?? throw new GameError(400, "There is no such schematic");
        var owned = Find(call, archetype);
        // An owned ship asks the price of its next level, a new one the price of the first build.
        // A negative price means there is no further level.
        var cost = owned?.NextLevelCost ?? archetype.SchematicCost;
        if (cost < 0)
            throw new GameError(400, "This ship can't get any better");
        Inventory.Take(call, schematic!.Value, cost);

        if (owned is null)
        {
            call.Ephemeral("new_ship", Build(call, archetype).Id);
            return;
        }
        // The ship keeps its id, so whatever refers to it still finds it, and its values are
        // computed anew for one level more.
        owned.Renew(Buffs.Ship(call, archetype, owned.Id, owned.Level + 1));
        call.Ephemeral("upgraded_ship", owned.Id);
    }

    /// <summary>A ship at its best, and the best crew for each of its stations in their seats.</summary>
    private static void GiveLoadout(Call call)
    {
        var owned = GiveBest(call, call.Text("ship_loadout"));
        // The ship must be in use before the loop, since Stations.Seat gets a crew member and a
        // seat number but no ship.
        Fly(call, owned);

        var left = CrewRecord.All(call.World).ToList();
        foreach (var (index, skill) in owned.Stations.Index())
        {
            // Stations are filled in order, each with the highest core value in its skill at full
            // rarity. Whoever is chosen leaves the list, so nobody sits twice, and a later station
            // chooses among the rest.
            var best = left.MaxBy(crew => new Ability(CrewSkills.Highest(call.World, crew, crew.MaxRarity)[skill]).Core)!;
            left.Remove(best);
            var member = CrewRecord.New(call.World, best, call.Player.NextId(), best.MaxRarity, CrewRecord.HighestLevel);
            Grants.AddCrew(call, member);
            Stations.Seat(call, member.Id, index);
        }
    }

    private static ShipRecord GiveBest(Call call, string symbol)
    {
        var archetype = new ShipRecord(call.World.Find("ships", symbol) ?? throw new GameError(400, "There is no such ship"));
        // A ship that is missing is built at level 0 first, and the next step raises it, or the
        // one already owned, to MaxLevel.
        var owned = Find(call, archetype) ?? Build(call, archetype);
        owned.Renew(Buffs.Ship(call, archetype, owned.Id, archetype.MaxLevel));
        return owned;
    }

    private static ShipRecord? Find(Call call, ShipRecord archetype) => call.Ships.FirstOrDefault(ship => ship.ArchetypeId == archetype.Id);

    private static ShipRecord Build(Call call, ShipRecord archetype)
    {
        var built = Buffs.Ship(call, archetype, call.Player.NextId(), level: 0);
        call.Add(call.Character[ShipRecord.List]!.AsArray(), built);
        // The record wraps the node that was just added to the character's list, so the caller can
        // go on to renew it.
        return new(built, call);
    }
}
