/*
 * Connects the continuum's routes with Continuum, Containers and Relikits, which do the work. Once
 * a minute the continuum is moved on and expired equipment is removed; Info and Refresh do their
 * part of this again before they answer, so the client doesn't see a state up to a minute old.
 * Container requests name a container by its index, equipment requests a crew member by id.
 * CompleteAll is the one handler with a longer course: it enters the continuum, wins the mission's
 * quests at one level and pays for the whole.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The road for those who can get no better: its missions, the containers that lead there, and the equipment from there.</summary>
internal static class ContinuumArea
{
    public static void Map(Routes routes)
    {
        routes.Every(TimeSpan.FromMinutes(1), "continuum", (call, _) =>
        {
            Continuum.GoOn(call);
            Relikits.RemoveExpired(call);
        });
        routes.Get("mission/continuum_mission_info", Info);
        routes.Post("mission/enter_continuum", Continuum.Enter);

        routes.Get("continuum/manifest", Manifest);
        routes.Get("continuum/containers", Containers.Show);
        routes.Post("continuum/add_quellons", call => Containers.Fill(call, call.Int("index"), call.Int("amount")), "amount", "index");
        routes.Post("continuum/unlock", call => Containers.Unlock(call, call.Int("index")), "index");
        routes.Post("continuum/skip_cooldown", call => Containers.SkipRest(call, call.Int("index")), "index");
        routes.Post("continuum/redeem_container", call => Containers.Redeem(call, call.Int("index")), "index");

        routes.Post("item/unequip_relikit", call => Relikits.TakeOff(call, Quarters.Member(call, call.Int("crew")), call.Int("index")), "crew", "index");
        routes.Get("item/refresh_relikit", Refresh, "crew", "archetype");

        routes.Post("admin/fill_containers", Containers.FillAll);
        routes.Post("admin/complete_continuum_quests_chain", CompleteAll, "difficulty");
        routes.Post("admin/relikit_expire", call => Relikits.SetEnd(call, Quarters.Member(call, call.Int("crew")), call.Int("slot"), call.Int("seconds")), "crew", "slot", "seconds");
        routes.Post("admin/add_zentrits", call => Continuum.AddPoints(Quarters.Member(call, call.Int("crew")), call.Int("zentrits")), "crew", "zentrits");
    }

    private static void Info(Call call)
    {
        // Must come first, since the two records are sent as they stand after it.
        Continuum.GoOn(call);
        ContinuumRecord.Of(call).Repeat();
        ContinuumProgressRecord.Repeat(call);
    }

    /// <summary>
    /// Sends ids alone, those of the items whose type is Relikit.
    /// </summary>
    private static void Manifest(Call call) => call.Ephemeral("manifest", new JsonObject
    {
        ["continuum_equipment"] = new JsonArray([.. ItemKind.All(call.World).Where(item => item.Type == ItemType.Relikit).Select(item => JsonValue.Create(item.Id))]),
    });

    /// <summary>What somebody wears, after a piece has come to its end.</summary>
    private static void Refresh(Call call)
    {
        Relikits.RemoveExpired(call);
        // An id that nobody aboard has is passed over without an error; the expired pieces have
        // been removed by then in any case.
        call.Crew.FirstOrDefault(member => member.Id == call.Int("crew"))?.ShowRelikits();
    }

    /// <summary>Wins every conflict of the mission at a level.</summary>
    private static void CompleteAll(Call call)
    {
        var mastery = call.Int("difficulty");
        // The difficulty is a place in MasteryLevels, so it must be at least 0 and below the
        // length of that list.
        if (mastery < 0 || mastery >= Conflicts.MasteryLevels.Length)
            throw new GameError(400, "There is no such difficulty");
        // Entering comes before the search for the mission, which is then taken to be there: a
        // null would throw at its first use.
        Continuum.Enter(call);
        var mission = Missions.Find(call, Continuum.MissionId(call))!;
        // Walks through a copy of the list, since winning and completing quests works on the same
        // mission.
        foreach (var quest in mission.Quests.ToList())
        {
            Missions.Win(call, mission, quest, mastery);
            // The win counts for every quest, but a quest is completed just when it is the
            // mission's next one. If the player stands at the second, the first is won again and
            // the second is both won and completed.
            if (mission.Next is { } current && current.Id == quest.Id)
                Missions.Complete(call, current, mission);
        }
        Continuum.FollowMission(call, mission);
        // The reward for the whole mission comes last, after the quests are won and FollowMission
        // has seen the result.
        new EarningsRecord(Continuum.Complete(call, mission, mastery)).Tell(call);
    }
}
