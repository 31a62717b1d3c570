/*
 * Turns keystones into crew members, crates into keystones, and both into market currency. Map
 * binds the routes; each handler checks the request first, then takes goods through Keystones.Add
 * with a negative count and money through Wallet.Pay, and tells the client the outcome with
 * Ephemeral. Welcome hands out the first keystones and raises Coupons on the SynthesisRecord.
 * Craft uses up such a coupon before it asks for money.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Keystones, and the crates that hold them.</summary>
internal static class CrewCraftingArea
{
    private const string MarketMoney = "ism_subcoin";
    private const string Feature = "gf_crew_crafting";
    private const string Tutorial = "crew_crafting";
    /// <summary>
    /// Names both the recurring job and the mark that Welcome looks for in Player.Hidden. With
    /// another value, players marked under the old one would no longer be recognised.
    /// </summary>
    private const string Welcomed = "synthesis_welcome";

    // With these the tutorial makes the first crew member.
    private static readonly string[] _firstKeystones = ["android_keystone", "crafty_keystone"];

    public static void Map(Routes routes)
    {
        routes.Get("crew_crafting/manifest", Describe);
        routes.Post("crew_crafting/craft", Craft, "keystone_archetype_ids[]", "crew_archetype_ids[]", "purchase_data[]");
        routes.Post("crew_crafting/open_crate", Open, "keystone_crate_archetype_id");
        routes.Post("crew_crafting/dust", Dust, "archetype");
        // A new captain level can open the feature, so the check runs at that very moment.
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
        // As long as the feature is closed nothing is marked, so a later call tries again. Once
        // the mark is there, further calls end here.
        if (call.Player.Hidden.ContainsKey(Welcomed) || !Openings.IsOpen(call, Feature)) return;
        // Set before the tutorial is looked at, so whoever has the tutorial already is marked as
        // well and gets neither keystones nor a coupon.
        call.Remember(Welcomed, true);
        if (TutorialRecord.Of(call.Player).Any(tutorial => tutorial.Symbol == Tutorial)) return;
        foreach (var symbol in _firstKeystones) Keystones.Add(call, KeystoneKind.Find(call.World, symbol)!.Id, 1);
        SynthesisRecord.Of(call).Coupons++;
    }

    private static void Describe(Call call)
    {
        var manifest = KeystoneKind.Manifest(call.World);
        manifest.Insert(0, "crew", new JsonArray([.. Synthesis.Everybody(call.World).Select(crew => JsonValue.Create(crew.Id))]));
        call.Ephemeral("manifest", manifest);
    }

    /// <summary>Somebody of those who are left comes. The client says whom it has shown, so that nobody pays for others.</summary>
    private static void Craft(Call call)
    {
        if (!Openings.IsOpen(call, Feature)) throw new GameError(400, "Crew synthesis isn't open yet");
        var ids = call.Ints("keystone_archetype_ids[]");
        // Repeated ids, unknown ids and crates all drop out here, and the comparison of counts
        // below notices each of them. Ids 5, 5 and 7 leave two keystones against three ids and are
        // refused.
        var keystones = ids.Distinct().Select(id => KeystoneKind.Find(call.World, id)).OfType<KeystoneKind>().Where(good => good.IsKeystone).ToList();
        if (keystones.Count == 0 || keystones.Count != ids.Count) throw new GameError(400, "These keystones can't be used together");
        var pool = Synthesis.Pool(call.World, keystones);
        if (pool.Count == 0) throw new GameError(400, "Nobody answers to these keystones");
        // Compared as sets, so the order and repeats in the client's list don't matter, but one
        // person more or fewer stops the craft before anything is taken.
        if (!pool.Select(crew => crew.Id).ToHashSet().SetEquals(call.Ints("crew_archetype_ids[]")))
            throw new GameError(400, "Others would answer to these keystones now. Please look again");

        foreach (var keystone in keystones) Keystones.Add(call, keystone.Id, -1);
        var synthesis = SynthesisRecord.Of(call);
        // A coupon stands in for both payments. Without one, the price depends on the pool that
        // was just checked.
        if (synthesis.Coupons > 0) synthesis.Coupons--;
        else
        {
            var (credits, energy) = Synthesis.Price(synthesis.Prices, pool);
            Wallet.Pay(call, "nonpremium", credits);
            Wallet.Pay(call, "crew_crafting_energy", energy);
        }
        // Everybody in the pool has the same chance. Next needs at least one entry, which the
        // check for an empty pool has ensured.
        var member = CrewRecord.New(call.World, pool[call.Random.Next(pool.Count)], call.Player.NextId(), rarity: 1, level: 1);
        Grants.AddCrew(call, member);
        call.Did("crew_crafting", with: member);
        call.Ephemeral("crew_id", member.Id);
    }

    private static void Open(Call call)
    {
        var crate = KeystoneKind.Find(call.World, call.Int("keystone_crate_archetype_id"));
        // The pattern fails on null too, so an unknown id ends here and crate needs no further
        // check below.
        if (crate is not { IsCrate: true })
            throw new GameError(400, "This is no crate");
        Keystones.Add(call, crate.Id, -1);
        Wallet.Pay(call, MarketMoney, SynthesisRecord.Of(call).CratePrice);
        var keystones = crate.Keystones;
        var found = keystones[call.Random.Next(keystones.Length)];
        Keystones.Add(call, found, 1);
        call.Ephemeral("keystone_archetype_id", found);
    }

    private static void Dust(Call call)
    {
        var good = KeystoneKind.Find(call.World, call.Text("archetype")) ?? throw new GameError(400, "This can't be dusted");
        Keystones.Add(call, good.Id, -1);
        // The player's settings hold two rates, one for crates and one for keystones.
        var money = call.Player.Settings.Int(good.IsCrate ? "ism_for_constellation_dusting" : "ism_for_polestar_dusting");
        Wallet.Earn(call, MarketMoney, money);
        call.Ephemeral("ism_received", money);
    }
}
