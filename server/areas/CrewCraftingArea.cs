using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Keystones, and the crates that hold them.</summary>
internal static class CrewCraftingArea
{
    private const string MarketMoney = "ism_subcoin";

    public static void Map(Routes routes)
    {
        routes.Get("crew_crafting/manifest", Describe);
        routes.Post("crew_crafting/open_crate", Open, "keystone_crate_archetype_id");
        routes.Post("crew_crafting/dust", Dust, "archetype");
    }

    private static void Describe(Call call) => call.Ephemeral("manifest", new JsonObject
    {
        ["crew"] = Ids(call.World["crew"].Objects()),
        ["keystones"] = Ids(call.World["archetypes"].Objects().Where(archetype => archetype.Text("type") == "keystone")),
        ["keystone_crates"] = Ids(call.World["archetypes"].Objects().Where(IsCrate)),
    });

    private static void Open(Call call)
    {
        var crate = call.World["archetypes"].WithId(call.Int("keystone_crate_archetype_id"));
        if (crate is null || !IsCrate(crate))
            throw new GameError(400, "This is no crate");
        Add(call, crate.Int("id"), -1);
        Wallet.Pay(call, MarketMoney, call.Player["crew_crafting_root"]["config"]!.Int("ism_subcoin_cost_to_open_crate"));
        var keystones = crate["keystones"]!.AsArray();
        var found = (int)keystones[call.Random.Next(keystones.Count)]!;
        Add(call, found, 1);
        call.Ephemeral("keystone_archetype_id", found);
    }

    private static void Dust(Call call)
    {
        var archetype = call.World.Find("archetypes", call.Text("archetype"));
        if (archetype is null || !IsCrate(archetype) && archetype.Text("type") != "keystone")
            throw new GameError(400, "This can't be dusted");
        Add(call, archetype.Int("id"), -1);
        var money = call.Account["environment"]!.Int(IsCrate(archetype) ? "ism_for_constellation_dusting" : "ism_for_polestar_dusting");
        Wallet.Earn(call, MarketMoney, money);
        call.Ephemeral("ism_received", money);
    }

    public static void Add(Call call, int archetypeId, int count)
    {
        var items = call.Player["zarod_root"]["items"]!.AsArray();
        var item = items.WithId(archetypeId);
        var quantity = item.Int("quantity", 0) + count;
        if (quantity < 0)
            throw new GameError(400, "You don't have enough of it");
        if (item is null)
            call.Add(items, new JsonObject { ["id"] = archetypeId, ["quantity"] = quantity });
        else if (quantity == 0)
            call.Remove(item);
        else
            call.Set(item, "quantity", quantity);
    }

    public static bool IsCrate(JsonObject archetype) => archetype.Text("type").EndsWith("keystone_crate", StringComparison.Ordinal);

    private static JsonArray Ids(IEnumerable<JsonObject> records) => new([.. records.Select(record => (JsonNode)record.Int("id"))]);
}
