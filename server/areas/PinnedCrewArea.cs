/*
 * Keeps two sets of pins: lists of crew and frozen crew for each picker in PinsRecord, and one
 * list for the vault in StasisPinsRecord. Add and Remove wrap an edit as a function, and Change
 * checks the picker's number before it hands that function to PinsRecord. Stasis pins have no
 * picker, so they are read, edited and assigned back through Ids.
 */
namespace LocalServer.Areas;

/// <summary>The crew members that the player wants to see first: in each kind of picker, and in the stasis vault.</summary>
internal static class PinnedCrewArea
{
    private const int Features = 13;

    public static void Map(Routes routes)
    {
        routes.Get("pinned_crew/refresh", call =>
        {
            PinsRecord.Of(call).Repeat();
            StasisPinsRecord.Of(call).Repeat();
        });
        // Pinning checks that the player has the crew member. Unpinning takes the id as it comes,
        // so pins of members who are gone can still be removed.
        routes.Post("pinned_crew/pin", call => Add(call, PinsRecord.Crew, OwnCrew(call)), "feature_id", "crew_id");
        routes.Post("pinned_crew/unpin", call => Remove(call, PinsRecord.Crew, call.Int("crew_id")), "feature_id", "crew_id");
        routes.Post("pinned_crew/pin_frozen", call => Add(call, PinsRecord.Frozen, FrozenCrew(call)), "feature_id", "archetype_id");
        routes.Post("pinned_crew/unpin_frozen", call => Remove(call, PinsRecord.Frozen, call.Int("archetype_id")), "feature_id", "archetype_id");
        routes.Post("pinned_crew/stasis_pin", PinToStasis, "archetype_id");
        routes.Post("pinned_crew/stasis_unpin", UnpinFromStasis, "archetype_id");
    }

    private static int OwnCrew(Call call) =>
        call.Crew.FirstOrDefault(member => member.Id == call.Int("crew_id"))?.Id ?? throw new GameError(400, "You don't have this crew member");

    private static int FrozenCrew(Call call) =>
        call.Frozen.FirstOrDefault(frozen => frozen.Id == call.Int("archetype_id"))?.Id ?? throw new GameError(400, "You have frozen no such crew member");

    /// <summary>
    /// An id that is already pinned stays where it is: adding 4 to 4, 7 changes nothing, while
    /// adding 9 gives 4, 7, 9.
    /// </summary>
    private static void Add(Call call, string list, int id) => Change(call, list, ids => With(ids, id));

    private static void Remove(Call call, string list, int id) => Change(call, list, ids => ids.Where(pinned => pinned != id));

    private static void Change(Call call, string list, Func<IEnumerable<int>, IEnumerable<int>> change)
    {
        var feature = call.Int("feature_id");
        // Kinds of picker count from 1 to 13, both included.
        if (feature is < 1 or > Features)
            throw new DeveloperError(400, "There are no pins of this kind");
        PinsRecord.Of(call).Change(feature, list, change);
    }

    private static void PinToStasis(Call call)
    {
        // Looks in the world's whole crew, not the player's, so somebody he doesn't have can be
        // pinned as well.
        var crew = call.World["crew"].WithId(call.Int("archetype_id")) ?? throw new GameError(400, "There is no such crew member");
        var pins = StasisPinsRecord.Of(call);
        pins.Ids = With(pins.Ids, new CrewRecord(crew).Id);
    }

    private static void UnpinFromStasis(Call call)
    {
        var pins = StasisPinsRecord.Of(call);
        pins.Ids = pins.Ids.Where(pinned => pinned != call.Int("archetype_id"));
    }

    /// <summary>The newest pin comes last.</summary>
    private static IEnumerable<int> With(IEnumerable<int> ids, int id) => ids.Contains(id) ? ids : ids.Append(id);
}
