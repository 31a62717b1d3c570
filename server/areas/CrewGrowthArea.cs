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
        var (training, count) = (Item(call, call.Int("training_id")), call.Int("quantity"));
        if (call.World["items"].WithId(training.Int("archetype_id"))?["xp_value"] is not { } value)
            throw new GameError(400, "Nobody learns anything from this");
        if (count < 1 || member.Int("xp") >= member.Int("max_xp"))
            throw new GameError(400, "There is nothing more to learn");
        Inventory.Take(call, training.Int("archetype_id"), count);
        var each = Buffs.Apply(call.Character, "crew_experience_training", (int)value);
        Growth.Crew(call, member, (int)Math.Min(Math.Round(count * each), int.MaxValue));
        call.Did("crew_training", count, member);
    }

    /// <summary>Each slot takes one item, and keeps it.</summary>
    private static void Equip(Call call)
    {
        var (member, item, index) = (Quarters.Member(call, call.Int("crew")), Item(call, call.Int("equipment")), call.Int("index"));
        if (item.Text("type") == Relikits.Type)
        {
            Relikits.PutOn(call, member, item, index);
            return;
        }
        var slot = member["equipment_slots"]!.AsArray().ElementAtOrDefault(index)?.AsObject() ?? throw new GameError(400, "There is no such slot");
        var worn = member["equipment"]!.AsArray();
        if (slot.Int("archetype") != item.Int("archetype_id") || worn.Any(piece => (int)piece![0]! == index))
            throw new GameError(400, "The slot doesn't take this");
        if (member.Int("level") < slot.Int("level"))
            throw new GameError(400, "This slot opens at a higher level");
        Inventory.Take(call, item.Int("archetype_id"), 1);
        Equipment.Wear(call, member, new JsonArray([.. worn.Select(piece => piece!.DeepClone()), new JsonArray(index, item.Int("archetype_id"))]));
        Growth.Improve(call, member);
        call.Did("crew_item_equip", with: member);
    }

    private static void RankUp(Call call)
    {
        var member = Quarters.Member(call, call.Int("id"));
        if (!Equipment.IsFull(member) || !Equipment.HasRanksLeft(member))
            throw new GameError(400, "This crew member isn't ready for the next rank");
        Equipment.RankUp(call, member);
        Growth.Improve(call, member);
    }

    /// <summary>Two copies become one with the stars of both. Some who are no copies of each other become a third.</summary>
    private static void Fuse(Call call)
    {
        var (first, second) = (Quarters.IdleMember(call, call.Int("id")), Quarters.IdleMember(call, call.Int("other_crew_id")));
        if (first == second)
            throw new GameError(400, "It takes two");
        var fused = first;
        if (first.Int("archetype_id") == second.Int("archetype_id"))
        {
            if (!HasStarsLeft(first) || !HasStarsLeft(second))
                throw new GameError(400, "There are no more stars to be had");
            TakeOver(call, first, second);
            call.Set(first, "rarity", Math.Min(first.Int("rarity") + second.Int("rarity"), first.Int("max_rarity")));
            call.Remove(second);
            Growth.Improve(call, first);
        }
        else
        {
            var result = Together(call, first, second) ?? Together(call, second, first) ?? throw new GameError(400, "These two don't go together");
            if (HasStarsLeft(first) || Immortals.IsImmortal(first) || Immortals.IsImmortal(second))
                throw new GameError(400, "These two can't be fused yet");
            call.Remove(first);
            call.Remove(second);
            fused = Records.Crew(call.World, call.World.Find("crew", result)!, call.Player.NextId(), rarity: 1, Math.Max(first.Int("level"), second.Int("level")));
            Grants.AddCrew(call, fused);
        }
        Quarters.MoveIn(call);
        call.Ephemeral("cross_fuse_result", new JsonObject { ["crew_id"] = fused.Int("id") });
    }

    private static void FuseWithCitations(Call call)
    {
        var member = Quarters.IdleMember(call, call.Int("id"));
        var (stars, most) = (member.Int("rarity"), member.Int("max_rarity"));
        var citation = call.World["items"].Objects().FirstOrDefault(item => item.Text("type") == "HonorableCitation" && item.Int("rarity") == most);
        if (citation is null || call.World["config"]["fusion_costs"]![$"[{most}, {stars}]"] is not { } cost)
            throw new GameError(400, "There are no citations for this");
        Inventory.Take(call, citation.Int("id"), (int)cost);
        call.Set(member, "rarity", stars + 1);
        Growth.Improve(call, member);
        call.Ephemeral("cross_fuse_result", new JsonObject { ["crew_id"] = member.Int("id") });
    }

    // What the other has learnt and worn is not lost.
    private static void TakeOver(Call call, JsonObject member, JsonObject other)
    {
        if (other.Int("xp") > member.Int("xp"))
            Copy("xp", "level", "xp_for_current_level", "xp_for_next_level");
        if ((other.Int("equipment_rank"), other["equipment"]!.AsArray().Count).CompareTo((member.Int("equipment_rank"), member["equipment"]!.AsArray().Count)) > 0)
        {
            Copy("equipment_rank", "equipment_slots");
            Equipment.Wear(call, member, other["equipment"]!.DeepClone().AsArray());
        }
        if (other.Int("zentrits") > member.Int("zentrits"))
            Copy("zentrits");

        void Copy(params string[] keys)
        {
            foreach (var key in keys)
                call.Set(member, key, other[key]!.DeepClone());
        }
    }

    private static bool HasStarsLeft(JsonObject member) => member.Int("rarity") < member.Int("max_rarity");

    private static string? Together(Call call, JsonObject member, JsonObject other) => (string?)Archetype(call, member)["fuses_with"]?[other.Text("symbol")];

    private static JsonObject Archetype(Call call, JsonObject member) => call.World["crew"].WithId(member.Int("archetype_id"))!;

    private static JsonObject Item(Call call, int id) => call.Character["items"].WithId(id) ?? throw new GameError(400, "You don't have this item");
}
