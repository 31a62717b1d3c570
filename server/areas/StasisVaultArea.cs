/*
 * Shows and restores crew from the vault. Both handlers use Find to get the archetype and its
 * frozen entry by symbol, and both take the price from Cost, so the price shown is the price
 * charged. Describe builds a member only for the answer, while Restore pays, creates the member
 * and takes one from the vault.
 */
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
        var (archetype, frozen) = Find(call);
        // The id 0 is enough here, as this member is only shown and never added to the crew.
        // Restore takes a real one from NextId.
        var member = Immortals.Make(call.World, archetype, id: 0, frozen.Zentrits);
        // As strong as they will be aboard, with what they wear and all bonuses.
        Relikits.Return(call.World, frozen, member);
        member.Skills = Buffs.OnSkills(call.Character, member.BaseSkills);
        call.Ephemeral("crew", member);
        call.Ephemeral("revive_cost", Cost(call, archetype).Json);
    }

    private static void Restore(Call call)
    {
        var (archetype, frozen) = Find(call);
        // Room is checked before anything is paid.
        if (!Quarters.HasRoom(call))
            throw new GameError(400, "There is no room in the crew quarters");
        Wallet.Pay(call, Cost(call, archetype));
        var member = Immortals.Make(call.World, archetype, call.Player.NextId(), frozen.Zentrits);
        Relikits.Return(call.World, frozen, member);
        // The relikits have just gone to the restored member, so the entry must lose them or the
        // next one would bring them again. A quantity of 3 becomes 2, and the last one removes the
        // entry.
        if (frozen.Quantity > 1)
        {
            frozen.Quantity--;
            // The others have worn nothing.
            if (frozen.Relikits.Count > 0)
                frozen.Relikits = [];
        }
        else
            frozen.Remove();
        Grants.AddCrew(call, member);
        call.Ephemeral("restored_crew_id", member.Id);
    }

    /// <summary>
    /// The list of costs starts with rarity 1, so a MaxRarity of 5 reads index 4.
    /// </summary>
    private static PriceRecord Cost(Call call, JsonObject archetype) =>
        Wallet.Price("PremiumEarnable", call.World["vault"]["restore_costs"].Ints().ElementAt(new CrewRecord(archetype).MaxRarity - 1));

    private static (JsonObject Archetype, FrozenRecord Frozen) Find(Call call) =>
        call.World.Find("crew", call.Text("symbol")) is { } archetype && call.Frozen.FirstOrDefault(frozen => frozen.Id == archetype.Int("id")) is { } frozen
            ? (archetype, frozen)
            : throw new GameError(400, "The vault holds nobody of this name");
}
