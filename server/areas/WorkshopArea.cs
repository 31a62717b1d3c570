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
        if (item["recipe"] is null)
            throw new GameError(400, "Nobody knows how to make it");
        if (call.Text("recipe_valid") != Recipes.Describe(call.World, item).Text("validity_hash"))
            throw new GameError(400, "The recipe has changed");
        var specialist = call.Has("crew_buff_id") ? call.Crew.FirstOrDefault(member => member.Id == call.Int("crew_buff_id")) : null;
        if (item["jackpot"] is not null && specialist is null && item.Text("type") != ItemType.Relikit)
            throw new GameError(400, "It takes a crew member to make it");
        var boost = call.Has("consumable") && specialist is not null ? TakeBoost(call, item, specialist) : null;
        Make(call, item, 1, makesParts: call.Has("one_tap") && call.Flag("one_tap"));
        if (item["jackpot"].Text("reward", "") is { Length: > 0 } special && specialist is not null && call.Random.NextDouble() < JackpotChance.Of(call, item, specialist, boost))
            Grants.Answer(call, Offers.Of(call.World, special, 1));
    }

    /// <summary>What wouldn't help stays in the hold.</summary>
    private static JsonObject? TakeBoost(Call call, JsonObject item, CrewRecord specialist)
    {
        var archetype = Inventory.Item(call, call.Int("consumable")).ArchetypeId;
        var boost = call.World["items"].WithId(archetype)!;
        if (!JackpotChance.IsRaisedBy(call.World, item, specialist, boost))
            return null;
        Inventory.Take(call, archetype, 1);
        return boost;
    }

    private static void Make(Call call, JsonObject item, int count, bool makesParts)
    {
        for (var i = 0; i < count; i++)
        {
            foreach (var (symbol, needed) in item["recipe"]!.AsObject())
            {
                var part = call.World.Find("items", symbol)!;
                var missing = (int)needed! - (Inventory.Find(call, part.Int("id"))?.Quantity ?? 0);
                if (missing > 0 && makesParts && part["recipe"] is not null)
                    Make(call, part, missing, makesParts);
                Inventory.Take(call, part.Int("id"), (int)needed!);
            }
            Wallet.Pay(call, Price(call, item));
            Grants.GiveItem(call, item, 1);
        }
    }

    private static void Replicate(Call call)
    {
        var (item, config) = (Find(call), call.World["config"]["replicator_config"]!.AsObject());
        var uses = call.Account.Int("replicator_uses_today");
        if (uses >= call.Account.Int("replicator_limit"))
            throw new GameError(400, "The replicator has to cool down until tomorrow");
        var needed = Fuel(config["fuel_costs"], item) ?? throw new GameError(400, "It can't be replicated");
        if (Contains(config["target_blacklist"], item))
            throw new GameError(400, "It can't be replicated");

        var fuel = 0L;
        foreach (var (id, count) in call.IntMap("fuels[]"))
        {
            var burnt = call.World["items"].WithId(id) ?? throw new GameError(400, "There is no such item");
            if (count < 1 || Contains(config["fuel_blacklist"], burnt))
                throw new GameError(400, "It doesn't burn");
            fuel += (long)(Fuel(config["fuel_values"], burnt) ?? throw new GameError(400, "It doesn't burn")) * count;
            Inventory.Take(call, id, count);
        }
        if (fuel < needed)
            throw new GameError(400, "There isn't enough fuel in the tank");
        if (item.Text("type") != ItemType.Ration)
            Wallet.Pay(call, config["currency_costs"]![item.Int("rarity")]!.AsObject());
        Grants.GiveItem(call, item, 1);
        call.Set(call.Account, "replicator_uses_today", uses + 1);
    }

    private static JsonObject Find(Call call) => call.World["items"].WithId(call.Int("id")) ?? throw new GameError(400, "There is no such item");

    private static JsonObject Price(Call call, JsonObject item) =>
        call.World["config"]["craft_config"]![item.Text("type") is ItemType.Equipment or ItemType.Relikit ? "cost_by_rarity_for_equipment" : "cost_by_rarity_for_component"]![item.Int("rarity")]!.AsObject();

    private static int? Fuel(JsonNode? entries, JsonObject item) =>
        entries.Objects().FirstOrDefault(entry => entry.Text("item_type") == item.Text("type") && entry.Int("rarity") == item.Int("rarity"))?.Int("fuel");

    private static bool Contains(JsonNode? ids, JsonObject item) => ids.Ints().Contains(item.Int("id"));
}
