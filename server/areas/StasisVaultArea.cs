using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The vault, where those wait for whom there is no room.</summary>
internal static class StasisVaultArea
{
    public static void Map(Routes routes)
    {
        routes.Post("stasis_vault/immortal_restore_info", Describe, "symbol");
        routes.Post("stasis_vault/restore_immortal", Restore, "symbol");
    }

    private static void Describe(Call call)
    {
        var (archetype, stored) = Find(call);
        var member = Immortals.Make(call.World, archetype, id: 0, stored.Int("zentrits"));
        // As strong as they will be aboard, with what they wear and all bonuses.
        Relikits.Return(call, stored.DeepClone().AsObject(), member);
        member["skills"] = Buffs.OnSkills(call.Character, member["base_skills"]!.AsObject());
        call.Ephemeral("crew", member);
        call.Ephemeral("revive_cost", Cost(call, archetype));
    }

    private static void Restore(Call call)
    {
        var (archetype, stored) = Find(call);
        if (!Quarters.HasRoom(call))
            throw new GameError(400, "There is no room in the crew quarters");
        Wallet.Pay(call, Cost(call, archetype));
        if (stored.Int("quantity") > 1)
            call.Set(stored, "quantity", stored.Int("quantity") - 1);
        else
            call.Remove(stored);
        var member = Immortals.Make(call.World, archetype, call.Player.NextId(), stored.Int("zentrits"));
        Relikits.Return(call, stored, member);
        Grants.AddCrew(call, member);
        call.Ephemeral("restored_crew_id", member.Int("id"));
    }

    private static JsonObject Cost(Call call, JsonObject archetype) => new()
    {
        ["currency"] = "PremiumEarnable",
        ["amount"] = call.World["vault"]["restore_costs"]![archetype.Int("max_rarity") - 1]!.DeepClone(),
    };

    private static (JsonObject Archetype, JsonObject Stored) Find(Call call) =>
        call.World.Find("crew", call.Text("symbol")) is { } archetype && call.Character["stored_immortals"].WithId(archetype.Int("id")) is { } stored
            ? (archetype, stored)
            : throw new GameError(400, "The vault holds nobody of this name");
}
