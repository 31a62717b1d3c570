using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The crew members that the player wants to see first: in each kind of picker, and in the stasis vault.</summary>
internal static class PinnedCrewArea
{
    private const int Features = 13;

    public static void Map(Routes routes)
    {
        routes.Get("pinned_crew/refresh", call =>
        {
            call.Repeat(Pins(call), "features");
            call.Repeat(StasisPins(call), "archetype_ids");
        });
        routes.Post("pinned_crew/pin", call => Add(call, "crew_ids", OwnCrew(call)), "feature_id", "crew_id");
        routes.Post("pinned_crew/unpin", call => Remove(call, "crew_ids", call.Int("crew_id")), "feature_id", "crew_id");
        routes.Post("pinned_crew/pin_frozen", call => Add(call, "frozen_archetype_ids", FrozenCrew(call)), "feature_id", "archetype_id");
        routes.Post("pinned_crew/unpin_frozen", call => Remove(call, "frozen_archetype_ids", call.Int("archetype_id")), "feature_id", "archetype_id");
        routes.Post("pinned_crew/stasis_pin", PinToStasis, "archetype_id");
        routes.Post("pinned_crew/stasis_unpin", UnpinFromStasis, "archetype_id");
    }

    private static int OwnCrew(Call call) =>
        call.Crew.FirstOrDefault(member => member.Id == call.Int("crew_id"))?.Id ?? throw new GameError(400, "You don't have this crew member");

    private static int FrozenCrew(Call call) =>
        call.Frozen.FirstOrDefault(frozen => frozen.Id == call.Int("archetype_id"))?.Id ?? throw new GameError(400, "You have frozen no such crew member");

    private static void Add(Call call, string key, int id) => Change(call, key, ids => With(ids, id));

    private static void Remove(Call call, string key, int id) => Change(call, key, ids => Without(ids, id));

    // The reply names the one feature that has changed.
    private static void Change(Call call, string key, Func<JsonArray, JsonArray> change)
    {
        var feature = call.Int("feature_id");
        if (feature is < 1 or > Features)
            throw new DeveloperError(400, "There are no pins of this kind");
        var root = Pins(call);
        var features = root["features"]!.DeepClone().AsArray();
        var pins = features.FirstOrDefault(f => f!.AsObject().Int("feature_id") == feature)?.AsObject();
        if (pins is null)
            features.Add(pins = new JsonObject { ["feature_id"] = feature, ["crew_ids"] = new JsonArray(), ["frozen_archetype_ids"] = new JsonArray() });
        pins[key] = change(pins[key]!.AsArray());
        call.Set(root, "features", features);
        call.Show(root, "partial_update", true);
        call.Show(root, "features", new JsonArray(pins.DeepClone()));
    }

    private static void PinToStasis(Call call)
    {
        var crew = call.World["crew"].WithId(call.Int("archetype_id")) ?? throw new GameError(400, "There is no such crew member");
        var root = StasisPins(call);
        call.Set(root, "archetype_ids", With(root["archetype_ids"]!.AsArray(), crew.Int("id")));
    }

    private static void UnpinFromStasis(Call call)
    {
        var root = StasisPins(call);
        call.Set(root, "archetype_ids", Without(root["archetype_ids"]!.AsArray(), call.Int("archetype_id")));
    }

    /// <summary>The newest pin comes last.</summary>
    private static JsonArray With(JsonArray ids, int id)
    {
        var changed = ids.DeepClone().AsArray();
        if (!changed.Ints().Contains(id))
            changed.Add(id);
        return changed;
    }

    private static JsonArray Without(JsonArray ids, int id) =>
        new([.. ids.Ints().Where(pinned => pinned != id).Select(pinned => JsonValue.Create(pinned))]);

    private static JsonObject Pins(Call call) => call.Player["pinned_crew_root"];

    private static JsonObject StasisPins(Call call) => call.Player["pinned_stasis_vault_root"];
}
