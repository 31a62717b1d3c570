using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The rewards of the collections in the stasis vault.</summary>
internal static class CryoCollectionArea
{
    private const string OfCollections = "crew_collection_buffs";

    public static void Map(Routes routes)
    {
        routes.Get("cryo_collections/crew_list", ListCrew);
        routes.Post("cryo_collections/calculate_collections", Collections.Update);
        routes.Post("cryo_collections/get_collection_info", call =>
            call.Ephemeral("collection_info", new JsonArray([.. Collections.Milestones(call.World, Collections.Find(call.World, call.Int("type_id")))])), "type_id");
        routes.Post("cryo_collections/claim_milestone", Claim, "type_id");
        routes.Get("admin/give_buff", GiveBuff, "archetype");
        routes.Get("admin/remove_buff", RemoveBuff, "archetype");
        routes.Get("admin/clear_buff_char_cache", Buffs.Update);
        routes.Get("admin/force_dirty_collections", Collections.Update);
        routes.Get("admin/immortalize_owned_crew", Immortalize, "archetype_id");
    }

    /// <summary>Those who can belong to a collection, and whoever sleeps in the vault without that: they are woken there, too.</summary>
    private static void ListCrew(Call call) => call.Ephemeral("crew_archetype_ids", new JsonArray([.. call.World["collections"].Objects()
        .SelectMany(collection => Collections.Members(call.World, collection)).Select(crew => crew.Int("id"))
        .Concat(call.Frozen.Select(frozen => frozen.Id)).Distinct().Order().Select(id => JsonValue.Create(id))]));

    private static void Claim(Call call)
    {
        var definition = Collections.Find(call.World, call.Int("type_id"));
        var collection = call.Character["cryo_collections"].WithId(definition.Int("id"))!;
        var milestone = collection["milestone"]!.AsObject();
        if (milestone.Int("goal") == 0 || collection.Int("progress") < milestone.Int("goal"))
            throw new GameError(400, "The collection hasn't reached its goal yet");
        var buffs = milestone["buffs"].Objects().ToList();
        if (buffs.Count > 0)
            SetBuffs(call, Add(call.Character[OfCollections].Objects(), buffs));
        Grants.Answer(call, milestone["rewards"].Objects().ToList());
        var next = collection.Int("claimable_milestone_index") + 1;
        call.Set(collection, "claimable_milestone_index", next);
        call.Set(collection, "milestone", Collections.Milestone(call.World, definition, next));
    }

    /// <summary>Makes one of them as good as they can get. Each request reaches one more.</summary>
    private static void Immortalize(Call call)
    {
        var members = call.Crew.Where(member => member.ArchetypeId == call.Int("archetype_id")).ToList();
        if (members.Count == 0)
            throw new GameError(400, "You don't have this crew member");
        if (members.Find(member => !Immortals.IsImmortal(member)) is { } mortal)
            Immortals.Perfect(call, mortal);
    }

    private static void GiveBuff(Call call)
    {
        var buff = call.World["collections"].Objects().SelectMany(collection => collection["milestones"].Objects()).SelectMany(milestone => milestone["buffs"].Objects())
            .FirstOrDefault(buff => buff.Text("symbol") == call.Text("archetype")) ?? throw new DeveloperError(400, "No collection brings this buff");
        SetBuffs(call, Add(call.Character[OfCollections].Objects(), [buff]));
    }

    private static void RemoveBuff(Call call)
    {
        var buffs = call.Character[OfCollections].Objects().ToList();
        if (buffs.RemoveAll(buff => buff.Text("symbol") == call.Text("archetype")) == 0)
            throw new DeveloperError(400, "You don't have this buff from a collection");
        SetBuffs(call, new([.. buffs.Select(buff => buff.DeepClone())]));
    }

    private static void SetBuffs(Call call, JsonArray buffs)
    {
        call.Set(call.Character, OfCollections, buffs);
        Buffs.Update(call);
    }

    // Buffs of one value are one.
    private static JsonArray Add(IEnumerable<JsonObject> owned, List<JsonObject> gained)
    {
        var buffs = owned.Select(buff => buff.DeepClone().AsObject()).ToList();
        foreach (var buff in gained)
        {
            if (buffs.Find(known => known.Text("stat") == buff.Text("stat") && known.Text("operator") == buff.Text("operator")) is { } known)
                known["value"] = Math.Round(known.Number("value") + buff.Number("value"), 4);
            else
                buffs.Add(buff.DeepClone().AsObject());
        }
        return new([.. buffs]);
    }
}
