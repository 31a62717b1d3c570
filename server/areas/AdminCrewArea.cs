/*
 * Adds crew for developers, by archetype, by trait or from the whole list, and also raises the
 * crew limit and gives experience. The routes that add crew find their archetypes, build each
 * member with Make, which brings level and rarity into range, and hand it to Grants.AddCrew. Only
 * the route for a single archetype also equips the member and sets its Zentrits before it is
 * added.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The crew that developers give themselves.</summary>
internal static class AdminCrewArea
{
    /// <summary>
    /// The least that the limit is raised to, not a ceiling: a player with room for 1200 keeps
    /// 1200.
    /// </summary>
    private const int MostCrew = 1000;

    public static void Map(Routes routes)
    {
        routes.Get("admin/give_crew", GiveCrew, "archetype", "level", "rarity", "qslots");
        routes.Get("admin/give_crew_with_trait", GiveCrewWithTrait, "trait", "level", "rarity");
        routes.Get("admin/give_all_crew", GiveAllCrew, "limit");
        routes.Get("admin/give_all_crew_slots", GiveAllSlots);
        routes.Get("admin/give_xp", GiveExperience, "crew", "xp");
    }

    private static void GiveCrew(Call call)
    {
        var archetype = new CrewRecord(call.World.Find("crew", call.Text("archetype")) ?? throw new GameError(400, "There is no such crew member"));
        var costs = ContinuumRecord.Of(call).SlotCosts;
        var member = Make(call, archetype, call.Int("level"), call.Int("rarity"));
        // They are to wear all that their level allows.
        member.Equipment = new JsonArray([.. member.Slots.Where(slot => slot.Level <= member.Level).Select((slot, place) => new JsonArray(place, slot.Item))]);
        // The bonus is taken from the member as it stands, so this follows the level, rarity and
        // equipment.
        member.ShipBonus = ShipBonuses.Of(call.World, member);
        // The entry for n slots is at n - 1, so the request is first cut to the length of the
        // list: with four entries, 9 becomes 4 and reads costs[3]. For zero, a negative number or
        // an empty list nothing is set.
        if (Math.Min(call.Int("qslots"), costs.Count) is > 0 and var slots)
            member.Zentrits = costs[slots - 1];
        Grants.AddCrew(call, member);
    }

    private static void GiveCrewWithTrait(Call call)
    {
        var trait = call.Text("trait");
        var wanted = CrewRecord.All(call.World).Where(archetype => CrewSkills.HasTrait(archetype, trait)).ToList();
        // Checked before the loop, so that an unknown trait gives an error and not a silent
        // success.
        if (wanted.Count == 0)
            throw new DeveloperError(400, "No crew member has this trait");
        foreach (var archetype in wanted)
            Grants.AddCrew(call, Make(call, archetype, call.Int("level"), call.Int("rarity")));
    }

    private static void GiveAllCrew(Call call)
    {
        // Without a limit the whole list is given. A limit of zero or below gives nobody, as Take
        // then yields nothing.
        foreach (var archetype in CrewRecord.All(call.World).Take(call.Has("limit") ? call.Int("limit") : int.MaxValue))
            Grants.AddCrew(call, Make(call, archetype, level: 1, rarity: 1));
    }

    private static void GiveAllSlots(Call call)
    {
        var room = CrewRoomRecord.Of(call);
        (room.Limit, room.CanGrow) = (Math.Max(MostCrew, room.Limit), false);
    }

    private static void GiveExperience(Call call) =>
        Growth.Crew(call, call.Crew.FirstOrDefault(member => member.Id == call.Int("crew")) ?? throw new GameError(400, "You don't have this crew member"), call.Int("xp"));

    // What is too high or too low becomes what is possible.
    private static CrewRecord Make(Call call, CrewRecord archetype, int level, int rarity) =>
        CrewRecord.New(call.World, archetype, call.Player.NextId(), Math.Clamp(rarity, 1, archetype.MaxRarity), Math.Clamp(level, 1, CrewRecord.HighestLevel));
}
