/*
 * Raises crew members by training, equipment, ranks and fusion. The handlers find the member
 * through Quarters, refuse what doesn't fit, take items from the Inventory where the step costs
 * any, and only then change the CrewRecord. After a change to equipment, rank or stars,
 * Growth.Improve is called on the member. Fusing copies keeps the first record and lets TakeOver
 * save the better parts of the second, while fusing two different members removes both and creates
 * a new one.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>What makes crew members better: training, equipment, ranks and fusion.</summary>
internal static class CrewGrowthArea
{
    public static void Map(Routes routes)
    {
        routes.Post("crew/use_experience_training", Train, "crew_id", "training_id", "quantity");
        routes.Post("item/equip", Equip, "crew", "equipment", "index");
        routes.Post("crew/rank_up", RankUp, "id");
        routes.Post("crew/fuse", Fuse, "id", "other_crew_id");
        routes.Post("crew/use_honorable_citations", FuseWithCitations, "id");
    }

    private static void Train(Call call)
    {
        var member = Quarters.Member(call, call.Int("crew_id"));
        var (training, count) = (Inventory.Item(call, call.Int("training_id")), call.Int("quantity"));
        // Experience is null for items that teach nothing. The pattern refuses those and leaves
        // the plain number in value.
        if (training.Kind(call.World).Experience is not { } value)
            throw new GameError(400, "Nobody learns anything from this");
        // The count is checked before Inventory.Take, so that zero or a negative number never gets
        // there.
        if (count < 1 || member.Xp >= member.MaxXp)
            throw new GameError(400, "There is nothing more to learn");
        Inventory.Take(call, training.ArchetypeId, count);
        var each = Buffs.Apply(call.Character, "crew_experience_training", value);
        // Buffs can make the value of one item a fraction, so rounding comes after the
        // multiplication: 3 items at 12.5 give 37.5 and thus 38. Anything beyond int.MaxValue is
        // capped before the cast.
        Growth.Crew(call, member, (int)Math.Min(Math.Round(count * each), int.MaxValue));
        call.Did("crew_training", count, member);
    }

    /// <summary>Each slot takes one item, and keeps it.</summary>
    private static void Equip(Call call)
    {
        var (member, item, index) = (Quarters.Member(call, call.Int("crew")), Inventory.Item(call, call.Int("equipment")), call.Int("index"));
        // Relikits have rules of their own, so they branch off before index is taken for an
        // equipment slot.
        if (item.Type == ItemType.Relikit)
        {
            Relikits.PutOn(call, member, item, index);
            return;
        }
        // A negative index and one past the end both give null here, and so the same error.
        var slot = member.Slots.ElementAtOrDefault(index) ?? throw new GameError(400, "There is no such slot");
        var worn = member.Equipment;
        // Each worn piece is an array of slot index and archetype id, so [2, 417] occupies slot 2.
        // A slot takes just the item it names, and only while no piece carries its index.
        if (slot.Item != item.ArchetypeId || worn.Any(piece => (int)piece![0]! == index))
            throw new GameError(400, "The slot doesn't take this");
        if (member.Level < slot.Level)
            throw new GameError(400, "This slot opens at a higher level");
        Inventory.Take(call, item.ArchetypeId, 1);
        // A JsonNode can have only one parent, so the worn pieces are cloned into the new array.
        // The new piece has the same form, index first, which the check above relies on.
        Equipment.Wear(member, new JsonArray([.. worn.Select(piece => piece!.DeepClone()), new JsonArray(index, item.ArchetypeId)]));
        Growth.Improve(call, member);
        call.Did("crew_item_equip", with: member);
    }

    private static void RankUp(Call call)
    {
        var member = Quarters.Member(call, call.Int("id"));
        if (!Equipment.IsFull(member) || !Equipment.HasRanksLeft(member))
            throw new GameError(400, "This crew member isn't ready for the next rank");
        Equipment.RankUp(call.World, member);
        Growth.Improve(call, member);
    }

    /// <summary>Two copies become one with the stars of both. Some who are no copies of each other become a third.</summary>
    private static void Fuse(Call call)
    {
        var (first, second) = (Quarters.IdleMember(call, call.Int("id")), Quarters.IdleMember(call, call.Int("other_crew_id")));
        // Without this, a member sent under both ids would pass for its own copy, add its own
        // stars and then be removed.
        if (first == second)
            throw new GameError(400, "It takes two");
        var fused = first;
        if (first.ArchetypeId == second.ArchetypeId)
        {
            // Both need stars left, so a copy that is complete can't be used up for the other
            // either.
            if (!HasStarsLeft(first) || !HasStarsLeft(second))
                throw new GameError(400, "There are no more stars to be had");
            // Has to come before the second is removed, as its experience and equipment are read
            // here.
            TakeOver(call, first, second);
            // The stars add up but stop at the maximum: 2 and 3 of at most 4 make 4, and the
            // surplus is gone.
            first.Rarity = Math.Min(first.Rarity + second.Rarity, first.MaxRarity);
            second.Remove();
            Growth.Improve(call, first);
        }
        else
        {
            // Either of the two may be the one that knows the pair, so both directions are tried
            // before the request is refused.
            var result = Together(call, first, second) ?? Together(call, second, first) ?? throw new GameError(400, "These two don't go together");
            if (HasStarsLeft(first) || Immortals.IsImmortal(first) || Immortals.IsImmortal(second))
                throw new GameError(400, "These two can't be fused yet");
            first.Remove();
            second.Remove();
            // The third gets an id of its own, one star and the higher of the two levels: 60 and
            // 80 give 80.
            fused = CrewRecord.New(call.World, call.World.Find("crew", result)!, call.Player.NextId(), rarity: 1, Math.Max(first.Level, second.Level));
            Grants.AddCrew(call, fused);
        }
        Quarters.MoveIn(call);
        Tell(call, fused);
    }

    private static void FuseWithCitations(Call call)
    {
        var member = Quarters.IdleMember(call, call.Int("id"));
        var (stars, most) = (member.Rarity, member.MaxRarity);
        // The citation's rarity must match the most stars the member can have, not those it has
        // now. With 2 of 5 stars it takes a citation of rarity 5.
        var citation = ItemKind.All(call.World).FirstOrDefault(item => item.Type == ItemType.Citation && item.Rarity == most);
        // The cost stands under a key made of both numbers, such as "[5, 2]" for 2 of 5 stars.
        // Where there is no such entry, the request ends before anything is taken.
        if (citation is null || call.World["config"]["fusion_costs"]![$"[{most}, {stars}]"] is not { } cost)
            throw new GameError(400, "There are no citations for this");
        Inventory.Take(call, citation.Id, (int)cost);
        // One request brings one star, however many citations it cost.
        member.Rarity = stars + 1;
        Growth.Improve(call, member);
        Tell(call, member);
    }

    private static void Tell(Call call, CrewRecord fused) => call.Ephemeral("cross_fuse_result", new JsonObject { ["crew_id"] = fused.Id });

    // What the other has learnt and worn is not lost.
    private static void TakeOver(Call call, CrewRecord member, CrewRecord other)
    {
        if (other.Xp > member.Xp)
            member.LearnFrom(other);
        // Tuples compare the rank first and the number of pieces only between equal ranks, so rank
        // 3 with nothing worn beats rank 2 with four pieces. Rank, slots and pieces then move
        // together, because the pieces name their slots by index.
        if ((other.EquipmentRank, other.Equipment.Count).CompareTo((member.EquipmentRank, member.Equipment.Count)) > 0)
        {
            member.EquipmentRank = other.EquipmentRank;
            member.Kept = other.Kept;
            member.EquipmentSlots = other.EquipmentSlots.DeepClone().AsArray();
            Equipment.Wear(member, other.Equipment.DeepClone().AsArray());
        }
        if (other.Zentrits > member.Zentrits)
            member.Zentrits = other.Zentrits;
    }

    private static bool HasStarsLeft(CrewRecord member) => member.Rarity < member.MaxRarity;

    /// <summary>
    /// Asks only the first one's archetype. Null means that it knows no such pair, which lets Fuse
    /// try the other way round.
    /// </summary>
    private static string? Together(Call call, CrewRecord member, CrewRecord other) => member.Archetype(call.World).FusedWith(other.Symbol);
}
