/*
 * Turns parts into items by recipe, and burns items as fuel to replicate others. Craft checks the
 * recipe and the specialist, lets TakeBoost use up a helpful consumable, and leaves the work to
 * Make, which calls itself for missing parts when the request allows it. Replicate adds up the
 * fuel while taking it from the inventory, and gives the item once the sum suffices. Both find
 * their item through Find and refuse a request by throwing a GameError.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Making things: of their parts, or of anything else in the replicator.</summary>
internal static class WorkshopArea
{
    public static void Map(Routes routes)
    {
        routes.Post("item/craft", Craft, "id", "crew_buff_id", "recipe_valid", "one_tap", "consumable");
        routes.Post("item/replicate", Replicate, "id", "fuels[]");
    }

    private static void Craft(Call call)
    {
        var item = Find(call);
        if (item.Recipe is null)
            throw new GameError(400, "Nobody knows how to make it");
        if (call.Text("recipe_valid") != Recipes.HashOf(call.World, item))
            throw new GameError(400, "The recipe has changed");
        // An id that matches none of the player's crew gives null, just like no id at all. The
        // next check then refuses an item with a specialty, unless it is a Relikit.
        var specialist = call.Has("crew_buff_id") ? call.Crew.FirstOrDefault(member => member.Id == call.Int("crew_buff_id")) : null;
        if (item.Specialty is not null && specialist is null && item.Type != ItemType.Relikit)
            throw new GameError(400, "It takes a crew member to make it");
        var boost = call.Has("consumable") && specialist is not null ? TakeBoost(call, item, specialist) : null;
        Make(call, item, 1, makesParts: call.Has("one_tap") && call.Flag("one_tap"));
        // NextDouble stays below 1, so a chance of 0 never wins and a chance of 1 always does. The
        // special reward comes on top of the crafted item.
        if (item.Specialty?.Reward is { } special && specialist is not null && call.Random.NextDouble() < JackpotChance.Of(call, item, specialist, boost))
            Grants.Answer(call, Offers.Of(call.World, special, 1));
    }

    /// <summary>What wouldn't help stays in the hold.</summary>
    private static ItemKind? TakeBoost(Call call, ItemKind item, CrewRecord specialist)
    {
        var archetype = Inventory.Item(call, call.Int("consumable")).ArchetypeId;
        var boost = ItemKind.Find(call.World, archetype)!;
        // Has to be asked before the item is taken.
        if (!JackpotChance.IsRaisedBy(call.World, item, specialist, boost))
            return null;
        Inventory.Take(call, archetype, 1);
        return boost;
    }

    private static void Make(Call call, ItemKind item, int count, bool makesParts)
    {
        // Stock is counted anew for each piece, since the piece before has used up parts.
        for (var i = 0; i < count; i++)
        {
            foreach (var (symbol, needed) in item.Recipe!)
            {
                var part = ItemKind.Find(call.World, symbol)!;
                var missing = (int)needed! - (Inventory.Find(call, part.Id)?.Quantity ?? 0);
                // If 5 are needed and 2 are there, 3 are made and then all 5 taken. Each part made
                // this way also pays its own price in the inner call.
                if (missing > 0 && makesParts && part.Recipe is not null)
                    Make(call, part, missing, makesParts);
                Inventory.Take(call, part.Id, (int)needed!);
            }
            Wallet.Pay(call, Price(call, item));
            Grants.GiveItem(call, item, 1);
        }
    }

    private static void Replicate(Call call)
    {
        var (item, config) = (Find(call), call.World["config"]["replicator_config"]!.AsObject());
        var replicator = ReplicatorRecord.Of(call);
        if (replicator.Uses >= replicator.Limit)
            throw new GameError(400, "The replicator has to cool down until tomorrow");
        var needed = Fuel(config["fuel_costs"], item) ?? throw new GameError(400, "It can't be replicated");
        if (Contains(config["target_blacklist"], item))
            throw new GameError(400, "It can't be replicated");

        // A long, and the cast below comes before the multiplication, so large counts don't
        // overflow an int.
        var fuel = 0L;
        foreach (var (id, count) in call.IntMap("fuels[]"))
        {
            var burnt = ItemKind.Find(call.World, id) ?? throw new GameError(400, "There is no such item");
            // A negative count would lower the sum of fuel.
            if (count < 1 || Contains(config["fuel_blacklist"], burnt))
                throw new GameError(400, "It doesn't burn");
            fuel += (long)(Fuel(config["fuel_values"], burnt) ?? throw new GameError(400, "It doesn't burn")) * count;
            Inventory.Take(call, id, count);
        }
        // Fuel beyond the need is accepted, and nothing of it is given back.
        if (fuel < needed)
            throw new GameError(400, "There isn't enough fuel in the tank");
        if (item.Type != ItemType.Ration)
            Wallet.Pay(call, config["currency_costs"]![item.Rarity]!.AsObject());
        Grants.GiveItem(call, item, 1);
        replicator.Uses++;
    }

    private static ItemKind Find(Call call) => ItemKind.Find(call.World, call.Int("id")) ?? throw new GameError(400, "There is no such item");

    private static JsonObject Price(Call call, ItemKind item) =>
        call.World["config"]["craft_config"]![item.Type is ItemType.Equipment or ItemType.Relikit ? "cost_by_rarity_for_equipment" : "cost_by_rarity_for_component"]![item.Rarity]!.AsObject();

    /// <summary>
    /// Null when no entry fits both type and rarity; Replicate refuses the item or the fuel then.
    /// </summary>
    private static int? Fuel(JsonNode? entries, ItemKind item) =>
        entries.Objects().FirstOrDefault(entry => entry.Text("item_type") == item.Type && entry.Int("rarity") == item.Rarity)?.Int("fuel");

    private static bool Contains(JsonNode? ids, ItemKind item) => ids.Ints().Contains(item.Id);
}
