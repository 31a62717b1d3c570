/*
 * Shows who belongs to the collections and what their goals bring, and pays out a goal that has
 * been reached. The buffs won this way form one list on the character under Buffs.OfCollections.
 * Claim, GiveBuff and RemoveBuff read it through Owned and write it back through SetBuffs, which
 * also has the buffs updated. Further admin routes start such updates directly or perfect a crew
 * member.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The rewards of the collections in the stasis vault.</summary>
internal static class CryoCollectionArea
{
    public static void Map(Routes routes)
    {
        routes.Get("cryo_collections/crew_list", ListCrew);
        routes.Post("cryo_collections/calculate_collections", Collections.Update);
        // The goals come from the world's definition alone, so the answer is the same whatever the
        // player has claimed.
        routes.Post("cryo_collections/get_collection_info", call =>
            call.Ephemeral("collection_info", new JsonArray([.. Collections.Goals(call.World, Collections.Find(call.World, call.Int("type_id"))).Select(goal => goal.Json)])), "type_id");
        routes.Post("cryo_collections/claim_milestone", Claim, "type_id");
        routes.Get("admin/give_buff", GiveBuff, "archetype");
        routes.Get("admin/remove_buff", RemoveBuff, "archetype");
        routes.Get("admin/clear_buff_char_cache", Buffs.Update);
        routes.Get("admin/force_dirty_collections", Collections.Update);
        routes.Get("admin/immortalize_owned_crew", Immortalize, "archetype_id");
    }

    /// <summary>Those who can belong to a collection, and whoever sleeps in the vault without that: they are woken there, too.</summary>
    private static void ListCrew(Call call) => call.Ephemeral("crew_archetype_ids", new JsonArray([.. call.World["collections"].Objects()
        .SelectMany(collection => Collections.Members(call.World, collection)).Select(crew => crew.Id)
        .Concat(call.Frozen.Select(frozen => frozen.Id)).Distinct().Order().Select(id => JsonValue.Create(id))]));

    private static void Claim(Call call)
    {
        var definition = Collections.Find(call.World, call.Int("type_id"));
        var collection = CollectionRecord.Of(call).First(collection => collection.Type == call.Int("type_id"));
        // Held in a variable because buffs, rewards and the check must all come from the goal just
        // reached, while the record gets its next goal at the end.
        var goal = collection.Goal;
        // A goal of zero members is refused separately, since a progress of 0 would otherwise
        // reach it. With a goal of 10, a progress of 9 fails and 10 passes.
        if (goal.Members == 0 || collection.Progress < goal.Members)
            throw new GameError(400, "The collection hasn't reached its goal yet");
        if (goal.Buffs.Any())
            SetBuffs(call, Add(Owned(call), goal.Buffs));
        Grants.Answer(call, goal.Rewards.ToList());
        // The count rises first, because the next goal is looked up by the number of claims.
        collection.Claimed++;
        collection.Goal = Collections.Goal(call.World, definition, collection.Claimed);
    }

    /// <summary>Makes one of them as good as they can get. Each request reaches one more.</summary>
    private static void Immortalize(Call call)
    {
        var members = call.Crew.Where(member => member.ArchetypeId == call.Int("archetype_id")).ToList();
        if (members.Count == 0)
            throw new GameError(400, "You don't have this crew member");
        // Finds the first who isn't immortal yet. When all of them are, nothing changes and the
        // request still succeeds.
        if (members.Find(member => !Immortals.IsImmortal(member)) is { } mortal)
            Immortals.Perfect(call, mortal);
    }

    private static void GiveBuff(Call call)
    {
        var buff = Collections.AllBuffs(call.World).FirstOrDefault(buff => buff.Symbol == call.Text("archetype")) ?? throw new DeveloperError(400, "No collection brings this buff");
        // Goes through Add, so giving the same buff twice raises its value instead of listing it
        // twice.
        SetBuffs(call, Add(Owned(call), [buff]));
    }

    private static void RemoveBuff(Call call)
    {
        var buffs = Owned(call).ToList();
        // The buff goes as a whole, whatever its value has added up to. A count of zero means the
        // player had none.
        if (buffs.RemoveAll(buff => buff.Symbol == call.Text("archetype")) == 0)
            throw new DeveloperError(400, "You don't have this buff from a collection");
        SetBuffs(call, buffs);
    }

    private static IEnumerable<BuffRecord> Owned(Call call) => BuffRecord.All(call.Character[Buffs.OfCollections]);

    private static void SetBuffs(Call call, IEnumerable<BuffRecord> buffs)
    {
        // The list is stored before Buffs.Update runs, so that the update works with the new one.
        call.Set(call.Character, Buffs.OfCollections, BuffRecord.List(buffs));
        Buffs.Update(call);
    }

    // Buffs of one value are one.
    private static List<BuffRecord> Add(IEnumerable<BuffRecord> owned, IEnumerable<BuffRecord> gained)
    {
        // Copies are changed here, so raising a value below leaves the records passed in as they
        // were. An owned buff of 5 and a gained one of 3 of the same kind become one of 8.
        var buffs = owned.Select(buff => buff.Copy()).ToList();
        foreach (var buff in gained)
        {
            if (buffs.Find(known => known.Kind == buff.Kind) is { } known)
                known.Value += buff.Value;
            else
                buffs.Add(buff.Copy());
        }
        return buffs;
    }
}
