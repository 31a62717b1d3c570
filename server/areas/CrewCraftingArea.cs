using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Keystones, and the crates that hold them.</summary>
internal static class CrewCraftingArea
{
    private const string MarketMoney = "ism_subcoin";
    private const string Feature = "gf_crew_crafting";
    private const string Tutorial = "crew_crafting";
    private const string Welcomed = "synthesis_welcome";

    // With these the tutorial makes the first crew member.
    private static readonly string[] _firstKeystones = ["android_keystone", "crafty_keystone"];

    public static void Map(Routes routes)
    {
        routes.Get("crew_crafting/manifest", Describe);
        routes.Post("crew_crafting/craft", Craft, "keystone_archetype_ids[]", "crew_archetype_ids[]", "purchase_data[]");
        routes.Post("crew_crafting/open_crate", Open, "keystone_crate_archetype_id");
        routes.Post("crew_crafting/dust", Dust, "archetype");
        routes.OnDeed((call, deed) =>
        {
            if (deed.Kind == "captain_level_up") Welcome(call);
        });
        // Whoever was past that level already gets them at the next sign-in.
        routes.Every(TimeSpan.Zero, Welcomed, (call, _) => Welcome(call));
    }

    /// <summary>Whoever may call somebody for the first time gets what it takes.</summary>
    private static void Welcome(Call call)
    {
        if (call.Player.Hidden.ContainsKey(Welcomed) || !Openings.IsOpen(call, Feature)) return;
        call.Remember(Welcomed, true);
        if (TutorialRecord.Of(call.Player).Any(tutorial => tutorial.Symbol == Tutorial)) return;
        foreach (var symbol in _firstKeystones) Keystones.Add(call, call.World.Find("archetypes", symbol)!.Int("id"), 1);
        var energy = call.Player["crew_crafting_root"]["energy"]!.AsObject();
        call.Set(energy, "coupons", energy.Int("coupons") + 1);
    }

    private static void Describe(Call call) => call.Ephemeral("manifest", new JsonObject
    {
        ["crew"] = Ids(Synthesis.Everybody(call.World)),
        ["keystones"] = Ids(call.World["archetypes"].Objects().Where(Keystones.IsKeystone)),
        ["keystone_crates"] = Ids(call.World["archetypes"].Objects().Where(Keystones.IsCrate)),
    });

    /// <summary>Somebody of those who are left comes. The client says whom it has shown, so that nobody pays for others.</summary>
    private static void Craft(Call call)
    {
        if (!Openings.IsOpen(call, Feature)) throw new GameError(400, "Crew synthesis isn't open yet");
        var ids = call.Ints("keystone_archetype_ids[]");
        var keystones = ids.Distinct().Select(id => call.World["archetypes"].WithId(id)).OfType<JsonObject>().Where(Keystones.IsKeystone).ToList();
        if (keystones.Count == 0 || keystones.Count != ids.Count) throw new GameError(400, "These keystones can't be used together");
        var pool = Synthesis.Pool(call.World, keystones);
        if (pool.Count == 0) throw new GameError(400, "Nobody answers to these keystones");
        if (!pool.Select(crew => crew.Int("id")).ToHashSet().SetEquals(call.Ints("crew_archetype_ids[]")))
            throw new GameError(400, "Others would answer to these keystones now. Please look again");

        foreach (var keystone in keystones) Keystones.Add(call, keystone.Int("id"), -1);
        var root = call.Player["crew_crafting_root"];
        if (root["energy"]!.Int("coupons") is > 0 and var coupons) call.Set(root["energy"]!.AsObject(), "coupons", coupons - 1);
        else
        {
            var (credits, energy) = Synthesis.Price(root["config"]!.AsObject(), pool);
            Wallet.Pay(call, "nonpremium", credits);
            Wallet.Pay(call, "crew_crafting_energy", energy);
        }
        var member = Records.Crew(call.World, pool[call.Random.Next(pool.Count)], call.Player.NextId(), rarity: 1, level: 1);
        Grants.AddCrew(call, member);
        call.Did("crew_crafting", with: member);
        call.Ephemeral("crew_id", member.Int("id"));
    }

    private static void Open(Call call)
    {
        var crate = call.World["archetypes"].WithId(call.Int("keystone_crate_archetype_id"));
        if (crate is null || !Keystones.IsCrate(crate))
            throw new GameError(400, "This is no crate");
        Keystones.Add(call, crate.Int("id"), -1);
        Wallet.Pay(call, MarketMoney, call.Player["crew_crafting_root"]["config"]!.Int("ism_subcoin_cost_to_open_crate"));
        var keystones = crate["keystones"]!.AsArray();
        var found = (int)keystones[call.Random.Next(keystones.Count)]!;
        Keystones.Add(call, found, 1);
        call.Ephemeral("keystone_archetype_id", found);
    }

    private static void Dust(Call call)
    {
        var archetype = call.World.Find("archetypes", call.Text("archetype"));
        if (archetype is null || !Keystones.IsCrate(archetype) && !Keystones.IsKeystone(archetype))
            throw new GameError(400, "This can't be dusted");
        Keystones.Add(call, archetype.Int("id"), -1);
        var money = call.Account["environment"]!.Int(Keystones.IsCrate(archetype) ? "ism_for_constellation_dusting" : "ism_for_polestar_dusting");
        Wallet.Earn(call, MarketMoney, money);
        call.Ephemeral("ism_received", money);
    }

    private static JsonArray Ids(IEnumerable<JsonObject> records) => new([.. records.Select(record => (JsonNode)record.Int("id"))]);
}
